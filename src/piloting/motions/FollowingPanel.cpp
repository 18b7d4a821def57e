#include "piloting/motions/FollowingPanel.h"

#include "base/drone/DroneInFlight.h"
#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Settings.h"
#include "engine/ui/Button.h"
#include "link/Choices.h"

LinkedManager FollowingPanel::Drone() { return GameEntry::DroneMgr().LinkedManager(); }

FollowingPanel::FollowingPanel(FormLogic& form, const char* name) : Panel(form, *form.Root()->Find<Widget>(name)) {
    OnClick("m_PlayPauseButton", [this] { OnPlayOrStopButtonClickEvent(); });
}

void FollowingPanel::OnEnable() {
    m_PlaneAckListener.emplace(&mavlink_plane_ack_t::cmd, false, true);
    m_HasSmallVideo = false;
    m_HasLowBattery = false;
    m_FollowingDrone = ChosenDrone(QString());  // none so far
    ShowFollowing(false);
}

// The drone doesn't go on for a screen that nobody sees any more.
void FollowingPanel::OnDisable() {
    m_PlaneAckListener.reset();
    Stop(Cause::Quit);
    if (!m_HasSmallVideo || !Drone().LinkedPlane()) return;
    ShowTip("50105");
    const bool isLow = GameEntry::Setting().Get(Choice::LowResolution);
    Drone().SwitchVideoResolution(isLow ? VIDEO_RESOLUTION_LOW : VIDEO_RESOLUTION_HIGH);
}

// A drone that is lost may follow on until it is back.
void FollowingPanel::Stop(Cause cause) {
    ShowFollowing(false);
    GameEntry::DroneMgr().TellNowOrOnceBack(m_FollowingDrone.SN(), OrderToStop(cause));
}

void FollowingPanel::OnUpdate(float, float) {
    if (!Drone().LinkedPlane()) m_HasSmallVideo = false;  // once it is linked again, it is told the user's choice
    if (m_IsFollowing && !m_FollowingDrone.IsCurrent()) Stop(Cause::Quit);
    StopCommandWhenLowBattery();
}

void FollowingPanel::StopCommandWhenLowBattery() {
    constexpr int MinBattery = 1;
    if (m_HasLowBattery || !GameEntry::DroneMgr().IsPilotLowBattery(MinBattery)) return;
    m_HasLowBattery = true;
    Stop(Cause::LowBattery);
    Tell("50023", Text("50024", MinBattery), [this] {
        if (IsActiveAndEnabled()) onEnded.Invoke();
    });
}

// Who taps twice to stop the drone, or just as it stops by itself, doesn't want it to go on.
void FollowingPanel::OnPlayOrStopButtonClickEvent() {
    if (m_IsFollowing) return Stop(Cause::Button);
    if (!m_TimeToNoticeStart.IsOver() || !MayFollow()) return;
    m_FollowingDrone = ChosenDrone();
    ShowFollowing(true);
    if (!m_Start.IsRunning()) m_Start = Start(Follow());
}

bool FollowingPanel::MayFollow() const {
    const bool isLinked = Drone().LinkedPlane() != nullptr;
    const bool isTooHighOrLow = GameEntry::DroneMgr().IsPilotAbnormalTOFAltitude(35, 300);
    if (!isLinked) {
        TellOfNoDrone();
    } else if (isTooHighOrLow) {
        GameEntry::ShowMessageMgr().ShowBlackTipFormat_L("50025", 2.5f, 0.5f, 3.f);
    }
    return isLinked && !isTooHighOrLow;
}

// The user may have stopped it again while the video changed.
Routine FollowingPanel::Follow() {
    if (!m_HasSmallVideo) co_await SwitchToSmallVideo();
    if (m_IsFollowing) TellToFollow();
}

// A drone that refuses twice, or doesn't answer, may still find it in the video that it has.
Routine FollowingPanel::SwitchToSmallVideo() {
    constexpr double AnswerSeconds = 3;
    ShowTip("50103");
    m_HasSmallVideo = true;
    bool isAccepted = false;
    for (int attempt = 0; attempt < 2 && !isAccepted; ++attempt) {
        m_VideoAnswer.reset();
        const auto answered = [this](const mavlink_plane_ack_t& ack) { m_VideoAnswer = ack.result; };
        Drone().Await(*m_PlaneAckListener, answered).SwitchVideoResolution(VIDEO_RESOLUTION_SMALL);
        const auto isAnswered = [this] { return m_VideoAnswer.has_value(); };
        co_await WithTimeout(AnswerSeconds, Until(isAnswered));
        isAccepted = m_VideoAnswer.value_or(0) != 0;
    }
    ShowTip(isAccepted ? "50104" : "90036");
    onVideoChanged.Invoke();
}

void FollowingPanel::ShowFollowing(bool isFollowing) {
    if (m_IsFollowing && !isFollowing) m_TimeToNoticeStart.Begin(1);
    m_IsFollowing = isFollowing;
    Root().Set("following", isFollowing);
}

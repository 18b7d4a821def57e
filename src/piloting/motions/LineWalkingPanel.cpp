#include "piloting/motions/LineWalkingPanel.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/Choices.h"
#include "link/DroneManager.h"

static constexpr uint32_t Walk = 0, StopWalking = 10;  // function ids
static constexpr uint32_t Endless = 0xFFFFFFFF;        // distance
static constexpr uint8_t White = 255, Black = 0;
static constexpr uint8_t SmallVideo = 2;  // in which the drone looks for the line

static LinkedManager Drone() { return GameEntry::DroneMgr().LinkedManager(); }

LineWalkingPanel::LineWalkingPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_LineWalkingPanel")),
      m_LineColorSwitchButton(Find<Button>("m_LineColorSwitchButton")),
      m_PlayPauseButton(Find<Button>("m_PlayPauseButton")),
      m_TipsText(Find<Label>("m_TipsText")) {
    m_LineColorSwitchButton->onClick.ListenTo([this] { ShowLineColor(m_LineColor == White ? Black : White); });
    m_PlayPauseButton->onClick.ListenTo([this] { OnPlayOrStopButtonClickEvent(); });
}

void LineWalkingPanel::OnEnable() {
    m_PlaneAckListener.emplace(&mavlink_plane_ack_t::cmd, false, true);
    m_LineWalkingReports = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_line_walking_t>(
        [this](const mavlink_line_walking_t& report, const EndPoint&) {
            constexpr uint8_t Walks = 2;
            if (report.fun_id != Walk) return;
            Log::Info(Format("巡线结果result={0}", report.result));
            if (report.result < Walks) ShowWalking(false);
        },
        true);
    m_HasSmallVideo = false;
    ShowLineColor(White);
    ShowWalking(false);
}

// The drone doesn't go on for a screen that nobody sees any more.
void LineWalkingPanel::OnDisable() {
    m_LineWalkingReports = {};
    m_PlaneAckListener.reset();
    Stop();
    if (!m_HasSmallVideo || !Drone().LinkedPlane()) return;
    GameEntry::ShowMessageMgr().ShowBlackTip_L("50105");
    Drone().SwitchVideoResolution(GameEntry::Setting().Get(Choice::LowResolution) ? 0 : 1);
}

void LineWalkingPanel::Stop(uint32_t distance) {
    ShowWalking(false);
    Drone().LineWalking({.fun_id = StopWalking, .dist = distance, .way_color = m_LineColor});
}

void LineWalkingPanel::OnUpdate(float, float) {
    if (m_LinkWalking && !Drone().LinkedPlane()) ShowWalking(false);
    m_LineColorSwitchButton->SetInteractable(!m_LinkWalking);
}

void LineWalkingPanel::OnPlayOrStopButtonClickEvent() {
    if (m_LinkWalking) return Stop(Endless);
    if (!Drone().LinkedPlane()) return;
    if (GameEntry::DroneMgr().IsPilotAbnormalTOFAltitude(35, 300))
        return GameEntry::ShowMessageMgr().ShowBlackTipFormat_L("50025", 2.5f, 0.5f, 3.f);
    ShowWalking(true);
    if (!m_Start.IsRunning()) m_Start = Start(StartWalking());
}

// The user may have stopped it again while the video changed.
Routine LineWalkingPanel::StartWalking() {
    if (!m_HasSmallVideo) co_await SwitchToSmallVideo();
    if (m_LinkWalking) Drone().LineWalking({.fun_id = Walk, .dist = Endless, .way_color = m_LineColor});
}

// A drone that refuses twice, or doesn't answer, may still find the line in the video that it has.
Routine LineWalkingPanel::SwitchToSmallVideo() {
    constexpr double AnswerSeconds = 3;
    GameEntry::ShowMessageMgr().ShowBlackTip_L("50103");
    m_HasSmallVideo = true;
    bool isAccepted = false;
    for (int attempt = 0; attempt < 2 && !isAccepted; ++attempt) {
        m_VideoAnswer.reset();
        const auto answered = [this](const mavlink_plane_ack_t& ack) { m_VideoAnswer = ack.result; };
        Drone().Await(*m_PlaneAckListener, answered).SwitchVideoResolution(SmallVideo);
        const auto isAnswered = [this] { return m_VideoAnswer.has_value(); };
        co_await WithTimeout(AnswerSeconds, Until(isAnswered));
        isAccepted = m_VideoAnswer.value_or(0) != 0;
    }
    GameEntry::ShowMessageMgr().ShowBlackTip_L(isAccepted ? "50104" : "90036");
    onVideoChanged.Invoke();
}

void LineWalkingPanel::ShowWalking(bool walking) {
    m_LinkWalking = walking;
    m_PlayPauseButton->Set("running", walking);
    m_TipsText->SetText(Text(walking ? "50021" : "50020"));
}

void LineWalkingPanel::ShowLineColor(uint8_t color) {
    m_LineColor = color;
    m_LineColorSwitchButton->Set("black", color == Black);
}

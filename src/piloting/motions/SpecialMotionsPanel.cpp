#include "piloting/motions/SpecialMotionsPanel.h"

#include "piloting/flight/PilotForm.h"

SpecialMotionsPanel::SpecialMotionsPanel(PilotForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_SpecialMotionsPanel")),
      m_LineWalking(form),
      m_Tracking(form),
      m_Calibration(form),
      m_Flip(form) {
    OnClick("m_QuitButton", [this] { OnQuitButtonClickEvent(); });
    for (auto* panel : std::initializer_list<FollowingPanel*>{&m_LineWalking, &m_Tracking}) {
        panel->onVideoChanged.ListenTo([this] { OpenOrCloseVideoEvent.Invoke(m_MavlinkCommandType); });
        panel->onEnded.ListenTo([this] { OnQuitButtonClickEvent(); });
    }
    m_Tracking.onTracking.ListenTo([this](bool tracks) { (tracks ? StartTrackingEvent : StopTrackingEvent).Invoke(); });
}

void SpecialMotionsPanel::RefreshMavlinkCommand(MavlinkCommandType type) {
    m_MavlinkCommandType = type;
    m_LineWalking.SetActive(type == MavlinkCommandType::LineWalking);
    m_Tracking.SetActive(type == MavlinkCommandType::TrackingTarget);
    m_Calibration.SetActive(type == MavlinkCommandType::Calibration);
    m_Flip.SetActive(type == MavlinkCommandType::Flip);
    SetActive(true);
}

// Each mode leaves the drone in peace when it is hidden.
void SpecialMotionsPanel::OnQuitButtonClickEvent() {
    SetActive(false);
    QuitSpecialMotionsEvent.Invoke(m_MavlinkCommandType);
}

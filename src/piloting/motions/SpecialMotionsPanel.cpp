#include "piloting/motions/SpecialMotionsPanel.h"

#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "link/DroneManager.h"
#include "piloting/flight/PilotForm.h"

SpecialMotionsPanel::SpecialMotionsPanel(PilotForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_SpecialMotionsPanel")),
      m_LineWalking(form),
      m_Calibration(form),
      m_Flip(form) {
    Find<Button>("m_QuitButton")->onClick.ListenTo([this] { OnQuitButtonClickEvent(); });
    m_LineWalking.onVideoChanged.ListenTo([this] { OpenOrCloseVideoEvent.Invoke(m_MavlinkCommandType); });
}

void SpecialMotionsPanel::RefreshMavlinkCommand(MavlinkCommandType type) {
    m_MavlinkCommandType = type;
    m_StopCommandWhenLowBattery = false;
    m_LineWalking.SetActive(type == MavlinkCommandType::LineWalking);
    m_Calibration.SetActive(type == MavlinkCommandType::Calibration);
    m_Flip.SetActive(type == MavlinkCommandType::Flip);
    SetActive(true);
}

// Each mode leaves the drone in peace when it is hidden.
void SpecialMotionsPanel::OnQuitButtonClickEvent() {
    SetActive(false);
    QuitSpecialMotionsEvent.Invoke(m_MavlinkCommandType);
}

void SpecialMotionsPanel::OnUpdate(float, float) {
    constexpr int MinBattery = 1;
    if (m_MavlinkCommandType != MavlinkCommandType::LineWalking || m_StopCommandWhenLowBattery ||
        !GameEntry::DroneMgr().IsPilotLowBattery(MinBattery))
        return;
    m_StopCommandWhenLowBattery = true;
    m_LineWalking.Stop();
    Tell("50023", Text("50024", MinBattery), [this] {
        if (IsActiveAndEnabled()) OnQuitButtonClickEvent();
    });
}

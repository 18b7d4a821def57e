#include "piloting/motions/SpecialMotionsPanel.h"

#include "engine/data/Localization.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "link/DroneManager.h"
#include "piloting/flight/PilotForm.h"
#include "shell/forms/UIExtension.h"
#include "shell/GameEntry.h"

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
    const auto text = [](const char* key) { return GameEntry::Localization().GetString(key); };
    DialogParams notice;
    notice.Mode = 1;
    notice.Title = text("50023");
    notice.Message = Format(text("50024"), MinBattery);
    notice.ConfirmText = text("90002");
    notice.OnClickConfirm = [this](const QString&) {
        if (IsActiveAndEnabled()) OnQuitButtonClickEvent();
    };
    UIExtension::OpenDialog(notice);
}

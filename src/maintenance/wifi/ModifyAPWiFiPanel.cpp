#include "maintenance/wifi/ModifyAPWiFiPanel.h"

#include "base/drone/DroneInFlight.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "maintenance/wifi/WiFiTips.h"

ModifyAPWiFiPanel::ModifyAPWiFiPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_ModifyAPWiFiPanel")),
      m_APWiFiNameInputField(Find<InputField>("m_APWiFiNameInputField")),
      m_APWiFiPasswordInputField(Find<InputField>("m_APWiFiPasswordInputField")) {
    OnClick("m_CancelModifyWiFiButton", [this] { ShowOrHide(false); });
    OnClick("m_ConfirmModifyWiFiButton", [this] { OnConfirmModifyWiFiButtonClickEvent(); });
}

void ModifyAPWiFiPanel::ShowOrHide(bool active) {
    m_Drone = ChosenDrone();
    m_APWiFiNameInputField->SetText({});
    m_APWiFiPasswordInputField->SetText({});
    SetActive(active);
}

void ModifyAPWiFiPanel::OnConfirmModifyWiFiButtonClickEvent() {
    const QString name = m_APWiFiNameInputField->Text(), password = m_APWiFiPasswordInputField->Text();
    constexpr int ShortestPassword = 8;
    if (m_Drone.RefuseAnother() || RefuseInFlight()) return;
    if (name.isEmpty() || password.isEmpty()) return ShowTip("12227");
    if (password.size() < ShortestPassword) return ShowTip("12225");

    const auto restart = [drone = m_Drone](const mavlink_plane_ack_t& answer) {
        ShowWiFiTip(answer.result);
        const auto plane = answer.result ? drone.LinkOnGround() : nullptr;
        if (plane) plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_Reboot(plane->PlaneID()));
    };
    constexpr uint8_t OwnNetwork = 1;
    GameEntry::DroneMgr()
        .LinkedManager()
        .Await(m_PlaneAckListener, restart)
        .UpdateWiFiNameOrPassword(OwnNetwork, "Tavi-" + name, password);
    ShowOrHide(false);
}

#include "maintenance/wifi/DeviceWiFiPanel.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "maintenance/wifi/WiFiTips.h"

DeviceWiFiPanel::DeviceWiFiPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_ModifyDeviceWifiPanel")),
      m_RouteNameInputField(Find<InputField>("m_RouteNameInputField")),
      m_RoutePwdInputField(Find<InputField>("m_RoutePwdInputField")) {
    OnClick("m_GetWifiButton", [this] { OnGetWiFiButtonClickEvent(); });
    OnClick("m_ModifyWifiButton", [this] { OnModifyWiFiButtonClickEvent(); });
    OnClick("m_Switch58GModeButton", [this] { SwitchMode(NetDevice::Own58GHz); });
    OnClick("m_Switch24GModeButton", [this] { SwitchMode(NetDevice::Own24GHz); });
    OnClick("m_SwitchSTAModeButton", [this] { SwitchMode(NetDevice::Router); });
}

void DeviceWiFiPanel::Initialize() {
    m_PlaneAckListener.emplace(&mavlink_plane_ack_t::cmd, true, true);
    m_PlaneAckExtendListener.emplace(&mavlink_plane_ack_extend_t::cmd, true, true);
    Find<Widget>("m_SwitchSTAModeButton")->SetActive(GameEntry::DroneMgr().DeveloperMode());
}

void DeviceWiFiPanel::Shutdown() {
    m_PlaneAckListener.reset();
    m_PlaneAckExtendListener.reset();
}

void DeviceWiFiPanel::ShowRouter(const QString& name, const QString& password) {
    m_Drone = ChosenDrone();
    m_RouteNameInputField->SetText(name);
    m_RoutePwdInputField->SetText(password);
}

void DeviceWiFiPanel::OnGetWiFiButtonClickEvent() {
    const auto show = [this](const mavlink_plane_ack_extend_t& answer) {
        Log::Info(Format("The drone tells its router: {0}", answer.result));
        ShowRouter({}, {});
        if (answer.result == 0) return ShowTip("90027");
        const QStringList parts = answer.extend.ToText().split('|');
        if (parts.size() > 1) ShowRouter(parts[0], parts[1]);
    };
    GameEntry::DroneMgr().LinkedManager().Await(*m_PlaneAckExtendListener, show).GetRouteInfo(0);
}

void DeviceWiFiPanel::OnModifyWiFiButtonClickEvent() {
    // Keyboards of phones put a space behind a word that they complete.
    const QString name = m_RouteNameInputField->Text().trimmed(), password = m_RoutePwdInputField->Text().trimmed();
    if (name.isEmpty() || password.isEmpty()) return ShowTip("90027");
    if (RefuseInFlight()) return;
    // On the way the user joins a drone's own Wi-Fi, and means that drone.
    if (!GameEntry::DroneMgr().APMode() && m_Drone.RefuseAnother()) return;
    const auto answered = [this](const mavlink_plane_ack_t& answer) {
        ShowWiFiTip(answer.result);
        if (answer.result) m_Drone = ChosenDrone(QString());  // the next drone may have the same router
    };
    constexpr uint8_t Router = 2;
    GameEntry::DroneMgr()
        .LinkedManager()
        .Await(*m_PlaneAckListener, answered)
        .UpdateWiFiNameOrPassword(Router, name, password);
}

void DeviceWiFiPanel::SwitchMode(uint8_t mode) {
    if (RefuseInFlight()) return;
    const auto answered = [](const mavlink_plane_ack_t& answer) { ShowWiFiTip(answer.result); };
    GameEntry::DroneMgr().LinkedManager().Await(*m_PlaneAckListener, answered).SwitchWiFiBand(mode);
}

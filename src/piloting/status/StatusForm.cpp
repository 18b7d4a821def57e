#include "piloting/status/StatusForm.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"

void StatusForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_LaserBackground = Find<Widget>("m_LaserBackground");
    m_BottomCameraBackground = Find<Widget>("m_BottomCameraBackground");
    m_MagnetometerBackground = Find<Widget>("m_MagnetometerBackground");
    m_DeviceNameText = Find<Label>("m_DeviceNameText");
    m_VersionText = Find<Label>("m_VersionText");
    m_FlightTimeText = Find<Label>("m_FlightTimeText");
    m_TemperatureText = Find<Label>("m_TemperatureText");
    m_StorageText = Find<Label>("m_StorageText");
    m_Battery = std::make_unique<BatteryGauge>(*Root());
    OnClick("m_ReturnButton", [this] { Close(); });

    const auto sensor = [this](bool (NetDevice::*status)() const) {
        return [this, status] { return m_NetDevice && (m_NetDevice.get()->*status)(); };
    };
    m_Rows = {{Find<Widget>("m_PowerBackground"), [this] { return m_NetDevice && m_NetDevice->BatteryVolume() >= 30; }},
              {Find<Widget>("m_WiFiSignalBackground"), [] { return GameEntry::DroneMgr().NetworkAlive(); }},
              {Find<Widget>("m_IMUBackground"), sensor(&NetDevice::IMUStatus)},
              {Find<Widget>("m_FlowBackground"), sensor(&NetDevice::FlowStatus)},
              {Find<Widget>("m_TOFBackground"), sensor(&NetDevice::TOFStatus)},
              {Find<Widget>("m_BarometerBackground"), sensor(&NetDevice::PressureStatus)},
              {m_BottomCameraBackground, sensor(&NetDevice::BottomCameraStatus)},
              {m_MagnetometerBackground, sensor(&NetDevice::MagnetometerStatus)}};
}

void StatusForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_NetDevice = UserDataAs<std::shared_ptr<NetDevice>>(userData).value_or(nullptr);
    m_LaserBackground->Set("off", !GameEntry::Setting().Get(Choice::DroneLaser));
    Find<Widget>("m_AvoidanceBackground")->Set("off", !GameEntry::Setting().Get(Choice::AutoAvoidance));
    FadeInAlpha(0.3f);
}

void StatusForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_NetDevice.reset();
}

void StatusForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    const auto plane = m_NetDevice ? GameEntry::DroneMgr().LinkedPlane(m_NetDevice->SN()) : nullptr;
    if (plane) m_NetDevice = plane->NetDevice();  // it has another one once it was lost and is back
    ShowVisibleRows();
    ShowReports();
    for (const Row& row : m_Rows) row.background->Set("normal", row.isNormal());
}

// A show has no use for lasers, and only one that finds its places by base stations needs the compass.
void StatusForm::ShowVisibleRows() const {
    const DroneManager& drones = GameEntry::DroneMgr();
    const bool isShow = drones.CurrentAppMode() == AppMode::Formation;
    const auto* main = dynamic_cast<ProcedureMain*>(GameEntry::Procedure().CurrentState());
    m_LaserBackground->SetActive(!isShow);
    m_BottomCameraBackground->SetActive(drones.DeveloperMode());
    m_MagnetometerBackground->SetActive(isShow && main && main->LocationMode == LocationMode::UWB);
}

void StatusForm::ShowReports() const {
    const auto stats = m_NetDevice ? m_NetDevice->t207() : mavlink_report_stats_t();
    const auto status = m_NetDevice ? m_NetDevice->t231() : mavlink_plane_status_t();
    constexpr double MicrosecondsPerHour = 3600e6, KilobytesPerGigabyte = 1 << 20;
    m_DeviceNameText->SetText(m_NetDevice ? "1952K270" + m_NetDevice->SN() : Text("30301"));
    m_VersionText->SetText(UpgradeRules::DottedVersion(stats.system_version, stats.firmware_version));
    m_Battery->Show(stats.battery_volumn);
    m_FlightTimeText->SetText(Format("{0:F1}h", stats.flight_time / MicrosecondsPerHour));
    m_TemperatureText->SetText(Format("{0}℃", stats.temperature));
    m_StorageText->SetText(
        Format("{0:F1}G/{1:F1}G", status.occupied / KilobytesPerGigabyte, status.capacity / KilobytesPerGigabyte));
}

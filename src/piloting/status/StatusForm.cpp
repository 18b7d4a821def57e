#include "piloting/status/StatusForm.h"

#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "shell/GameEntry.h"
#include "shell/states/ProcedureMain.h"

void StatusForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Battery = std::make_unique<BatteryGauge>(*Root());
    Find<Button>("m_ReturnButton")->onClick.ListenTo([this] { Close(); });
}

void StatusForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    const auto* device = std::any_cast<std::shared_ptr<NetDevice>>(&userData);
    m_NetDevice = device ? *device : nullptr;
    m_OpenLaser = GameEntry::Setting().GetBool("DroneLaser");
    m_AutoAvoidance = GameEntry::Setting().GetBool("AutoAvoidance");
    FadeInAlpha(0.3f);
}

void StatusForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_NetDevice.reset();
}

void StatusForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    ShowVisibleRows();
    ShowReports();
    ShowHealth();
}

// Shows place their drones by base stations only with the compass, and fly without laser.
void StatusForm::ShowVisibleRows() const {
    const DroneManager& drones = GameEntry::DroneMgr();
    const bool isShow = drones.CurrentAppMode() == AppMode::Formation;
    const auto* main = dynamic_cast<ProcedureMain*>(GameEntry::Procedure().CurrentState());
    Find<Widget>("m_LaserBackground")->SetActive(!isShow);
    Find<Widget>("m_BottomCameraBackground")->SetActive(drones.DeveloperMode());
    Find<Widget>("m_MagnetometerBackground")->SetActive(isShow && main && main->LocationMode == LocationMode::UWB);
}

static QString VersionText(uint16_t version) {
    return Format("{0}.{1}.{2}.{3}", version / 1000, version / 100 % 10, version / 10 % 10, version % 10);
}

void StatusForm::ShowReports() const {
    const auto stats = m_NetDevice ? m_NetDevice->t207() : mavlink_report_stats_t();
    const auto status = m_NetDevice ? m_NetDevice->t231() : mavlink_plane_status_t();
    const auto show = [this](const char* label, const QString& text) { Find<Label>(label)->SetText(text); };
    constexpr double MicrosecondsPerHour = 3600e6, KilobytesPerGigabyte = 1 << 20;

    show("m_DeviceNameText",
         m_NetDevice ? "1952K270" + m_NetDevice->SN() : GameEntry::Localization().GetString("30301"));
    show("m_VersionText", VersionText(stats.system_version) + "." + VersionText(stats.firmware_version));
    show("m_FlightTimeText", Format("{0:F1}h", stats.flight_time / MicrosecondsPerHour));
    show("m_TemperatureText", Format("{0}℃", stats.temperature));
    show("m_StorageText",
         Format("{0:F1}G/{1:F1}G", status.occupied / KilobytesPerGigabyte, status.capacity / KilobytesPerGigabyte));
    m_Battery->Show(stats.battery_volumn);
    UpdateItemBackground(stats.battery_volumn >= 30, "m_PowerBackground");
}

void StatusForm::ShowHealth() const {
    const auto isHealthy = [this](bool (NetDevice::*status)() const) {
        return m_NetDevice && (m_NetDevice.get()->*status)();
    };
    UpdateItemBackground(isHealthy(&NetDevice::IMUStatus), "m_IMUBackground");
    UpdateItemBackground(isHealthy(&NetDevice::FlowStatus), "m_FlowBackground");
    UpdateItemBackground(isHealthy(&NetDevice::TOFStatus), "m_TOFBackground");
    UpdateItemBackground(isHealthy(&NetDevice::PressureStatus), "m_BarometerBackground");
    UpdateItemBackground(isHealthy(&NetDevice::BottomCameraStatus), "m_BottomCameraBackground");
    UpdateItemBackground(isHealthy(&NetDevice::MagnetometerStatus), "m_MagnetometerBackground");
    UpdateItemBackground(GameEntry::DroneMgr().NetworkAlive(), "m_WiFiSignalBackground");
    UpdateItemBackground(m_OpenLaser, "m_LaserBackground");
    UpdateItemBackground(m_AutoAvoidance, "m_AvoidanceBackground");
}

void StatusForm::UpdateItemBackground(bool normal, const char* row) const {
    Find<Widget>(row)->setProperty("normal", normal);
}

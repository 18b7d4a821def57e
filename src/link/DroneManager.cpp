#include "link/DroneManager.h"

#include "engine/frame/EventPool.h"
#include "engine/net/NetworkThread.h"
#include "link/device/DeviceEvents.h"

#include <algorithm>
#include <cmath>

namespace {

const QString MinVersion = QString("1.5.0.7.1.1.5.0").remove('.');

// Versions are compared as texts, digit by digit.
bool IsOlder(const NetDevice& device, const QString& version) {
    const mavlink_report_stats_t stats = device.t207();
    if (!stats.system_version && !stats.firmware_version) return false;  // it hasn't told yet
    return QString::number(stats.system_version) + QString::number(stats.firmware_version) < version;
}

// In single precision, as the places are stored: 0.29 m would be 28 cm otherwise.
int16_t WholeCentimetres(double metres) {
    return static_cast<int16_t>(static_cast<int>(static_cast<float>(metres) * 100));
}

}  // namespace

DroneManager::DroneManager(const LinkEnvironment& environment)
    : m_Environment(environment),
      m_Network(std::make_shared<LocalNetwork>(environment.network, environment.networkInterfaces)),
      m_Tips(m_Environment),
      m_Tables(environment.clock),
      m_Linker(m_Environment, m_Conditions, m_Tips, m_Messages, m_Tables),
      m_Discovery(environment.clock, m_Conditions, m_Network, m_Tables, m_Linker),
      m_Beacons(environment.network, environment.clock, *m_Network, m_Messages, m_Tables, environment.receivePort),
      m_Watch(environment.clock, m_Conditions, m_Tables, m_Linker),
      m_DiscoveryTips(m_Conditions, m_Tips, m_Tables),
      m_SettingsSync(m_Environment, m_Conditions),
      m_Warnings(environment.clock, m_Conditions, m_Tips, m_Tables),
      m_StatusTexts(environment.clock, m_Conditions, m_Tips, m_Tables),
      m_MissedOrders(environment.clock),
      m_NextSecond(environment.clock.Seconds()) {}

void DroneManager::Update() {
    UpdateConditions();
    m_Messages.Update();
    for (const DeviceNews& news : m_Tables.TakeNews()) Announce(news);
    m_Warnings.Update();
    m_StatusTexts.Update();

    const double late = m_Environment.clock.Seconds() - m_NextSecond;
    if (late < 0) return;
    m_NextSecond += std::floor(late) + 1;  // from when this one was due: frames are always late
    m_Environment.network.Post(m_Lifeline.Bind([this] { m_Beacons.Check(); }));
    m_Watch.RepeatingSendAppHeartBeat();
    m_Watch.CheckNetDeviceOffline();
    m_DiscoveryTips.CheckNetDeviceExist();
}

void DroneManager::UpdateConditions() {
    m_Conditions.unvalidProcedureOrScene = m_Environment.unvalidProcedureOrScene();
    m_Conditions.isBatchUpgrading = m_Environment.isBatchUpgrading();
    m_Conditions.forcedFirmwareVersion.Set(m_Environment.forcedFirmwareVersion().remove('.'));
}

bool DroneManager::APMode() const {
    const auto plane = LinkedPlane();
    return !plane || plane->NetDevice()->HasOwnNetwork();
}

void DroneManager::OnApplicationFocus(bool focus) {
    if (focus) m_Beacons.Reset();
}

void DroneManager::Announce(const DeviceNews& news) {
    ShowTip(news);
    const auto fire = [this](auto args) { m_Environment.event.Fire(this, std::move(args)); };
    switch (news.kind) {
        case DeviceNews::Online:
            return fire(std::make_unique<OnDroneOnlineEventArgs>(news.device));
        case DeviceNews::Changed:
            return fire(std::make_unique<OnNetDeviceEventArgs>(news.changes, news.device));
        case DeviceNews::Connected:
            m_MissedOrders.OnLinked(std::make_shared<::LinkedPlane>(news.device));  // whose link may have ended since
            m_SettingsSync.SyncSettingDataToLinkedPlane(news.device);
            return fire(std::make_unique<ConnectedDeviceEventArgs>(news.device));
        case DeviceNews::Disconnected:
            m_MissedOrders.OnLinkEnded(*news.device);
            return fire(std::make_unique<DisConnectedDeviceEventArgs>(news.device));
        case DeviceNews::Offline:
            return fire(std::make_unique<OnDroneOfflineEventArgs>(news.device));
    }
}

void DroneManager::TellNowOrOnceBack(const QString& sn, const MissedOrders::Order& order) {
    if (const auto plane = LinkedPlane(sn)) order(plane);
    TellOnceBack(sn, order);
}

void DroneManager::LandOnceBack(const QString& sn) {
    TellOnceBack(sn, [](const auto& plane) {
        plane->TCP_SendML(CommunicationMgr::MavLink::GetFormationCmd_LAND(FormationCmdMode::Flight, plane->PlaneID()));
    });
}

void DroneManager::LandOnceBack() {
    for (const QString& sn : m_Tables.LinkedAndLostInFlight()) LandOnceBack(sn);
    // Outside a formation, none is linked by itself as long as another one is linked.
    const bool isReplaced = LinkedPlane() && CurrentAppMode() != AppMode::Formation;
    if (!isReplaced && !LostInFlight().empty()) m_Tips.ShowFor(2.5, "Flight.LandsOnceBack", TipsLevel::Black);
}

void DroneManager::Land(FormationCmdMode mode) {
    LinkedManager().Land(mode);
    LandOnceBack();
}

void DroneManager::ShowTip(const DeviceNews& news) const {
    const NetDevice& device = *news.device;
    const AppMode mode = CurrentAppMode();
    const bool isFormation = mode == AppMode::Formation;
    if (news.kind == DeviceNews::Disconnected && !isFormation && device.StaysUp())
        return m_Tips.ShowFor(3, "90106", TipsLevel::Yellow);
    const bool hasPilot = mode != AppMode::Other && mode != AppMode::Program;
    if (news.kind == DeviceNews::Connected && !hasPilot && device.StaysUp()) {
        const Clock& clock = m_Environment.clock;
        m_Tips.Show("30239", TipsLevel::Black, [&clock, device = news.device, end = clock.Seconds() + 10] {
            return clock.Seconds() >= end || !device->StaysUp();
        });
    }
    if (m_Conditions.isBatchUpgrading) return;  // drones come and go then
    if (news.kind == DeviceNews::Connected)
        m_Tips.ShowFor(2.5, "90021", TipsLevel::Black, isFormation ? QString::number(device.PlaneID()) : device.SN());
    if (news.kind == DeviceNews::Disconnected && isFormation)
        m_Tips.ShowFor(3, "90114", TipsLevel::Black, device.PlaneID());
}

QString DroneManager::GetLocalIP_Str() const {
    const QHostAddress address = m_Network->Address();
    return (address.isNull() ? QHostAddress(QHostAddress::LocalHost) : address).toString();
}

DroneManager::AuxSetUp DroneManager::GetAuxSetUp(const QString& danceStepFolderPath, LocationMode locationMode,
                                                 StoreMode storeMode) const {
    const auto [zeroPlane, startId, endId] = GetZeroLinkedPlaneAndStartEndId();
    AuxSetUp setUp{.startId = startId, .endId = endId};
    if (locationMode != LocationMode::UWB) {
        const QPointF offset = m_Environment.danceStepOffset(storeMode, danceStepFolderPath);
        setUp.x = WholeCentimetres(offset.x());
        setUp.y = WholeCentimetres(offset.y());
    } else if (zeroPlane) {
        const mavlink_report_stats_t stats = zeroPlane->NetDevice()->t207();
        setUp.x = static_cast<int16_t>(stats.lat);
        setUp.y = static_cast<int16_t>(stats.lon);
        setUp.z = stats.alt;
        setUp.yaw = static_cast<int16_t>(stats.yaw);
    }
    return setUp;
}

bool DroneManager::ForceDownloadAndUpgradePilotFirmware(
    const std::vector<std::shared_ptr<::LinkedPlane>>& linkedPlanes) const {
    std::vector<std::shared_ptr<NetDevice>> devices;
    for (const auto& plane : linkedPlanes)
        if (plane) devices.push_back(plane->NetDevice());
    return ForceDownloadAndUpgradePilotFirmware(devices);
}

bool DroneManager::ForceDownloadAndUpgradePilotFirmware(
    const std::vector<std::shared_ptr<NetDevice>>& netDevices) const {
    const QString version = std::max(MinVersion, m_Conditions.forcedFirmwareVersion.Get());
    const bool isTooOld =
        std::ranges::any_of(netDevices, [&version](const auto& device) { return device && IsOlder(*device, version); });
    if (isTooOld) m_Tips.ShowFor(2.5, "12348", TipsLevel::Black);
    return isTooOld;
}

bool DroneManager::IsPilotLowBattery(uint8_t minBattery) const {
    const auto plane = LinkedPlane();
    return plane && !DeveloperMode() && plane->BatteryVolume() < minBattery;
}

bool DroneManager::IsPilotAbnormalTOFAltitude(int16_t minHeight, int16_t maxHeight) const {
    const auto plane = LinkedPlane();
    if (!plane || DeveloperMode()) return false;
    return plane->TOFAltitude() > maxHeight || plane->TOFAltitude() < minHeight;
}

#include "station/StationModule.h"

#include "engine/frame/FrameLoop.h"
#include "station/packets/StationPacketHandlers.h"

#include <algorithm>

using namespace StationMessage;

static std::unique_ptr<PacketHandlerModule> MakeHandlers() {
    auto handlers = std::make_unique<PacketHandlerModule>();
    handlers->AddPacketHandler<StationPacketHandler_0xAA>();
    handlers->AddPacketHandler<StationPacketHandler_0x54>();
    handlers->AddPacketHandler<StationPacketHandler_0x68>();
    handlers->AddPacketHandler<StationPacketHandler_0x7B>();
    return handlers;
}

StationModule::StationModule(const StationEnvironment& environment)
    : m_FirmwareMD5(environment.firmwareMD5),
      m_UWBServer(std::make_unique<UwbServer>(
          environment.network, environment.clock,
          BuilderOptions{environment.port, environment.beaconPort, environment.beaconTargets}, MakeHandlers())),
      m_Upgrade(*m_UWBServer) {
    m_Listeners.push_back(AddListener<::UWBSystemInfos>([this](const auto& infos) { m_UWBSystemInfos = infos; }));
    m_Listeners.push_back(AddListener<UWBPositionInfoResponse>(
        [this](const auto& positions) { m_StationPositions = positions.GetVPostions(); }));
    m_Listeners.push_back(AddListener<ScanDeviceResponse>([this](const auto& response) { Merge(response); }));
}

StationModule::~StationModule() = default;

void StationModule::StartUwbSever() {
    m_UWBServer->Start();
    m_IsStarted = true;
}

void StationModule::CallStations() { m_UWBServer->CallStations(); }

void StationModule::Update() {
    if (m_IsStarted) m_UWBServer->OnUpdate();
}

UwbServerState StationModule::UwbState() const { return m_IsStarted ? m_UWBServer->UwbState() : UwbServerState::Stop; }

std::optional<double> StationModule::LastUwbTime() const { return m_UWBServer->lastConnectTime(); }

bool StationModule::SendBytes(const QByteArray& bytes) {
    if (!IsStationOnline()) return false;
    m_UWBServer->SendBytes(bytes);
    return true;
}

bool StationModule::SendUpgradeStation(const QString& filePath, bool downgrade) {
    return m_Upgrade.SendUpgradeStation(filePath, m_FirmwareMD5(), downgrade);
}

void StationModule::Merge(const ScanDeviceResponse& response) {
    constexpr size_t MaxDevices = 255;  // that a system can have; it tells later how many there are
    if (response.DeviceType == 0) return;
    std::erase_if(m_ScanDeviceResponses,
                  [&](const auto& other) { return std::ranges::equal(other.UUID, response.UUID); });
    const auto place =
        std::ranges::upper_bound(m_ScanDeviceResponses, response.DeviceNumber, {}, &ScanDeviceResponse::DeviceNumber);
    m_ScanDeviceResponses.insert(place, response);
    const size_t limit = StationInfos().empty() ? MaxDevices : StationInfos().size();
    if (m_ScanDeviceResponses.size() > limit) ResetScanDeviceResponses();
}

void StationModule::ResetScanDeviceResponses() { m_ScanDeviceResponses.clear(); }

std::optional<ScanDeviceResponse> StationModule::GetScanDeviceResponseByDeviceNumber(quint16 deviceNumber) const {
    const auto found = std::ranges::find(m_ScanDeviceResponses, deviceNumber, &ScanDeviceResponse::DeviceNumber);
    return found == m_ScanDeviceResponses.end() ? std::nullopt : std::optional(*found);
}

StationModule::StationStatus StationModule::CheckStationStatus(int stationID) const {
    if (!IsStationOnline() || stationID < 0 || stationID >= int(StationInfos().size())) return {};
    const UWBStationInfo& station = StationInfos()[stationID];
    const QByteArray& version = station.UWBSoftwareVersion;
    return {.isOnline = station.IsOnline(),
            .isCharged = station.IsCharged(),
            .hasSameVersion = !version.isEmpty() && version == StationInfos().front().UWBSoftwareVersion};
}

int StationModule::CheckStationVersion() const {
    constexpr size_t FewestStations = 4;
    constexpr int VersionLength = 4;
    const auto& stations = StationInfos();
    if (stations.size() < FewestStations || stations.size() % 2) return -1;
    const auto hasVersion = [](const auto& station) { return station.UWBSoftwareVersion.size() == VersionLength; };
    if (!std::ranges::all_of(stations, hasVersion)) return -1;
    return std::ranges::any_of(stations, [&](const auto& station) {
        return station.UWBSoftwareVersion != stations.front().UWBSoftwareVersion;
    });
}

std::vector<float> StationModule::GetDistanceBetweenStations(int stationCapacity) const {
    // The first four are the corners; the others stand between them.
    static const std::map<int, std::vector<int>> walks{
        {4, {0, 1, 2, 3, 0}}, {6, {0, 1, 4, 2, 3, 5, 0}}, {8, {0, 4, 1, 5, 2, 6, 3, 7, 0}}};
    const auto walk = walks.find(stationCapacity);
    if (walk == walks.end() || int(m_StationPositions.size()) < stationCapacity) return {};
    std::vector<float> distances;
    for (int i = 0; i < stationCapacity; ++i) {
        const QVector3D& from = m_StationPositions[walk->second[i]];
        distances.push_back(from.distanceToPoint(m_StationPositions[walk->second[i + 1]]));
    }
    return distances;
}

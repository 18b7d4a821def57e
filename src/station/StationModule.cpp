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

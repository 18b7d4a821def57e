#include "link/device/DroneTables.h"

#include <algorithm>
#include <ranges>

DroneTables::NetDevices DroneTables::NetDeviceDict() const {
    const std::lock_guard lock(m_Mutex);
    return m_NetDeviceDict;
}

DroneTables::LinkedPlanes DroneTables::UdpPlaneDict() const {
    const std::lock_guard lock(m_Mutex);
    return m_UdpPlaneDict;
}

std::shared_ptr<LinkedPlane> DroneTables::LinkedPlane() const {
    const std::lock_guard lock(m_Mutex);
    return m_LinkedPlane;
}

std::shared_ptr<LinkedPlane> DroneTables::LinkedPlane(const QString& serial) const {
    const std::lock_guard lock(m_Mutex);
    for (const auto& [address, plane] : m_UdpPlaneDict)
        if (plane->SN() == serial) return plane;
    return nullptr;
}

QString DroneTables::DisconnectedPlaneSN() const {
    const std::lock_guard lock(m_Mutex);
    return m_DisconnectedPlaneSN;
}

std::vector<QString> DroneTables::LostInFlight() const {
    const std::lock_guard lock(m_Mutex);
    return LostInFlightLocked();
}

std::vector<QString> DroneTables::LostInFlightLocked() const {
    std::vector<QString> serials;
    for (const auto& [serial, missing] : m_Missing)
        if (missing.mayFly && m_Clock.Seconds() < missing.until) serials.push_back(serial);
    return serials;
}

bool DroneTables::IsLostInFlight(const QString& serial) const { return std::ranges::count(LostInFlight(), serial) > 0; }

std::vector<QString> DroneTables::LinkedAndLostInFlight() const {
    const std::lock_guard lock(m_Mutex);
    std::vector<QString> serials = LostInFlightLocked();
    for (const auto& [address, plane] : m_UdpPlaneDict) serials.push_back(plane->SN());
    return serials;
}

bool DroneTables::PilotInFlight(bool landingCounts) const {
    const std::lock_guard lock(m_Mutex);
    if (landingCounts && !LostInFlightLocked().empty()) return true;
    return std::ranges::any_of(m_UdpPlaneDict | std::views::values, [landingCounts](const auto& plane) {
        return landingCounts ? !plane->NetDevice()->OnGround() : plane->NetDevice()->StaysUp();
    });
}

std::shared_ptr<NetDevice> DroneTables::Find(const QString& address) const {
    const std::lock_guard lock(m_Mutex);
    const auto entry = m_NetDeviceDict.find(address);
    return entry == m_NetDeviceDict.end() ? nullptr : entry->second;
}

std::shared_ptr<NetDevice> DroneTables::FindBySerial(const QString& serial) const {
    const std::lock_guard lock(m_Mutex);
    for (const auto& [address, device] : m_NetDeviceDict)
        if (device->SN() == serial) return device;
    return nullptr;
}

bool DroneTables::Holds(const std::shared_ptr<NetDevice>& device) const {
    const std::lock_guard lock(m_Mutex);
    return HoldsLocked(device);
}

bool DroneTables::HoldsLocked(const std::shared_ptr<NetDevice>& device) const {
    const auto entry = m_NetDeviceDict.find(device->IPAddressString());
    return entry != m_NetDeviceDict.end() && entry->second == device;
}

bool DroneTables::IsLinked(const std::shared_ptr<NetDevice>& device) const {
    const std::lock_guard lock(m_Mutex);
    return HoldsLocked(device) && m_UdpPlaneDict.contains(device->IPAddressString());
}

bool DroneTables::IsLinked(const QHostAddress& sender) const {
    const std::lock_guard lock(m_Mutex);
    return std::ranges::any_of(m_UdpPlaneDict | std::views::values,
                               [&](const auto& plane) { return plane->IPAddress() == sender; });
}

bool DroneTables::IsConnecting() const {
    const std::lock_guard lock(m_Mutex);
    return std::ranges::any_of(m_NetDeviceDict | std::views::values,
                               [this](const auto& device) { return IsConnectingLocked(device); });
}

bool DroneTables::IsConnecting(const std::shared_ptr<NetDevice>& device) const {
    const std::lock_guard lock(m_Mutex);
    return IsConnectingLocked(device);
}

bool DroneTables::IsConnectingLocked(const std::shared_ptr<NetDevice>& device) const {
    return device->ConncetState() != LinkState::Idle && !m_UdpPlaneDict.contains(device->IPAddressString());
}

bool DroneTables::IsUnbound(const QString& serial) const {
    const std::lock_guard lock(m_Mutex);
    return std::ranges::find(m_UnbindSNCode, serial) != m_UnbindSNCode.end();
}

bool DroneTables::IsMissing(const QString& serial) const {
    const std::lock_guard lock(m_Mutex);
    return m_Missing.contains(serial);
}

int DroneTables::MissingCount() const {
    const std::lock_guard lock(m_Mutex);
    return int(m_Missing.size());
}

bool DroneTables::IsNext(const QString& serial) const {
    const std::lock_guard lock(m_Mutex);
    const double now = m_Clock.Seconds();
    const auto isAwaited = [now](const auto& entry) { return now < entry.second.until; };
    const auto own = m_Missing.find(serial);
    if (own != m_Missing.end() && isAwaited(*own)) return now >= own->second.from;
    return std::ranges::none_of(m_Missing, isAwaited);
}

bool DroneTables::BelongsToAnother(const NetDevice& device) const {
    const std::lock_guard lock(m_Mutex);
    const auto own = m_Missing.find(device.SN());
    const bool isOwn = own != m_Missing.end() && m_Clock.Seconds() < own->second.until &&
                       device.BindClient() == own->second.bindClient;
    return device.BindClient() != NetDevice::Nobody && !isOwn;
}

bool DroneTables::Add(const std::shared_ptr<NetDevice>& device) {
    const std::lock_guard lock(m_Mutex);
    if (m_NetDeviceDict.size() >= MaxDevices || !m_NetDeviceDict.emplace(device->IPAddressString(), device).second)
        return false;
    m_News.push_back({DeviceNews::Online, device});
    return true;
}

bool DroneTables::BeginLink(const std::shared_ptr<NetDevice>& device, const TcpClient& client) {
    const std::lock_guard lock(m_Mutex);
    if (!HoldsLocked(device) || device->m_ConncetState != LinkState::Idle) return false;
    device->m_ConncetState = LinkState::Connecting;
    device->m_LinkBeginTime = m_Clock.Seconds();
    device->m_TcpClient.Set(client);
    return true;
}

bool DroneTables::AttachLink(const std::shared_ptr<NetDevice>& device) {
    const std::lock_guard lock(m_Mutex);
    if (!HoldsLocked(device) || device->m_ConncetState != LinkState::Connecting) return false;
    device->m_LinkBeginTime = m_Clock.Seconds();  // it takes a moment to report
    device->m_ConncetState = LinkState::Connected;
    std::erase(m_UnbindSNCode, device->SN());
    return true;
}

bool DroneTables::CompleteLink(const std::shared_ptr<NetDevice>& device) {
    const std::lock_guard lock(m_Mutex);
    if (!HoldsLocked(device) || device->m_ConncetState != LinkState::Connected) return false;
    const auto [entry, isNew] = m_UdpPlaneDict.try_emplace(device->IPAddressString());
    if (!isNew) return false;
    m_LinkedPlane = entry->second = std::make_shared<::LinkedPlane>(device);
    m_DisconnectedPlaneSN.clear();
    if (std::ranges::count(LostInFlightLocked(), device->SN())) device->TakesOff();  // it may only be about to
    m_Missing.erase(device->SN());
    m_News.push_back({DeviceNews::Connected, device});
    return true;
}

void DroneTables::GiveUpMissing(double secondsAway) {
    const std::lock_guard lock(m_Mutex);
    std::erase_if(m_Missing, [secondsAway, now = m_Clock.Seconds()](const auto& entry) {
        return now >= entry.second.until && now - entry.second.lastHeard >= secondsAway;
    });
}

TcpClient DroneTables::Drop(const std::shared_ptr<NetDevice>& device, Unbind unbind) {
    constexpr double SecondsToComeBack = 60, SecondsToRunAlone = 10;
    const std::lock_guard lock(m_Mutex);
    const double now = m_Clock.Seconds();
    if (unbind == Unbind::RunsPython)
        m_Missing[device->SN()] = {now, now + SecondsToRunAlone, now + SecondsToComeBack, false, device->BindClient()};
    if (!HoldsLocked(device)) return {};
    m_NetDeviceDict.erase(device->IPAddressString());
    const TcpClient client = device->m_TcpClient;
    device->m_TcpClient.Set({});
    device->m_ConncetState = LinkState::Idle;
    if (!m_UdpPlaneDict.erase(device->IPAddressString())) return client;

    if (unbind == Unbind::ByUser) m_UnbindSNCode.push_back(device->SN());
    if (unbind == Unbind::BySystem) {  // others wait for one that may fly; one that stands has to say that it is free
        const bool mayFly = device->StaysUp() || device->MayTakeOff();
        // Perhaps long ago: this device may have slept since.
        const double lastHeard = std::max(device->LinkBeginTime(), device->LastHeard());
        const double until = mayFly ? now + SecondsToComeBack : now;
        m_Missing[device->SN()] = {lastHeard, now, until, mayFly, device->BindClient()};
    }
    if (m_LinkedPlane && m_LinkedPlane->NetDevice() == device) {
        m_DisconnectedPlaneSN = device->SN();
        m_LinkedPlane.reset();
    }
    m_News.push_back({DeviceNews::Disconnected, device});
    return client;
}

void DroneTables::Tell(DeviceNews news) {
    const std::lock_guard lock(m_Mutex);
    m_News.push_back(std::move(news));
}

std::vector<DeviceNews> DroneTables::TakeNews() {
    const std::lock_guard lock(m_Mutex);
    return std::exchange(m_News, {});
}

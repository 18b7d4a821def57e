#include "link/discovery/DroneDiscovery.h"

#include "link/LinkConditions.h"
#include "link/supervision/DroneLinker.h"

DroneDiscovery::DroneDiscovery(const Clock& clock, const LinkConditions& conditions,
                               std::shared_ptr<const LocalNetwork> network, DroneTables& tables, DroneLinker& linker)
    : m_Clock(clock),
      m_Conditions(conditions),
      m_Network(std::move(network)),
      m_Tables(tables),
      m_Linker(linker),
      m_Log(clock) {
    m_Broadcasts = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_broadcast_plane_status_t>(
        [this](const auto& status, const EndPoint& sender) { Listen_Broadcast_Plane_Status(status, sender); }, false);
}

void DroneDiscovery::Listen_Broadcast_Plane_Status(const mavlink_broadcast_plane_status_t& status,
                                                   const EndPoint& sender) {
    const QString serial = status.sn.ToText(), address = status.ip.ToText();
    if (serial.isEmpty()) return m_Log.Error("飞机广播的SN码 {0} 无效! {1:HH:mm:ss:fff}", serial, m_Clock.Now());
    if (QHostAddress(address).protocol() != QHostAddress::IPv4Protocol)
        return m_Log.Error("飞机广播的Ip地址 {0} 无效! {1:HH:mm:ss:fff}", address, m_Clock.Now());

    if (const auto device = Recognize(status, sender.address)) AutoConnect(device);
}

// The record of the drone that announces itself; none while an older record is in its way, which its next broadcast
// will find gone.
std::shared_ptr<NetDevice> DroneDiscovery::Recognize(const mavlink_broadcast_plane_status_t& status,
                                                     const QHostAddress& sender) {
    if (const auto device = m_Tables.FindBySerial(status.sn.ToText())) {
        const uint8_t changes = device->Update(status);
        if (changes) m_Tables.Tell({DeviceNews::Changed, device, changes});
        // A link lives on until it ends by itself: one broadcast must not cut off a drone in flight.
        if (!(changes & NetDevice::AddressChanged) || device->ConncetState() == LinkState::Connected) return device;
        m_Linker.Disconnect(device, Unbind::BySystem);
        return nullptr;
    }
    const auto device = std::make_shared<NetDevice>(status, m_Clock, m_Network);
    if (const auto other = m_Tables.Find(device->IPAddressString())) {
        const bool isFromThere = sender == device->IPAddress();  // else anybody could end any link
        const bool hasLink = other->ConncetState() != LinkState::Idle;
        if (hasLink && (other->InFlight() || !isFromThere)) return nullptr;
        m_Linker.Disconnect(other, Unbind::BySystem);
        return nullptr;
    }
    return m_Tables.Add(device) ? device : nullptr;
}

void DroneDiscovery::AutoConnect(const std::shared_ptr<NetDevice>& netDevice) {
    // Within that time, whoever had a drone may get it back: it may notice only after 12 seconds that its link is dead,
    // and runs a Python program alone for 10.
    constexpr double SecondsToReturn = 15;
    constexpr double LongestLesson = 3600;
    const QString serial = netDevice->SN();
    const double now = m_Clock.Seconds(), bindSeconds = now - netDevice->BindTime();
    const bool isTaken = netDevice->ConncetState() == LinkState::Idle && m_Tables.BelongsToAnother(*netDevice);
    if (isTaken && bindSeconds >= SecondsToReturn) m_NeighbourTime = now;

    const bool isLost = m_Tables.IsLostInFlight(serial), isFormation = m_Conditions.appMode == AppMode::Formation;
    const bool isWanted = isFormation ? isLost : !m_Tables.LinkedPlane() && !m_Tables.IsConnecting();
    if (!isWanted || m_Conditions.unvalidProcedureOrScene) {
        m_WaitBegin = now;
        return;
    }
    if (isTaken || m_Tables.IsUnbound(serial) || !m_Tables.IsNext(serial)) return;

    // One that was lost in flight is linked as soon as it is heard, or somebody else would take it. While the user's
    // own is away, others have to be free for a minute where they may be the neighbours'.
    const bool isOwn = m_Tables.IsMissing(serial);
    if (!isOwn && netDevice->HasBeenLetGo() && bindSeconds < SecondsToReturn) return;
    const bool mayBeNeighbours = m_Tables.IsAnyMissing() && now - m_NeighbourTime < LongestLesson;
    const double delay = isLost ? 0 : isOwn ? 1 : mayBeNeighbours ? 60 : 3;
    if (std::min(bindSeconds, now - m_WaitBegin) >= delay) m_Linker.TryConnect(netDevice);
}

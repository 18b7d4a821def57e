#include "link/discovery/DroneDiscovery.h"

#include "link/LinkConditions.h"
#include "link/supervision/DroneLinker.h"

// Within that time, whoever had a drone may get it back: it may notice only after 12 seconds that its link is dead, and
// runs a Python program alone for 10.
static constexpr double SecondsToReturn = 15;
static constexpr double LongestNap = 600;  // of a laptop that is closed in the middle of a lesson
static constexpr double LongestLesson = 3600;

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
        if (hasLink && (other->StaysUp() || !isFromThere)) return nullptr;
        m_Linker.Disconnect(other, Unbind::BySystem);
        return nullptr;
    }
    return m_Tables.Add(device) ? device : nullptr;
}

void DroneDiscovery::AutoConnect(const std::shared_ptr<NetDevice>& netDevice) {
    const double now = m_Clock.Seconds();
    const bool isTaken = netDevice->ConncetState() == LinkState::Idle && m_Tables.BelongsToAnother(*netDevice);
    if (isTaken && now - netDevice->BindTime() >= SecondsToReturn) m_NeighbourTime = now;
    m_Tables.GiveUpMissing(LongestLesson);  // in the next one, anybody may have any drone
    if (m_Conditions.unvalidProcedureOrScene) return;

    // After a break in which this device slept, nobody was signed in, or no drone was on, the user's own one has all
    // its time to come back.
    const bool wasBreak = now - std::exchange(m_HeardTime, now) >= NetDevice::UDPWAITCOUNTDOWN;
    const bool isFormation = m_Conditions.appMode == AppMode::Formation;
    const bool hasDrone = m_Tables.LinkedPlane() != nullptr;
    if (isFormation || hasDrone || wasBreak) m_WaitBegin = now;

    const QString serial = netDevice->SN();
    if (isTaken || m_Tables.IsUnbound(serial) || !m_Tables.IsNext(serial)) return;
    // Whoever waits for any drone would take one that a swarm has lost.
    const bool isDue =
        isFormation ? m_Tables.IsMissing(serial) : !hasDrone && !m_Tables.IsConnecting() && IsDue(*netDevice);
    if (isDue) m_Linker.TryConnect(netDevice);
}

// For a user who has none: their own one comes first.
bool DroneDiscovery::IsDue(const NetDevice& device) const {
    const double now = m_Clock.Seconds(), waited = now - m_WaitBegin, free = now - device.BindTime();
    if (m_Tables.IsLostInFlight(device.SN())) return true;  // or somebody else would take it
    const int missing = m_Tables.MissingCount();
    if (m_Tables.IsMissing(device.SN())) {
        // The next team may be waiting for as many as a show had, and in the menu nothing flies.
        const bool areAllFromShow = missing > 1 && int(m_Tables.NetDeviceDict().size()) <= missing;
        const bool hasTime = areAllFromShow && m_Conditions.appMode == AppMode::Other;
        return waited >= 1 && free >= (hasTime ? SecondsToReturn : 1);
    }

    // One that somebody has let go of may be on its way back to them.
    const bool isAmongNeighbours = now - m_NeighbourTime < LongestLesson;
    if (missing > 0 && isAmongNeighbours)
        return waited >= 60 && free >= (device.HasBeenLetGo() ? LongestNap : SecondsToReturn);
    return waited >= 3 && free >= (device.HasBeenLetGo() ? SecondsToReturn : 3);
}

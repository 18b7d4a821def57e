#include "station/server/StationBeacon.h"

#include "engine/device/Device.h"
#include "engine/frame/Clock.h"
#include "engine/net/NetworkThread.h"

StationBeacon::StationBeacon(NetworkThread& network, const Clock& clock, quint16 port, Targets targets)
    : m_Network(network), m_Clock(clock), m_Port(port), m_Targets(std::move(targets)), m_Socket(network) {}

void StationBeacon::Send() {
    const double now = m_Clock.Seconds();
    if (m_LastTime && now - *m_LastTime <= IntervalSeconds) return;
    m_LastTime = now;
    m_Network.Post([socket = m_Socket, port = m_Port, targets = m_Targets] {
        for (const QHostAddress& target : targets()) socket.Send("\"UWB-K27\"", {target, port});  // with the quotes
    });
}

// Computers may have no route to the address of everybody, and phones don't tell that of a single network.
std::vector<QHostAddress> StationBeacon::BroadcastAddresses() {
    if (Device::Current().IsMobile()) return {QHostAddress(QHostAddress::Broadcast)};
    std::vector<QHostAddress> addresses;
    for (const NetworkInterface& network : Device::Current().NetworkInterfaces())
        if (!network.broadcast.isNull()) addresses.push_back(network.broadcast);
    return addresses;
}

/*
 * Holds the link to one station, known by its address. While none is marked, CallStations sends
 * the beacon; Admits marks the first address that connects, on the network thread, and CalTimeOut
 * frees it again from OnUpdate. A timeout leaves the port open.
 */
#include "station/server/UwbServer.h"

#include "engine/data/Log.h"
#include "engine/frame/Clock.h"

static constexpr double SeverTimeoutSeconds = 10;  // of silence, and the station is away

UwbServer::UwbServer(NetworkThread& network, const Clock& clock, const BuilderOptions& options,
                     std::unique_ptr<PacketHandlerModule> module)
    : PacketServer(network, clock, options.TcpPort, std::move(module)),
      m_Beacon(network, clock, options.UdpPort, options.Targets) {}

void UwbServer::OnUpdate() {
    HandleMessages();
    CalTimeOut();
}

void UwbServer::CallStations() {
    if (UwbState() == UwbServerState::Listening) m_Beacon.Send();
}

void UwbServer::CalTimeOut() {
    const std::lock_guard lock(m_Mutex);
    // Admits sets the address and the time under one lock, so a marked address has a time to read.
    // Last heard at 100, the station is still marked at 110 and freed after that.
    if (m_MarkedIp.isNull() || m_Clock.Seconds() - *m_LastMessageTime <= SeverTimeoutSeconds) return;
    Log::Info("Connection timeout for IP: " + m_MarkedIp.toString());
    // The time is kept, so lastConnectTime still answers.
    m_MarkedIp = QHostAddress();
}

bool UwbServer::Admits(const EndPoint& client) {
    const std::lock_guard lock(m_Mutex);
    if (m_MarkedIp.isNull()) m_MarkedIp = client.address;
    if (m_MarkedIp != client.address) return false;
    m_LastMessageTime = m_Clock.Seconds();
    return true;
}

UwbServerState UwbServer::UwbState() const {
    const std::lock_guard lock(m_Mutex);
    return m_MarkedIp.isNull() ? UwbServerState::Listening : UwbServerState::Connected;
}

std::optional<double> UwbServer::lastConnectTime() const {
    const std::lock_guard lock(m_Mutex);
    return m_LastMessageTime;
}

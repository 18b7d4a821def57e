#pragma once
#include "engine/net/UdpEndpoint.h"

#include <optional>
#include <vector>

class Clock;
class NetworkThread;

// Tells base stations that the application is there.
class StationBeacon {
public:
    using Targets = std::function<std::vector<QHostAddress>()>;  // called on the network thread
    StationBeacon(NetworkThread& network, const Clock& clock, quint16 port, Targets targets);

    void Send();  // at most twice a second

    // Everybody on the networks that this device is in.
    static std::vector<QHostAddress> BroadcastAddresses();

private:
    static constexpr double IntervalSeconds = 0.5;

    NetworkThread& m_Network;
    const Clock& m_Clock;
    const quint16 m_Port;
    const Targets m_Targets;
    const UdpEndpoint m_Socket;
    std::optional<double> m_LastTime;
};

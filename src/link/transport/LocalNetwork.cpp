#include "link/transport/LocalNetwork.h"

#include "engine/data/Log.h"

#include <algorithm>

namespace {

// Routers for drones give out addresses like 192.168.100.23.
bool IsOnRouteDrone(const NetworkInterface& network) { return (network.address.toIPv4Address() >> 8 & 0xFF) == 100; }

}  // namespace

void LocalNetwork::Refresh() {
    const std::vector<NetworkInterface> networks = m_Interfaces();
    auto network = std::ranges::find_if(networks, IsOnRouteDrone);
    // Otherwise a drone is its own access point, which no cable leads to.
    if (network == networks.end()) network = std::ranges::find_if(networks, &NetworkInterface::isWireless);
    if (network == networks.end()) network = networks.begin();
    m_Current.Set(network == networks.end() ? NetworkInterface() : *network);
}

void LocalNetwork::LogSent(const message_info& message, const EndPoint& target) {
    Log::Info(QString("%1 -> %2").arg(message.name, target.ToString()));
}

#include "maintenance/ChosenDrone.h"

#include "piloting/settings/DroneInFlight.h"

ChosenDrone::ChosenDrone() {
    if (const auto plane = GameEntry::DroneMgr().LinkedPlane()) m_SN = plane->SN();
}

std::shared_ptr<LinkedPlane> ChosenDrone::Link() const {
    if (const auto plane = m_Link.lock(); plane && plane->ConncetState() == LinkState::Connected) return plane;
    m_Link.reset();
    if (m_SN.isEmpty()) return {};
    for (const auto& [address, plane] : GameEntry::DroneMgr().UdpPlaneDict()) {
        if (plane->SN() != m_SN) continue;
        m_Link = plane;
        return plane;
    }
    return {};
}

std::shared_ptr<LinkedPlane> ChosenDrone::LinkOnGround() const {
    const auto plane = Link();
    return RefuseInFlight(plane) ? nullptr : plane;
}

bool ChosenDrone::HasSent(const EndPoint& sender) const {
    const auto plane = Link();
    return plane && plane->TcpClient().Peer().address == sender.address;
}

#include "base/drone/ChosenDrone.h"

#include "base/drone/DroneInFlight.h"
#include "base/tips/ShowMessageMgr.h"

static QString CurrentSN() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane ? plane->SN() : QString();
}

ChosenDrone::ChosenDrone() : m_SN(CurrentSN()) {}

bool ChosenDrone::IsCurrent() const { return CurrentSN() == m_SN; }

bool ChosenDrone::RefuseAnother() const {
    if (m_SN.isEmpty() || IsCurrent()) return false;
    TellOfLoss();
    return true;
}

std::shared_ptr<LinkedPlane> ChosenDrone::Link() const {
    auto plane = m_Link.lock();
    if (!plane || plane->ConncetState() != LinkState::Connected)
        m_Link = plane = GameEntry::DroneMgr().LinkedPlane(m_SN);
    return plane;
}

std::shared_ptr<LinkedPlane> ChosenDrone::LinkOnGround() const {
    const auto plane = Link();
    if (!plane) TellOfLoss();
    return RefuseInFlight(plane) ? nullptr : plane;
}

bool ChosenDrone::HasSent(const EndPoint& sender) const {
    const auto plane = Link();
    return plane && plane->IPAddress() == sender.address;
}

// With its name, since another one may be there.
void ChosenDrone::TellOfLoss() const {
    if (m_SN.isEmpty()) return ShowTip("90020");
    GameEntry::ShowMessageMgr().ShowBlackTip(Text("Drone.NotConnected", m_SN));
}

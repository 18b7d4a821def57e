#pragma once
#include "base/drone/ChosenDrone.h"
#include "link/command/FormationCommands.h"

// The one drone that a calibration screen was opened with, or none. Commands go to it alone.
class CalibratedDrone {
public:
    void Choose(const std::shared_ptr<NetDevice>& netDevice) {
        m_Drone = ChosenDrone(netDevice ? netDevice->SN() : QString());
    }
    bool IsLinked() const { return m_Drone.Link() != nullptr; }
    bool HasSent(const EndPoint& sender) const { return m_Drone.HasSent(sender); }
    void Send(MAV_FORMATION_CMD command) const {
        if (const auto plane = m_Drone.Link())
            plane->TCP_SendML(CommunicationMgr::MavLink::GetMLS_Formation_Cmd(command, plane->PlaneID()));
    }

private:
    ChosenDrone m_Drone{QString()};
};

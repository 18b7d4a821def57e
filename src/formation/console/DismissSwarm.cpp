#include "formation/console/DismissSwarm.h"

#include "base/GameEntry.h"
#include "link/DroneManager.h"

void DismissSwarm() {
    for (const auto& [address, plane] : GameEntry::DroneMgr().UdpPlaneDict()) {
        plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_SWITCH_QR(false, plane->PlaneID()));
        GameEntry::DroneMgr().Disconnect(plane->NetDevice(), Unbind::BySystem);
    }
}

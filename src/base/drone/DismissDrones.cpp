#include "base/drone/DismissDrones.h"

#include "base/GameEntry.h"
#include "link/DroneManager.h"

void DismissDrones() {
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);  // a formation would link them again at once
    for (const auto& [address, device] : GameEntry::DroneMgr().NetDeviceDict()) {
        if (device->ConncetState() == LinkState::Idle) continue;
        device->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_SWITCH_QR(false, device->PlaneID()));
        GameEntry::DroneMgr().Disconnect(device, Unbind::BySystem);
    }
}

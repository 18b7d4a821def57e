#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "link/DroneManager.h"

// Some settings, and whatever restarts a drone, wait until it has landed.
inline bool IsDroneInFlight(const std::shared_ptr<LinkedPlane>& plane = GameEntry::DroneMgr().LinkedPlane()) {
    return plane && !plane->NetDevice()->OnGround();
}

// What stands in place of the live video while no drone is linked.
inline const char* NoDroneText() { return GameEntry::DroneMgr().LostInFlight().empty() ? "Flight.NoDrone" : "90106"; }

// True, with a tip, while it flies.
inline bool RefuseInFlight(const std::shared_ptr<LinkedPlane>& plane = GameEntry::DroneMgr().LinkedPlane()) {
    const bool isInFlight = IsDroneInFlight(plane);
    if (isInFlight) ShowTip("90025");
    return isInFlight;
}

#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "link/DroneManager.h"

// Some settings, and whatever restarts a drone, wait until it has landed.
inline bool IsDroneInFlight(const std::shared_ptr<LinkedPlane>& plane = GameEntry::DroneMgr().LinkedPlane()) {
    return plane && !plane->NetDevice()->OnGround();
}

// A drone that was lost in the air can be told to land, too: it does once it is back.
inline bool CanLand() {
    const DroneManager& drones = GameEntry::DroneMgr();
    return drones.LinkedPlane() ? IsDroneInFlight() : !drones.LostInFlight().empty();
}

// Why there is no drone, as the key of a text. Who has lost one in the air isn't sent to choose another.
inline const char* NoDroneText(const char* otherwise) {
    return GameEntry::DroneMgr().LostInFlight().empty() ? otherwise : "90106";
}
inline void TellOfNoDrone() { ShowTip(NoDroneText("90020")); }

// True, with a tip, while it flies.
inline bool RefuseInFlight(const std::shared_ptr<LinkedPlane>& plane = GameEntry::DroneMgr().LinkedPlane()) {
    const bool isInFlight = IsDroneInFlight(plane);
    if (isInFlight) ShowTip("90025");
    return isInFlight;
}

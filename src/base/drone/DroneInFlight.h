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

// After an order to land: who has lost a drone would wait in vain. Outside a formation none comes back in the place of
// another one.
inline void TellWhenLostOnesLand() {
    const DroneManager& drones = GameEntry::DroneMgr();
    const bool isReplaced = drones.LinkedPlane() && drones.CurrentAppMode() != AppMode::Formation;
    if (!isReplaced && !drones.LostInFlight().empty()) ShowTip("Flight.LandsOnceBack");
}

// What stands in place of the live video while no drone is linked.
inline const char* NoDroneText() { return GameEntry::DroneMgr().LostInFlight().empty() ? "Flight.NoDrone" : "90106"; }

// Why nothing can be told to a drone: who has lost one in the air isn't sent to choose another.
inline void TellOfNoDrone() { ShowTip(GameEntry::DroneMgr().LostInFlight().empty() ? "90020" : "90106"); }

// True, with a tip, while it flies.
inline bool RefuseInFlight(const std::shared_ptr<LinkedPlane>& plane = GameEntry::DroneMgr().LinkedPlane()) {
    const bool isInFlight = IsDroneInFlight(plane);
    if (isInFlight) ShowTip("90025");
    return isInFlight;
}

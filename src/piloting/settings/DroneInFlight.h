#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "link/DroneManager.h"

// Some settings wait until the current drone has landed.
inline bool IsDroneInFlight() {
    constexpr uint8_t Standby = 0, Ready = 2;
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane && plane->DroneStatus() != Standby && plane->DroneStatus() != Ready;
}

// True, with a tip, while it flies.
inline bool RefuseInFlight() {
    const bool isInFlight = IsDroneInFlight();
    if (isInFlight) GameEntry::ShowMessageMgr().ShowBlackTip_L("90025");
    return isInFlight;
}

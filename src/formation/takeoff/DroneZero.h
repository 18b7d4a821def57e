#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "link/DroneManager.h"

// Between base stations, drone 0 tells all others where their show lies. True, with a tip, while it is missing.
inline bool RefuseWithoutDroneZero(LocationMode mode) {
    const bool hasDroneZero = GameEntry::DroneMgr().GetZeroLinkedPlaneAndStartEndId().zeroPlane != nullptr;
    const bool isMissing = mode == LocationMode::UWB && !hasDroneZero;
    if (isMissing) ShowTip("Formation.NoDroneZero");
    return isMissing;
}

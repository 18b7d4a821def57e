#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"

#include <algorithm>

// Between base stations, drone 0 tells all others where their show lies. True, with a tip, while the drones or the show
// are without it, as in older teams, whose numbers begin with 1.
inline bool RefuseWithoutDroneZero(const ProcedureMain& main) {
    if (main.LocationMode != LocationMode::UWB) return false;
    const std::vector<quint32> numbers = ExternalDataComponent::GetDanceStepIds(main.DanceStepFolderPath);
    const bool isInShow = numbers.empty() || std::ranges::count(numbers, 0u) > 0;
    const bool isLinked = GameEntry::DroneMgr().GetZeroLinkedPlaneAndStartEndId().zeroPlane != nullptr;
    const char* fault = !isInShow ? "Formation.ShowWithoutZero" : !isLinked ? "Formation.NoDroneZero" : nullptr;
    if (fault) ShowTip(fault);
    return fault != nullptr;
}

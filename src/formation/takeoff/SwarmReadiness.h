#pragma once
#include "cloud/packets/DancePackets.h"
#include "link/LocationMode.h"

#include <set>
#include <vector>

class FormationItem;

// Whether all drones of a swarm are fit for a show, and which have to be mentioned. All false without a drone.
struct SwarmReadiness {
    bool AllDeviceHardwareNormal = false;
    bool AllDeviceBatteryNormal = false;
    bool AllDeviceFirmwareNormal = false;
    bool AllDeviceDanceNameNormal = false;               // they have the same show,
    bool AllDeviceDanceNameIsSelectedDanceName = false;  // which is the chosen one, and each its part as it is now
    bool DanceMatchLocationMode = false;
    bool AllDeviceLocationNormal = false;
    bool AllLinkedPlaneIdNormal = false;  // no number twice
    std::set<uint16_t> LowBatteryOrUnReadyStatusPlaneIds;

    // From the tiles of the drones; the catalogue is that of the positioning mode.
    static SwarmReadiness Of(const std::vector<FormationItem*>& items, const QString& selectedFileId,
                             const std::vector<DanceStepInfo>& catalogue, LocationMode locationMode);
};

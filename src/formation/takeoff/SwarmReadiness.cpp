#include "formation/takeoff/SwarmReadiness.h"

#include "formation/tiles/FormationItem.h"

#include <algorithm>

SwarmReadiness SwarmReadiness::Of(const std::vector<FormationItem*>& items, const QString& selectedFileId,
                                  const std::vector<DanceStepInfo>& catalogue, LocationMode locationMode) {
    const auto hasDrone = [](const FormationItem* item) { return item->NetDevice() != nullptr; };
    if (std::ranges::none_of(items, hasDrone)) return {};

    SwarmReadiness swarm{true, true, true, true, true, true, true, true, {}};
    std::set<uint16_t> planeIds;
    for (const FormationItem* item : items) {
        if (!hasDrone(item)) continue;
        const QString fileId = item->NetDevice()->DanceFileID();
        const bool hasShow = fileId != NetDevice::NoDance;
        const auto isForThisMode = [&](const DanceStepInfo& dance) {
            return dance.fileId == fileId && dance.positionType == quint8(locationMode);
        };
        swarm.AllDeviceHardwareNormal &= item->HardwareStatus;
        swarm.AllDeviceBatteryNormal &= item->NormalBattery;
        swarm.AllDeviceFirmwareNormal &= item->SameFirmwareVersion;
        swarm.AllDeviceDanceNameNormal &= item->SameDanceName;
        swarm.AllDeviceLocationNormal &= item->LocationNormal;
        swarm.AllDeviceDanceNameIsSelectedDanceName &= fileId == selectedFileId && !item->UploadDanceFailure;
        swarm.DanceMatchLocationMode &= !hasShow || std::ranges::any_of(catalogue, isForThisMode);
        swarm.AllLinkedPlaneIdNormal &= planeIds.insert(item->PlaneID()).second;
        const bool isReady = item->NormalBattery && item->NetDevice()->DroneStatus() != NetDevice::Standby;
        if (!isReady) swarm.LowBatteryOrUnReadyStatusPlaneIds.insert(item->PlaneID());
    }
    return swarm;
}

#pragma once
#include "maintenance/firmware/DroneFirmwareGroup.h"
#include "maintenance/firmware/StationFirmwareGroup.h"

// The upgrade tab of the screen that tends a swarm: the firmware of all drones and, for developers, of the base
// stations.
class AdjustUpgradePanel : public Panel {
public:
    explicit AdjustUpgradePanel(UGuiForm& form);

private:
    void OnEnable() override;

    DroneFirmwareGroup m_PilotFirmwareGroup;
    StationFirmwareGroup m_UWBFirmwareGroup;
};

#pragma once
#include "maintenance/firmware/FirmwareGroup.h"

// The firmware of the base stations.
class StationFirmwareGroup : public FirmwareGroup {
public:
    explicit StationFirmwareGroup(UGuiForm& form);

private:
    std::optional<Devices> LinkedDevices() const override;
};

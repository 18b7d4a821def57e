#pragma once
#include "maintenance/firmware/FirmwareGroup.h"

// The firmware of the base stations.
class StationFirmwareGroup : public FirmwareGroup {
public:
    explicit StationFirmwareGroup(UGuiForm& form);

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    std::optional<Devices> LinkedDevices() const override;
};

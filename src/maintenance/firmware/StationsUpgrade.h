#pragma once
#include "cloud/packets/PackageInfo.h"
#include "maintenance/firmware/FirmwareUpgrade.h"

// Follows the firmware on its way to the base stations, which never say that they have it: only once all of it was sent
// and they have had time to write it may somebody switch them off.
class StationsUpgrade : public FirmwareUpgrade {
public:
    explicit StationsUpgrade(const PackageInfo& firmware) : m_Firmware(firmware) {}

    bool ConfirmUpgradeUWBFirmware();  // false: nothing goes out, and a tip has told why

    void Update() override {}
    void Retry() override { ConfirmUpgradeUWBFirmware(); }
    UpgradeStatus Status() const override;
    QString Tips() const override;
    float Progress() const override;
    bool MayBeLeft() const override { return Status() == UpgradeStatus::UploadFailure; }

private:
    float WaitedShare() const;  // of the time that the stations take

    const PackageInfo m_Firmware;
    double m_Begin = 0;
};

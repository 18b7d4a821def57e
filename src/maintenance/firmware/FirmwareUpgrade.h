#pragma once
#include "engine/ui/UIEvent.h"
#include "maintenance/firmware/UpgradeStatus.h"

#include <QStringList>

// A firmware on its way from this device to others: one drone, all of them, or the base stations.
class FirmwareUpgrade {
public:
    virtual ~FirmwareUpgrade() = default;

    virtual void Update() = 0;  // once a frame
    virtual void Retry() = 0;   // what has failed

    virtual UpgradeStatus Status() const = 0;
    bool HasFailed() const {
        return Status() == UpgradeStatus::UploadFailure || Status() == UpgradeStatus::UpgradeFailure;
    }
    virtual QString Tips() const { return {}; }  // key of what has gone wrong, where the status doesn't say enough
    virtual float Progress() const = 0;          // of the transfer, 0 to 1
    virtual QStringList FailedDrones() const { return {}; }  // the numbers of those that it went wrong with, of many
    // The user need not wait any longer: it has failed, or nothing will come of it.
    virtual bool MayBeLeft() const = 0;
    virtual bool MayBeRepeated() const { return HasFailed(); }
    virtual QString DeveloperInfo() const { return {}; }
};

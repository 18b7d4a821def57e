#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/offers/UpgradeRules.h"
#include "cloud/packets/PackageInfo.h"
#include "link/DroneManager.h"

#include <QFileInfo>

inline bool NeedsFirmware(const LinkedPlane& plane, const QString& offeredVersion) {
    return UpgradeRules::NeedsFirmware(UpgradeRules::CompactVersion(plane.SystemVersion(), plane.FirmwareVersion()),
                                       UpgradeRules::CompactVersion(UpgradeRules::DottedVersion(offeredVersion)),
                                       GameEntry::DroneMgr().DeveloperMode());
}

// True, with a tip, when the image that was downloaded isn't where it belongs.
inline bool RefuseWithoutImage(const QString& path, const PackageInfo& firmware) {
    const bool isMissing = firmware.fullsize == 0 || QFileInfo(path).size() != firmware.fullsize;
    if (isMissing) ShowTip("12309");
    return isMissing;
}

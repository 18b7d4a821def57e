#pragma once
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/offers/UpgradeRules.h"
#include "cloud/packets/PackageInfo.h"
#include "link/DroneManager.h"

#include <QFileInfo>

// Whether a drone is to have a firmware. Nobody knows before its first report: it may have a newer one.
inline bool NeedsFirmware(const LinkedPlane& plane, const QString& offeredVersion) {
    const QString version = UpgradeRules::CompactVersion(plane.SystemVersion(), plane.FirmwareVersion());
    const QString offered = UpgradeRules::CompactVersion(UpgradeRules::DottedVersion(offeredVersion));
    return plane.NetDevice()->HasStats() &&
           UpgradeRules::NeedsFirmware(version, offered, GameEntry::DroneMgr().DeveloperMode());
}

// The same, where the user has chosen the drone: with dots between the digits, so that 0.9.9.9 is older than 1.5.0.8.
inline bool ChosenNeedsFirmware(const LinkedPlane& plane, const QString& offeredVersion) {
    const QString version = UpgradeRules::DottedVersion(plane.SystemVersion(), plane.FirmwareVersion());
    const QString offered = UpgradeRules::DottedVersion(offeredVersion);
    return plane.NetDevice()->HasStats() &&
           UpgradeRules::NeedsFirmware(version, offered, GameEntry::DroneMgr().DeveloperMode());
}

// True, with a tip, when the image that was downloaded isn't where it belongs.
inline bool RefuseWithoutImage(const QString& path, const PackageInfo& firmware) {
    const bool isMissing = firmware.fullsize == 0 || QFileInfo(path).size() != firmware.fullsize;
    if (isMissing) ShowTip("12309");
    return isMissing;
}

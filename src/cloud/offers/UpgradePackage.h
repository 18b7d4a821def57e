#pragma once
#include "cloud/packets/PackageInfo.h"

class UGuiForm;

// The jobs of the upgrade form.
enum class PackageMode : quint8 {
    UpgradeSoftware = 0,
    DownloadFirmware = 1,
    DownloadUWBFirmware = 2,
    UpgradeFirmware = 3,
    UpgradeUWBFirmware = 4,
    BatchUpgradeFirmware = 5
};

// One job, with which the upgrade form is opened.
struct UpgradePackage {
    ::PackageInfo PackageInfo;
    ::PackageMode PackageMode = ::PackageMode::UpgradeSoftware;
    UGuiForm* RelatedUGuiForm = nullptr;  // that asks for it; the upgrade form goes with it
};

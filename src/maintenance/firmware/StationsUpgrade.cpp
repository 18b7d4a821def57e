#include "maintenance/firmware/StationsUpgrade.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/frame/Now.h"
#include "link/DroneManager.h"
#include "maintenance/firmware/UpgradeChecks.h"
#include "station/StationModule.h"

using enum UpgradeStatus;

static constexpr double UpgradeUWBWaitTime = 120;  // seconds

static const StationUpgradeStatus& Transfer() { return GameEntry::StationModule().UpgradeStatus(); }

bool StationsUpgrade::ConfirmUpgradeUWBFirmware() {
    const QString& image = GameEntry::ExternalData().LocalUWBFirmwarePath();
    if (RefuseWithoutImage(image, m_Firmware)) return false;
    if (GameEntry::DroneMgr().PilotInFlight()) {  // they find their place by the stations
        ShowTip("90025");
        return false;
    }
    m_Begin = SteadySeconds();
    GameEntry::StationModule().SendUpgradeStation(image, true);  // or it is on its way already
    return true;
}

float StationsUpgrade::WaitedShare() const {
    return float(std::min(1.0, (SteadySeconds() - m_Begin) / UpgradeUWBWaitTime));
}

UpgradeStatus StationsUpgrade::Status() const {
    switch (Transfer().state) {
        case StationUpgradeStatus::BadFile:
        case StationUpgradeStatus::StationLost:
            return UploadFailure;
        case StationUpgradeStatus::Succeeded:
            return WaitedShare() < 1 ? Uploading : UpgradeSuccess;
        default:
            return Uploading;
    }
}

QString StationsUpgrade::Tips() const {
    if (Transfer().state == StationUpgradeStatus::BadFile) return "12326";
    if (Transfer().state == StationUpgradeStatus::StationLost) return "12324";
    return Status() == UpgradeSuccess ? "12345" : "";
}

float StationsUpgrade::Progress() const {
    const bool isSent = Transfer().state == StationUpgradeStatus::Succeeded;
    return isSent ? WaitedShare() : std::min(WaitedShare(), Transfer().progress);
}

#include "maintenance/firmware/StationFirmwareGroup.h"

#include "base/forms/UGuiForm.h"
#include "base/GameEntry.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/data/TextFormat.h"
#include "link/DroneManager.h"
#include "station/StationModule.h"

StationFirmwareGroup::StationFirmwareGroup(UGuiForm& form)
    : FirmwareGroup(form, "m_UWBFirmwareGroup", NewestFirmware::ForStations,
                    {PackageMode::DownloadUWBFirmware, PackageMode::UpgradeUWBFirmware, "12343", "12344"}) {}

void StationFirmwareGroup::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    GameEntry::StationModule().CallStations();
    FirmwareGroup::OnUpdate(elapseSeconds, realElapseSeconds);
}

std::optional<FirmwareGroup::Devices> StationFirmwareGroup::LinkedDevices() const {
    const StationModule& stations = GameEntry::StationModule();
    if (!stations.IsStationOnline() || stations.StationInfos().empty()) return {};
    const QString version = stations.StationInfos().front().Version();
    const PackageInfo* offer = Newest().Offer();
    if (version.isEmpty() || !offer || offer->filename.isEmpty()) return Devices{"V0.0.0.0.0.0.0.0"};
    return Devices{'V' + version,
                   UpgradeRules::NeedsStationFirmware(version, offer->filename, GameEntry::DroneMgr().DeveloperMode())};
}

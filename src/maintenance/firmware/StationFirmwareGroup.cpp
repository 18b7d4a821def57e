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
    const QByteArray& version = stations.StationInfos().front().UWBSoftwareVersion;
    const PackageInfo* offer = Newest().Offer();
    if (version.size() != 4 || !offer || offer->filename.isEmpty()) return Devices{"V0.0.0.0.0.0.0.0"};
    const std::array<quint8, 4> numbers{quint8(version[0]), quint8(version[1]), quint8(version[2]), quint8(version[3])};
    return Devices{Format("V{0}.{1}.{2}.{3}", numbers[0], numbers[1], numbers[2], numbers[3]),
                   UpgradeRules::NeedsStationFirmware(numbers, offer->filename, GameEntry::DroneMgr().DeveloperMode())};
}

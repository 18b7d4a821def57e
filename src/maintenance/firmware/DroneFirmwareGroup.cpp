#include "maintenance/firmware/DroneFirmwareGroup.h"

#include "base/forms/UGuiForm.h"
#include "base/GameEntry.h"
#include "engine/data/TextFormat.h"
#include "link/DroneManager.h"
#include "maintenance/firmware/UpgradeChecks.h"

static FirmwareGroup::Jobs JobsFor(DroneFirmwareGroup::Drones drones) {
    if (drones == DroneFirmwareGroup::Current)
        return {PackageMode::DownloadFirmware, PackageMode::UpgradeFirmware, "12308", "12307"};
    return {PackageMode::DownloadFirmware, PackageMode::BatchUpgradeFirmware, "12308", "62501"};
}

DroneFirmwareGroup::DroneFirmwareGroup(UGuiForm& form, Drones drones)
    : FirmwareGroup(form, "m_PilotFirmwareGroup", NewestFirmware::ForDrones, JobsFor(drones)), m_Drones(drones) {}

void DroneFirmwareGroup::RefreshSystemVersion() {
    FirmwareGroup::RefreshSystemVersion();
    GetMainboardVersion();
}

void DroneFirmwareGroup::GetMainboardVersion() {
    m_AskedPlane = GameEntry::DroneMgr().LinkedPlane();
    m_MainboardVersion = 0;
    GameEntry::DroneMgr()
        .LinkedManager()
        .Await(m_PlaneAckListener, [this](const auto& ack) { m_MainboardVersion = ack.result; })
        .GetMainboardVersion();
}

void DroneFirmwareGroup::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    if (m_AskedPlane.lock() != GameEntry::DroneMgr().LinkedPlane()) GetMainboardVersion();
    FirmwareGroup::OnUpdate(elapseSeconds, realElapseSeconds);
}

std::vector<std::shared_ptr<LinkedPlane>> DroneFirmwareGroup::Planes() const {
    std::vector<std::shared_ptr<LinkedPlane>> planes;
    if (m_Drones == All) {
        for (const auto& [address, plane] : GameEntry::DroneMgr().UdpPlaneDict()) planes.push_back(plane);
    } else if (const auto plane = GameEntry::DroneMgr().LinkedPlane()) {
        planes.push_back(plane);
    }
    return planes;
}

bool DroneFirmwareGroup::NeedsUpgrade(const LinkedPlane& plane) const {
    return m_Drones == All ? NeedsFirmware(plane, Newest().Version()) : ChosenNeedsFirmware(plane, Newest().Version());
}

std::optional<FirmwareGroup::Devices> DroneFirmwareGroup::LinkedDevices() const {
    const auto planes = Planes();
    if (planes.empty()) return {};
    uint16_t system = 0xFFFF, firmware = 0xFFFF;
    bool needUpgrade = false;
    for (const auto& plane : planes) {
        needUpgrade |= NeedsUpgrade(*plane);
        if (plane->SystemVersion() >= system && plane->FirmwareVersion() >= firmware) continue;
        system = plane->SystemVersion();
        firmware = plane->FirmwareVersion();
    }
    return Devices{Format("SoC{0}  <size=30><b>|</b></size>  V{1}", m_MainboardVersion,
                          UpgradeRules::DottedVersion(system, firmware)),
                   needUpgrade};
}

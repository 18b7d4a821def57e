#include "maintenance/firmware/SwarmUpgrade.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "maintenance/firmware/UpgradeChecks.h"

#include <ranges>
#include <set>

using enum UpgradeStatus;

static constexpr double SecondsUntilFree = 180;

static bool Refuse(const char* tip) {
    ShowTip(tip);
    return false;
}

SwarmUpgrade::SwarmUpgrade(const PackageInfo& firmware) : m_Firmware(firmware) {}

bool SwarmUpgrade::ConfirmBatchUpgradeFirmware() {
    const DroneManager& droneMgr = GameEntry::DroneMgr();
    if (droneMgr.UdpPlaneDict().empty()) return Refuse("Upgrade.DroneLost");
    if (!droneMgr.GetMaxSameValue().samePlaneIDList.empty()) return Refuse("62502");
    if (RefuseWithoutImage(GameEntry::ExternalData().LocalPilotFirmwarePath(), m_Firmware)) return false;
    if (droneMgr.PilotInFlight()) return Refuse("90025");
    const LinkedPlanes planes = PlanesToUpgrade();
    // Whoever has failed and is here is asked anew, or has the firmware after all.
    std::erase_if(m_Drones, [](const auto& drone) {
        return drone.second.outcome != Outcome::Restarts && ChosenDrone(drone.first).Link();
    });
    if (planes.empty()) return Refuse(Status() == UpgradeFailure ? "Upgrade.DroneLost" : "12314");

    Log::Info(Format("Firmware {0} for {1} drones: {2} bytes, MD5 {3}", m_Firmware.version, planes.size(),
                     m_Firmware.fullsize, m_Firmware.md5));
    m_Progress = 0;
    m_Deadline = SteadySeconds() + SecondsUntilFree;
    m_Steps.clear();
    for (const auto& plane : planes) Ask(*plane);
    return true;
}

SwarmUpgrade::LinkedPlanes SwarmUpgrade::PlanesToUpgrade() const {
    LinkedPlanes planes;
    for (const auto& [address, plane] : GameEntry::DroneMgr().UdpPlaneDict()) {
        if (NeedsUpgrade(*plane)) planes.push_back(plane);
    }
    return planes;
}

bool SwarmUpgrade::NeedsUpgrade(const LinkedPlane& plane) const {
    // One that restarts seems to be there for a while, with the version that it had.
    const auto drone = m_Drones.find(plane.SN());
    const bool isRestarting = drone != m_Drones.end() && drone->second.outcome == Outcome::Restarts &&
                              drone->second.device == plane.NetDevice();
    return !isRestarting && NeedsFirmware(plane, m_Firmware.version);
}

void SwarmUpgrade::Ask(const LinkedPlane& plane) {
    auto upgrade = std::make_unique<DroneUpgrade>(m_Firmware, ChosenDrone(plane.SN()));
    upgrade->onStep.AddListener([this](const QString& step) { m_Steps += step; });
    m_Drones[plane.SN()] = {.device = plane.NetDevice(), .upgrade = std::move(upgrade)};
}

void SwarmUpgrade::Update() {
    for (Drone& drone : m_Drones | std::views::values) {
        if (!drone.upgrade) continue;
        drone.upgrade->Update();
        const bool hasImage = drone.upgrade->Status() == UploadSuccess || drone.upgrade->Status() == UpgradeSuccess;
        m_Progress = std::max(m_Progress, hasImage ? 1 : drone.upgrade->Progress());
        drone.outcome = OutcomeOf(*drone.upgrade);
        if (drone.outcome != Outcome::Open) drone.upgrade.reset();  // nothing that it says can change that
    }
}

SwarmUpgrade::Outcome SwarmUpgrade::OutcomeOf(const DroneUpgrade& upgrade) {
    if (upgrade.Status() == UpgradeSuccess) return Outcome::Restarts;
    if (!upgrade.HasDrone()) return Outcome::DroppedOut;
    return upgrade.MayBeLeft() ? Outcome::Failed : Outcome::Open;
}

int SwarmUpgrade::Count(Outcome outcome) const {
    return int(std::ranges::count(m_Drones | std::views::values, outcome, &Drone::outcome));
}

UpgradeStatus SwarmUpgrade::Status() const {
    if (Count(Outcome::Open) > 0) return m_Progress < 1 ? Uploading : Upgrading;
    return Count(Outcome::Restarts) == int(m_Drones.size()) ? UpgradeSuccess : UpgradeFailure;
}

QStringList SwarmUpgrade::FailedDrones() const {
    std::set<uint16_t> numbers;
    for (const Drone& drone : m_Drones | std::views::values) {
        if (drone.outcome == Outcome::Failed || drone.outcome == Outcome::DroppedOut)
            numbers.insert(drone.device->PlaneID());
    }
    QStringList drones;
    for (const uint16_t number : numbers) drones += QString::number(number);
    return drones;
}

bool SwarmUpgrade::MayBeLeft() const {
    const UpgradeStatus status = Status();
    return status == UpgradeFailure || (status != UpgradeSuccess && SteadySeconds() >= m_Deadline);
}

QString SwarmUpgrade::DeveloperInfo() const {
    const int restarts = Count(Outcome::Restarts), failures = Count(Outcome::Failed), lost = Count(Outcome::DroppedOut);
    return Format(
               "linkedPlaneCount={0},rebootCount={1},upgradeFailureCount={2},disconnectCount={3},completeCount={4}\n",
               m_Drones.size(), restarts, failures, lost, restarts + lost + failures) +
           m_Steps.join('\n');
}

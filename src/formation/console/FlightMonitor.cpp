#include "formation/console/FlightMonitor.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "link/DroneManager.h"

#include <algorithm>

struct AbnormalStatus {
    const char* tip;
    bool (*isSo)(const NetDevice& drone);
};
static constexpr AbnormalStatus AbnormalStatuses[] = {
    {"60080", [](const NetDevice& drone) { return drone.BatteryVolume() <= 10; }},
    {"60081", [](const NetDevice& drone) { return !drone.FlowStatus(); }},
    {"60083", [](const NetDevice& drone) { return !drone.TOFStatus(); }}};

void FlightMonitor::RefreshAbnormalStatusWhenFlying() {
    if (!GameEntry::DroneMgr().PilotInFlight(false)) return Clear();
    const auto planes = GameEntry::DroneMgr().UdpPlaneDict();
    for (const auto& [tip, isSo] : AbnormalStatuses) {
        const bool isAbnormal = std::ranges::any_of(planes, [isSo = isSo](const auto& entry) {
            const NetDevice& drone = *entry.second->NetDevice();
            return drone.DroneStatus() == NetDevice::Flying && isSo(drone);
        });
        if (!isAbnormal) {
            m_Shown.erase(tip);
        } else if (m_Shown.insert(tip).second) {
            ShowTip(tip);
        }
    }
}

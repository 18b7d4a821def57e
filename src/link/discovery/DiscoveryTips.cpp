#include "link/discovery/DiscoveryTips.h"

#include "link/LinkConditions.h"
#include "link/LinkTips.h"

#include <algorithm>
#include <ranges>

void DiscoveryTips::CheckNetDeviceExist() {
    if (m_Tables.LinkedPlane()) {
        m_ShowWiFiTipTimeout = 0;
        m_ShowDeviceFormTips = false;
        return;
    }
    if (m_Conditions.unvalidProcedureOrScene) return;

    const DroneTables::NetDevices devices = m_Tables.NetDeviceDict();
    if (devices.empty()) {
        m_ShowDeviceFormTips = false;
        if (++m_ShowWiFiTipTimeout == 3) m_Tips.ShowFor(2.5, "90019", TipsLevel::Black);
        return;
    }
    m_ShowWiFiTipTimeout = 0;
    if (!m_Tables.LostInFlight().empty()) return;  // it comes back: no other one should be chosen
    if (!m_ShowDeviceFormTips && !CompareToUnbindSNCode(devices)) m_Tips.ShowFor(2.5, "90020", TipsLevel::Black);
    m_ShowDeviceFormTips = true;
}

// Whether there is a drone that the user hasn't disconnected by hand.
bool DiscoveryTips::CompareToUnbindSNCode(const DroneTables::NetDevices& devices) const {
    return std::ranges::any_of(devices | std::views::values,
                               [this](const auto& device) { return !m_Tables.IsUnbound(device->SN()); });
}

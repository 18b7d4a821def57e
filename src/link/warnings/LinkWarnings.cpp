#include "link/warnings/LinkWarnings.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/LinkConditions.h"
#include "link/LinkTips.h"

namespace {

constexpr double Delay = 5;  // seconds that a new drone has for its first reports
constexpr int64_t MinStorage = 512'000;

constexpr int EmptyBattery = 10;  // percent
constexpr int TooHot = 80;        // degrees Celsius
constexpr int TooLow = -31;       // centimetres, from the place of the take-off
constexpr int MinHeight = 50;     // centimetres, from the ground
constexpr int ClearHeight = 65;   // where that warning ends: a drone sways, and would be warned of again and again

bool IsFlying(const LinkedPlane& plane) {
    return plane.DroneStatus() == NetDevice::Flying || plane.DroneStatus() > NetDevice::Landing;
}

// Whether a warning has to be given: its condition holds, and didn't before.
bool Begins(bool& isActive, bool condition) {
    const bool wasActive = std::exchange(isActive, condition);
    return condition && !wasActive;
}

}  // namespace

void LinkWarnings::UpdateMinBattery(bool autoLand, int minBattery) {
    m_AutoLand = autoLand;
    m_MinBattery = minBattery;
    m_Active.lowBattery = false;
}

void LinkWarnings::Update() {
    if (const auto plane = m_Tables.LinkedPlane(); plane != m_Plane) {
        m_Plane = plane;
        m_Active = {};
        m_CheckPlaneStatusTime = m_Clock.Seconds() + Delay;
    }
    if (!m_Plane || !m_Plane->NetDevice()->HasStats() || m_Clock.Seconds() < m_CheckPlaneStatusTime) return;
    if (m_Conditions.appMode == AppMode::Formation) return;
    LowBatteryWarning();
    LowMemoryWarning();
    AutolandWhenLowBattery();
    IMUWarning();
    BarometerWarning();
    CheckPilotTemperature();
    CheckPilotNegativeAltitude();
    CheckPilotLimitTOFAltitude();
}

std::function<bool()> LinkWarnings::Until(std::function<bool(const LinkedPlane& plane)> isOver) const {
    return [this, isOver = std::move(isOver)] {
        const auto plane = m_Tables.LinkedPlane();
        return !plane || isOver(*plane);
    };
}

void LinkWarnings::LowBatteryWarning() {
    if (m_Active.lowBattery || m_Plane->BatteryVolume() > m_MinBattery) return;
    m_Active.lowBattery = true;
    m_Tips.ShowFor(2.5, "90018", TipsLevel::Black);
}

void LinkWarnings::LowMemoryWarning() {
    const mavlink_plane_status_t status = m_Plane->NetDevice()->t231();
    if (status.capacity <= MinStorage) return;
    if (Begins(m_Active.lowMemory, status.occupied >= status.capacity - MinStorage))
        m_Tips.ShowFor(2.5, "50113", TipsLevel::Black);
}

void LinkWarnings::AutolandWhenLowBattery() {
    if (Begins(m_Active.autolandWhenLowBattery, m_Plane->BatteryVolume() <= EmptyBattery))
        m_Tips.Show(m_AutoLand ? "90104" : "90111", TipsLevel::Red,
                    Until([](const auto& plane) { return plane.NetDevice()->ReportsGround(); }));
}

void LinkWarnings::IMUWarning() {
    if (Begins(m_Active.imu, !m_Plane->NetDevice()->IMUStatus()))
        m_Tips.Show("90107", TipsLevel::Red, Until([](const auto& plane) { return plane.NetDevice()->IMUStatus(); }));
}

void LinkWarnings::BarometerWarning() {
    if (Begins(m_Active.barometer, !m_Plane->NetDevice()->PressureStatus()))
        m_Tips.Show("90108", TipsLevel::Red,
                    Until([](const auto& plane) { return plane.NetDevice()->PressureStatus(); }));
}

void LinkWarnings::CheckPilotTemperature() {
    const int temperature = m_Plane->Temperature();
    const bool isTooHot = temperature >= TooHot;
    if (Begins(m_Active.temperature, isTooHot || temperature < 0))
        m_Tips.Show(isTooHot ? "90109" : "90110", TipsLevel::Red,
                    Until([](const auto& plane) { return plane.Temperature() > 0 && plane.Temperature() < TooHot; }));
}

void LinkWarnings::CheckPilotNegativeAltitude() {
    if (m_Conditions.appMode == AppMode::Program || !IsFlying(*m_Plane)) return;
    if (Begins(m_Active.negativeAltitude, m_Plane->Altitude() <= TooLow))
        m_Tips.Show("90112", TipsLevel::Yellow, Until([this](const auto& plane) {
                        return m_Conditions.appMode == AppMode::Program || plane.Altitude() > TooLow ||
                               !IsFlying(plane);
                    }));
}

void LinkWarnings::CheckPilotLimitTOFAltitude() {
    const int limit = m_Active.limitTOFAltitude ? ClearHeight : MinHeight;
    if (!Begins(m_Active.limitTOFAltitude, IsFlying(*m_Plane) && m_Plane->TOFAltitude() < limit)) return;
    Log::Info(Format("提示\"飞行高度过低，请谨慎操控\"时的飞机飞行状态DroneStatus={0}，TOF高度={1}",
                     m_Plane->DroneStatus(), m_Plane->TOFAltitude()));
    m_Tips.Show("90113", TipsLevel::Red,
                Until([](const auto& plane) { return plane.TOFAltitude() >= ClearHeight || !IsFlying(plane); }));
}

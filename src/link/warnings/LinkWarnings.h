#pragma once
#include "link/device/DroneTables.h"

class LinkTips;
struct LinkConditions;

// Warns about the state of the current drone, once each time that something goes wrong. Main thread.
class LinkWarnings {
public:
    LinkWarnings(const Clock& clock, const LinkConditions& conditions, const LinkTips& tips, const DroneTables& tables)
        : m_Clock(clock), m_Conditions(conditions), m_Tips(tips), m_Tables(tables) {}

    void Update();  // once a frame
    // When the user wants to hear of a low battery, and whether the drone then lands by itself.
    void UpdateMinBattery(bool autoLand, int minBattery);
    bool LowMemory() const { return m_Active.lowMemory; }

private:
    void LowBatteryWarning();
    void LowMemoryWarning();
    void AutolandWhenLowBattery();
    void IMUWarning();
    void BarometerWarning();
    void CheckPilotTemperature();
    void CheckPilotNegativeAltitude();
    void CheckPilotLimitTOFAltitude();

    // The condition of a tip that also ends with the link.
    std::function<bool()> Until(std::function<bool(const LinkedPlane& plane)> isOver) const;

    const Clock& m_Clock;
    const LinkConditions& m_Conditions;
    const LinkTips& m_Tips;
    const DroneTables& m_Tables;

    bool m_AutoLand = false;
    int m_MinBattery = 0;

    std::shared_ptr<LinkedPlane> m_Plane;
    double m_CheckPlaneStatusTime = 0;  // when the checks of this drone begin
    struct {
        bool lowBattery, lowMemory, autolandWhenLowBattery, imu, barometer, temperature, negativeAltitude,
            limitTOFAltitude;
    } m_Active = {};  // the warnings that were given
};

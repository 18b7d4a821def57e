#pragma once
#include "link/device/DroneTables.h"

class LinkTips;
struct LinkConditions;

// Tells a user who has no drone what to do about it.
class DiscoveryTips {
public:
    DiscoveryTips(const LinkConditions& conditions, const LinkTips& tips, const DroneTables& tables)
        : m_Conditions(conditions), m_Tips(tips), m_Tables(tables) {}
    void CheckNetDeviceExist();  // once a second

private:
    bool CompareToUnbindSNCode(const DroneTables::NetDevices& devices) const;

    const LinkConditions& m_Conditions;
    const LinkTips& m_Tips;
    const DroneTables& m_Tables;
    int m_ShowWiFiTipTimeout = 0;       // seconds without any drone
    bool m_ShowDeviceFormTips = false;  // the drones that are heard now were looked at
};

#pragma once
#include "link/device/DroneTables.h"
#include "link/dispatch/MavlinkMessageMgr.h"
#include "link/transport/StrangerLog.h"

class DroneLinker;
struct LinkConditions;

// Knows the drones by what they announce, and links the first free one when the user has none; after a loss in flight,
// the one that was lost.
class DroneDiscovery {
public:
    DroneDiscovery(const Clock& clock, const LinkConditions& conditions, std::shared_ptr<const LocalNetwork> network,
                   DroneTables& tables, DroneLinker& linker);

private:
    void Listen_Broadcast_Plane_Status(const mavlink_broadcast_plane_status_t& status, const EndPoint& sender);
    std::shared_ptr<NetDevice> Recognize(const mavlink_broadcast_plane_status_t& status, const QHostAddress& sender);
    void AutoConnect(const std::shared_ptr<NetDevice>& netDevice);

    static constexpr double m_AutoConnectDelayTime = 3;

    const Clock& m_Clock;
    const LinkConditions& m_Conditions;
    const std::shared_ptr<const LocalNetwork> m_Network;
    DroneTables& m_Tables;
    DroneLinker& m_Linker;

    // On the network thread.
    std::map<QString, double> m_TempSNCodeDict;  // since when a drone has been free to link
    StrangerLog m_Log;

    MavlinkListener m_Broadcasts;
};

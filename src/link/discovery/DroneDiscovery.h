#pragma once
#include "link/device/DroneTables.h"
#include "link/dispatch/MavlinkMessageMgr.h"
#include "link/transport/StrangerLog.h"

class DroneLinker;
struct LinkConditions;

// Knows the drones by what they announce, and links one when the user has none: the one that was lost, or else the
// first free one.
class DroneDiscovery {
public:
    DroneDiscovery(const Clock& clock, const LinkConditions& conditions, std::shared_ptr<const LocalNetwork> network,
                   DroneTables& tables, DroneLinker& linker);

private:
    void Listen_Broadcast_Plane_Status(const mavlink_broadcast_plane_status_t& status, const EndPoint& sender);
    std::shared_ptr<NetDevice> Recognize(const mavlink_broadcast_plane_status_t& status, const QHostAddress& sender);
    void AutoConnect(const std::shared_ptr<NetDevice>& netDevice);
    bool IsDue(const NetDevice& device) const;

    const Clock& m_Clock;
    const LinkConditions& m_Conditions;
    const std::shared_ptr<const LocalNetwork> m_Network;
    DroneTables& m_Tables;
    DroneLinker& m_Linker;

    // On the network thread.
    double m_HeardTime = 0;                                             // when any drone was last heard
    double m_WaitBegin = 0;                                             // since when the user waits for a drone
    double m_NeighbourTime = -std::numeric_limits<double>::infinity();  // when somebody else was last heard to have one
    StrangerLog m_Log;

    MavlinkListener m_Broadcasts;
};

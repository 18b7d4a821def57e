#pragma once
#include "engine/net/Lifeline.h"
#include "link/device/DroneTables.h"
#include "link/dispatch/MavlinkMessageMgr.h"
#include "link/transport/StrangerLog.h"

struct LinkConditions;
struct LinkEnvironment;
class LinkTips;

// Makes and ends the command links of drones. A link is complete once the drone has reported over it.
class DroneLinker {
public:
    DroneLinker(const LinkEnvironment& environment, const LinkConditions& conditions, const LinkTips& tips,
                MavlinkMessageMgr& messages, DroneTables& tables);
    ~DroneLinker();

    void TryConnect(const std::shared_ptr<NetDevice>& device);
    void Disconnect(const std::shared_ptr<NetDevice>& netDevice, Unbind unbind);
    void Lose(const std::shared_ptr<NetDevice>& device);  // its link has ended or doesn't come about

private:
    void GiveUpOthers(const std::shared_ptr<NetDevice>& chosen);  // that are still connecting
    void Receive(const std::shared_ptr<NetDevice>& device, MavlinkStream& stream, const QByteArray& bytes);

    std::shared_ptr<NetDevice> KnownSender(const EndPoint& sender, int planeId);
    void CompleteLink(const std::shared_ptr<NetDevice>& device);  // once it has reported
    void Listen_Plane_Status(const mavlink_plane_status_t& status, const EndPoint& sender);
    void Listen_Report_Stats(const mavlink_report_stats_t& stats, const EndPoint& sender);
    void Listen_Report_Flight_Data(const mavlink_report_flight_data_t& data, const EndPoint& sender);

    const LinkEnvironment& m_Environment;
    const LinkConditions& m_Conditions;
    const LinkTips& m_Tips;
    MavlinkMessageMgr& m_Messages;
    DroneTables& m_Tables;
    StrangerLog m_Log;  // network thread

    std::vector<MavlinkListener> m_Listeners;
    Lifeline m_Lifeline;
};

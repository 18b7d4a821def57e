#include "formation/takeoff/SwarmStart.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "formation/takeoff/SwarmClocks.h"
#include "link/command/FormationCommands.h"

using namespace CommunicationMgr::MavLink;

static constexpr double SecondsToReachEveryone = 0.2;

// These commands have to arrive, whatever becomes of the screen.
static Routine SendLand(const DroneManager& droneMgr) {
    for (int i = 0; i < 3; ++i) {
        for (const auto& [address, plane] : droneMgr.UdpPlaneDict())
            plane->TCP_SendML(GetFormationCmd_LAND(FormationCmdMode::Program, plane->PlaneID()));
        co_await RealSeconds(0.3);
    }
}

SwarmStart::SwarmStart(DroneManager& droneMgr, const SwarmClocks& clocks, const Clock& clock)
    : m_DroneMgr(droneMgr),
      m_Clocks(clocks),
      m_Clock(clock),
      m_Ordered(clock),
      m_OnFormationAck(AddMLMsgListener<mavlink_formation_cmd_ack_t>(
          [](const mavlink_formation_cmd_ack_t& ack, const EndPoint&) {
              if (MAV_FORMATION_CMD(ack.cmd) == AUX_SETUP) Log::Info(Format("{0}:定桩结果{1}", ack.id, ack.result));
          },
          false)) {}

void SwarmStart::TakeOff(const Show& show, LinkedPlanes synchronized) {
    Log::Info("TcpGroupCastAllDronesTakeOffOrLandCommand!");
    Stop();
    m_Ordered.StopLanding();
    m_TakeOffTime = m_Clock.Seconds() + show.delay;
    m_DanceEnd = m_TakeOffTime + show.duration;
    Start(TimeSyncCompleteAndTakeOff(show, std::move(synchronized)));
}

void SwarmStart::Stop() {
    StopRoutines();
    m_TakeOffTime = m_DanceEnd = Never;
}

void SwarmStart::Land() {
    Stop();
    m_Ordered.Land(m_DroneMgr, SendLand);
}

Routine SwarmStart::TimeSyncCompleteAndTakeOff(Show show, LinkedPlanes synchronized) {
    const auto [x, y, z, yaw, startId, endId] = show.setUp;
    for (const auto& plane : synchronized) plane->TCP_SendML(GetFormationCmd_AUX_SETUP(x, y, z, yaw, plane->PlaneID()));
    co_await RealSeconds(1);
    for (const auto& plane : synchronized) plane->TCP_SendML(GetFormationCmd_PREPARE(plane->PlaneID()));
    co_await RealSeconds(1);
    SendTakeOff(show, synchronized);
}

void SwarmStart::SendTakeOff(const Show& show, const LinkedPlanes& synchronized) {
    const auto toDateTime = [this](double time) { return QDateTime::fromMSecsSinceEpoch(m_Clocks.SwarmTimeAt(time)); };
    Log::Info(Format("授时完成后起飞,起飞时间:{0:HH:mm:ss:fff},舞步时间:{1:HH:mm:ss:fff},重置按钮时间:{2:HH:mm:ss:fff}",
                     toDateTime(m_TakeOffTime), toDateTime(m_DanceEnd),
                     toDateTime(m_TakeOffTime + OrderedTakeOff::SecondsUntilSeenFlying)));
    if (SecondsToTakeOff() < SecondsToReachEveryone) {  // as after a phone slept
        Stop();
        return onTooLate.Invoke();
    }
    for (const auto& plane : synchronized) {
        if (show.needsQR && !plane->NetDevice()->QRLocationStatus()) {
            Log::Error(Format("SN:{0},PlaneID:{1},二维码模式下未开启二维码定位,不允许飞机起飞!", plane->SN(),
                              plane->PlaneID()));
            continue;
        }
        plane->TCP_SendML(GetFormationCmd_Takeoff(m_Clocks.SwarmTimeAt(m_TakeOffTime), plane->PlaneID()));
        m_Ordered.Expect(*plane->NetDevice(), m_TakeOffTime);
    }
}

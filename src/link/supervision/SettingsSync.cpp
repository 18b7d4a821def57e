#include "link/supervision/SettingsSync.h"

#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "link/command/CommandTokens.h"
#include "link/LinkConditions.h"
#include "link/LinkEnvironment.h"

using namespace CommunicationMgr::MavLink;

namespace {

constexpr double Pause = 0.1;  // seconds that the drone needs for each message

mavlink_plane_command_t PlaneCommand(MAV_PLANE_CMD cmd, int type, uint16_t planeId) {
    return {.token = systemToken++, .plane_id = planeId, .cmd = cmd, .ack = 1, .type = static_cast<uint8_t>(type)};
}

}  // namespace

Routine SettingsSync::Sync(std::shared_ptr<NetDevice> device) {
    const uint16_t planeId = device->PlaneID();
    device->TCP_SendML(Time(planeId));
    co_await RealSeconds(Pause);
    for (const mavlink_plane_command_t& command : PlaneCommands(planeId)) {
        device->TCP_SendML(command);
        co_await RealSeconds(Pause);
    }
    const QPointF place = m_Environment.longitudeLatitude();
    device->TCP_SendML(mavlink_longitude_latitude_t{.longitude = place.x(), .latitude = place.y()});
    co_await RealSeconds(Pause);
    device->TCP_SendML(SyncPilotDataToLinkedPlane(planeId));
}

mavlink_plane_ack_extend_t SettingsSync::Time(uint16_t planeId) const {
    return {.token = systemToken++,
            .plane_id = planeId,
            .cmd = MAV_PLANE_CMD_SYNC_TIME,
            .extend = Format("{0:yyyy.MM.dd HH:mm:ss}", m_Environment.clock.Now()).toUtf8()};
}

std::vector<mavlink_plane_command_t> SettingsSync::PlaneCommands(uint16_t planeId) const {
    const Settings& setting = m_Environment.setting;
    const bool isProgramming = m_Conditions.appMode == AppMode::Program;
    const int resolution = isProgramming ? 2 : setting.GetBool("VideoResolution", true) ? 0 : 1;
    return {
        PlaneCommand(MAV_PLANE_CMD_SELECT_VIDEO_RESOLUTION, resolution, planeId),
        PlaneCommand(MAV_PLANE_CMD_RESIST_SREEN_FLICKER, setting.GetBool("SplashFrequency", true) ? 0 : 1, planeId),
        PlaneCommand(MAV_PLANE_CMD_LASER, setting.GetBool("DroneLaser") ? 2 : 3, planeId),
        PlaneCommand(MAV_PLANE_CMD_WIFI_MODE, setting.GetBool("WiFiBroadcastOn", true) ? 5 : 6, planeId),
    };
}

mavlink_formation_cmd_t SettingsSync::SyncPilotDataToLinkedPlane(uint16_t linkedPlaneId) const {
    const Settings& setting = m_Environment.setting;
    return {.param3 = setting.GetInt("DroneMoveSpeed", 2) + (setting.GetInt("Sensitivity", 2) << 8) +
                      (setting.GetInt("LightIntensity", 2) << 16),
            .param4 = setting.GetBool("AutoAvoidance") | setting.GetBool("AutoLand", true) << 8 |
                      setting.GetInt("LandingSpeedMode") << 16,
            .start_id = linkedPlaneId,
            .end_id = linkedPlaneId,
            .token = formationToken++,
            .cmd = static_cast<uint8_t>(MAV_FORMATION_CMD::SET_PARAMETER)};
}

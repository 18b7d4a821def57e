#include "link/supervision/SettingsSync.h"

#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "link/Choices.h"
#include "link/command/CommandTokens.h"
#include "link/command/FormationCommands.h"
#include "link/command/PlaneCommands.h"
#include "link/LinkConditions.h"
#include "link/LinkEnvironment.h"

using namespace CommunicationMgr::MavLink;

namespace {

// The drone needs a moment for each message.
template <class Record>
Routine Send(std::shared_ptr<NetDevice> device, Record record) {
    device->TCP_SendML(record);
    co_await RealSeconds(0.1);
}

}  // namespace

Routine SettingsSync::Sync(std::shared_ptr<NetDevice> device) {
    const Settings& setting = m_Environment.setting;
    const uint16_t id = device->PlaneID();
    co_await Send(device, Time(id));
    co_await Send(device, Plane_Cmd_SelectVideoResolution(VideoResolution(), id));
    const int mainsFrequency = setting.Get(Choice::LowFrequency) ? 0 : 1;
    co_await Send(device, Plane_Cmd_ResistScreenFlicker(mainsFrequency, id));
    const bool takesHits = setting.Get(Choice::DroneLaser) || m_Conditions.appMode == AppMode::Battle;
    const auto laser = takesHits ? Plane_Cmd_OpenReserveLaser(id) : Plane_Cmd_CloseReserveLaser(id);
    co_await Send(device, laser);
    co_await Send(device, Plane_Cmd_WiFiBroadcast(setting.Get(Choice::WiFiBroadcastOn), id));
    const QPointF place = m_Environment.longitudeLatitude();
    co_await Send(device, mavlink_longitude_latitude_t{.longitude = place.x(), .latitude = place.y()});
    co_await Send(device, SyncPilotDataToLinkedPlane(id));
}

mavlink_plane_ack_extend_t SettingsSync::Time(uint16_t planeId) const {
    return {.token = systemToken++,
            .plane_id = planeId,
            .cmd = MAV_PLANE_CMD_SYNC_TIME,
            .extend = Format("{0:yyyy.MM.dd HH:mm:ss}", m_Environment.clock.Now()).toUtf8()};
}

VIDEO_RESOLUTION SettingsSync::VideoResolution() const {
    if (m_Conditions.appMode == AppMode::Program) return VIDEO_RESOLUTION_SMALL;
    return m_Environment.setting.Get(Choice::LowResolution) ? VIDEO_RESOLUTION_LOW : VIDEO_RESOLUTION_HIGH;
}

mavlink_formation_cmd_t SettingsSync::SyncPilotDataToLinkedPlane(uint16_t linkedPlaneId) const {
    const Settings& setting = m_Environment.setting;
    return GetMLS_Formation_Cmd(
        SET_PARAMETER, linkedPlaneId,
        {.param3 = setting.Get(Choice::DroneMoveSpeed) + (setting.Get(Choice::Sensitivity) << 8) +
                   (setting.Get(Choice::LightIntensity) << 16),
         .param4 = setting.Get(Choice::AutoAvoidance) | setting.Get(Choice::AutoLand) << 8 |
                   setting.Get(Choice::LandingSpeedMode) << 16});
}

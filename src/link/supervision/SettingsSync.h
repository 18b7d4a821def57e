#pragma once
#include "engine/frame/Routine.h"
#include "link/device/NetDevice.h"

struct LinkConditions;
struct LinkEnvironment;

// Gives a drone that was just linked the time, the user's settings and the place where it is. Main thread.
class SettingsSync : RoutineOwner {
public:
    SettingsSync(const LinkEnvironment& environment, const LinkConditions& conditions)
        : m_Environment(environment), m_Conditions(conditions) {}

    void SyncSettingDataToLinkedPlane(std::shared_ptr<NetDevice> device) { Start(Sync(std::move(device))); }

private:
    Routine Sync(std::shared_ptr<NetDevice> device);
    mavlink_plane_ack_extend_t Time(uint16_t planeId) const;
    VIDEO_RESOLUTION VideoResolution() const;
    mavlink_formation_cmd_t SyncPilotDataToLinkedPlane(uint16_t linkedPlaneId) const;

    const LinkEnvironment& m_Environment;
    const LinkConditions& m_Conditions;
};

#include "programming/single/real/CleanUp.h"

#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/frame/Routine.h"
#include "link/Choices.h"
#include "link/command/FormationCommands.h"
#include "link/command/PlaneCommands.h"
#include "link/DroneManager.h"

using namespace CommunicationMgr::MavLink;

namespace {

// One after the other, with time for the drone to take each.
class CommandSequence {
public:
    explicit CommandSequence(std::shared_ptr<LinkedPlane> plane) : m_Plane(std::move(plane)) {}

    template <class Record>
    void Add(const Record& command) {
        m_Commands.push_back([plane = m_Plane, command] { plane->TCP_SendML(command); });
    }
    void Run() { RunFree(SendAll(std::move(m_Commands))); }

private:
    static Routine SendAll(std::vector<std::function<void()>> commands) {
        for (const auto& send : commands) {
            co_await RealSeconds(0.2);
            send();
        }
    }
    const std::shared_ptr<LinkedPlane> m_Plane;
    std::vector<std::function<void()>> m_Commands;
};

}  // namespace

void SetUpForPrograms(const std::shared_ptr<LinkedPlane>& plane) {
    plane->TCP_SendML(Plane_Cmd_SelectVideoResolution(VIDEO_RESOLUTION_SMALL, plane->PlaneID()));
    CommandSequence commands(plane);
    commands.Add(Plane_Cmd_CloseReserveLaser(plane->PlaneID()));
    commands.Run();
}

static void SwitchOff(const std::shared_ptr<LinkedPlane>& plane, const SwitchedOn& switchedOn, Leaving leaving) {
    const Settings& setting = GameEntry::Setting();
    const uint16_t id = plane->PlaneID();
    CommandSequence commands(plane);
    if (switchedOn.codeRecognition) {
        commands.Add(mavlink_qrrecognite_deal_t{.search_radius = 1, .qr_size = 20, .qr_id = 2});
    }
    if (switchedOn.laser) commands.Add(Plane_Cmd_StopLaser(id));
    const bool avoidance = setting.Get(Choice::AutoAvoidance);
    if (switchedOn.avoidance.value_or(avoidance) != avoidance) {
        commands.Add(avoidance ? GetFormationCmd_Enable_Avoidance(id) : GetFormationCmd_Disable_Avoidance(id));
    }
    if (switchedOn.recording) commands.Add(Plane_Cmd_VIDEO_EndRecord(id));
    if (switchedOn.codePositioning) commands.Add(Plane_Cmd_SWITCH_QR(false, id));
    if (switchedOn.codeTracking || switchedOn.tagRecognition) commands.Add(mavlink_camera_t{.mode = 20});
    if (switchedOn.lineOnTheGround) commands.Add(mavlink_line_walking_t{.fun_id = 10, .way_color = 255});
    if (switchedOn.lineAhead) commands.Add(mavlink_line_walking_t{.fun_id = 20, .way_color = 255});
    if (switchedOn.endlessLight) commands.Add(GetFormationCmd_Cancel_RGB(id));
    if (switchedOn.light) {
        const int level = leaving == Leaving::AllPrograms ? 0 : setting.Get(Choice::LightIntensity);
        commands.Add(level ? GetFormationCmd_SET_RGB_BRIGHTNESS(level, id) : GetFormationCmd_DISABLE_LED(id));
    }
    if (leaving == Leaving::AllPrograms) {
        const bool isLow = setting.Get(Choice::LowResolution);
        commands.Add(Plane_Cmd_SelectVideoResolution(isLow ? VIDEO_RESOLUTION_LOW : VIDEO_RESOLUTION_HIGH, id));
        commands.Add(setting.Get(Choice::DroneLaser) ? Plane_Cmd_OpenReserveLaser(id)
                                                     : Plane_Cmd_CloseReserveLaser(id));
    }
    commands.Run();
}

// A drone that is lost shoots, films and follows on until it is back.
void CleanUp(const std::shared_ptr<LinkedPlane>& plane, const SwitchedOn& switchedOn, Leaving leaving) {
    DroneManager& drones = GameEntry::DroneMgr();
    drones.TellOnceBack(plane->SN(),
                        [switchedOn](const auto& back) { SwitchOff(back, switchedOn, Leaving::TheProgram); });
    if (drones.LinkedPlane() == plane) SwitchOff(plane, switchedOn, leaving);
}

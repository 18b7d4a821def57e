#include "base/drone/DroneProgram.h"

#include "base/Deployment.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "link/DroneManager.h"

static const char* const SerialSetting = "DeviceSNCode";
static const char* const AddressSetting = "DeviceIPAddress";

void DroneProgram::NoteStart(const NetDevice& drone) {
    GameEntry::Setting().SetString(SerialSetting, drone.SN());
    GameEntry::Setting().SetString(AddressSetting, drone.IPAddress().toString());
}

static Routine SendStop(mavlink_broadcast_plane_status_t message, std::vector<QHostAddress> addresses,
                        DroneProgram::StopMessages messages) {
    for (int i = 0; i < messages.number; ++i) {
        if (i > 0) co_await RealSeconds(messages.interval);
        for (const QHostAddress& address : addresses) {
            const uint8_t ipEnd = uint8_t(address.toIPv4Address());
            GameEntry::DroneMgr().SendMLStructure(message, address, LocalNetwork::PORT_SEND, true, ipEnd);
            *messages.sent +=
                Format("sn:{0}, ipAddress:{1}, ipEndValue:{2}, port:{3} {4:HH:mm:ss:fff}\n", message.sn.ToText(),
                       address.toString(), ipEnd, LocalNetwork::PORT_SEND, WallTime());
        }
    }
}

std::optional<RoutineHandle> DroneProgram::Stop(const StopMessages& messages) {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    mavlink_broadcast_plane_status_t message{.sn = GameEntry::Setting().GetString(SerialSetting).toUtf8()};
    QHostAddress address(GameEntry::Setting().GetString(AddressSetting));
    if (message.sn.ToText().isEmpty() && plane) {
        message.sn = plane->NetDevice()->t232().sn;
        address = plane->IPAddress();
    }
    if (message.sn.ToText().isEmpty()) return {};

    // It is found at its own access point, or where it was in the network of a router.
    std::vector<QHostAddress> addresses{QHostAddress(Deployment().droneAccessPoint), address};
    if (addresses[0] == addresses[1]) addresses.pop_back();
    std::erase_if(addresses, [](const QHostAddress& one) { return one.isNull(); });
    return RunFree(SendStop(message, std::move(addresses), messages));
}

static void StopOn(const std::shared_ptr<LinkedPlane>& plane) {
    RunFree(SendStop({.sn = plane->SN().toUtf8()}, {plane->IPAddress()}, {}));
}

void DroneProgram::StopBeforeLanding() {
    DroneManager& drones = GameEntry::DroneMgr();
    const auto plane = drones.LinkedPlane();
    if (!plane && drones.LostInFlight().empty()) Stop();  // it may fly alone
    drones.TellNowOrOnceBack(plane ? plane->SN() : drones.DisconnectedPlaneSN(), StopOn);
}

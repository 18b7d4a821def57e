/*
 * Completes formation messages: builders pass their fields down to the plain GetMLS_Formation_Cmd,
 * which adds code, drone numbers and token and logs the result. Nothing is sent here.
 */
#include "link/command/FormationCommands.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/command/CommandTokens.h"

#include <QMetaEnum>

namespace CommunicationMgr::MavLink {

mavlink_formation_cmd_t GetMLS_Formation_Cmd(MAV_FORMATION_CMD cmd, PlaneIds ids, mavlink_formation_cmd_t fields) {
    fields.cmd = static_cast<uint8_t>(cmd);
    fields.start_id = ids.start_id;
    fields.end_id = ids.end_id;
    // The atomic step gives commands made at once on two threads different tokens; after 65535 the
    // count goes on at 0.
    fields.token = formationToken++;
    Log::Info(Format(
        "MavLink_Formation_Cmd|cmd={0},param={1}|{2}|{3}|{4},xyz={5}|{6}|{7},yaw={8},start/endId={9}/{10},"
        "token={11}",
        QMetaEnum::fromType<MAV_FORMATION_CMD>().valueToKey(fields.cmd), fields.param1, fields.param2, fields.param3,
        fields.param4, fields.x, fields.y, fields.z, fields.yaw, fields.start_id, fields.end_id, fields.token));
    return fields;
}

mavlink_formation_cmd_t GetMLS_Formation_Cmd(MAV_FORMATION_CMD cmd, FormationCmdMode mode, PlaneIds ids,
                                             mavlink_formation_cmd_t fields) {
    fields.param3 = static_cast<int32_t>(mode);
    return GetMLS_Formation_Cmd(cmd, ids, fields);
}

// The upper half of the time comes first.
static mavlink_formation_cmd_t WithTime(int64_t time) {
    // 1700000000000 becomes param3 = 395 and param4 = -807049216, so a reader must take the lower
    // half as unsigned when joining them.
    return {.param3 = static_cast<int32_t>(time >> 32), .param4 = static_cast<int32_t>(time)};
}

mavlink_formation_cmd_t GetFormationCmd_TIME_SYNC(int64_t now, PlaneIds ids) {
    mavlink_formation_cmd_t fields = WithTime(now);
    fields.ack = 1;
    // The overload without a mode is needed here and for takeoff: a mode would overwrite the upper
    // half of the time in param3.
    return GetMLS_Formation_Cmd(TIME_SYNC, ids, fields);
}

mavlink_formation_cmd_t GetFormationCmd_Takeoff(int64_t takeoffTime, PlaneIds ids) {
    return GetMLS_Formation_Cmd(TAKEOFF, ids, WithTime(takeoffTime));
}

}  // namespace CommunicationMgr::MavLink

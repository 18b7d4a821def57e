#include "link/command/PlaneCommands.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/command/CommandTokens.h"

#include <QMetaEnum>

mavlink_plane_command_t CommunicationMgr::MavLink::Get_Plane_Command(MAV_PLANE_CMD cmd, uint8_t type, uint16_t plane_id,
                                                                     mavlink_plane_command_t fields) {
    fields.cmd = cmd;
    fields.type = type;
    fields.plane_id = plane_id;
    fields.ack = 1;
    fields.token = systemToken++;
    Log::Info(Format("MavLink_Plane_Command|cmd={0},type={1},data={2},reserve={3},plane_id={4},token={5}",
                     QMetaEnum::fromType<MAV_PLANE_CMD>().valueToKey(cmd), type, fields.data, fields.reserve, plane_id,
                     fields.token));
    return fields;
}

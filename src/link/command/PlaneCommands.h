#pragma once
#include "link/message/MavlinkPayloads.h"

// Commands for one drone's camera, laser, Wi-Fi and system. Each takes the next token; the drone's answer tells the
// code of the command and this token.
namespace CommunicationMgr::MavLink {

// Any command. What `type` means, and `data` and `reserve` among the fields, is up to each. The drone is asked for an
// answer; clear `ack` of the result when nobody waits for one.
mavlink_plane_command_t Get_Plane_Command(MAV_PLANE_CMD cmd, uint8_t type, uint16_t plane_id,
                                          mavlink_plane_command_t fields = {});

// ---- Camera ----

inline auto Plane_Cmd_TAKE_PHOTO(uint16_t plane_id) { return Get_Plane_Command(MAV_PLANE_CMD_TAKE_PHOTO, 0, plane_id); }
inline auto Plane_Cmd_VIDEO_BeginRecord(uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_TAKE_VIDEO, 0, plane_id);
}
inline auto Plane_Cmd_VIDEO_EndRecord(uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_TAKE_VIDEO, 1, plane_id);
}
inline auto Plane_Cmd_Swith_RTP(bool isopen, uint16_t plane_id) {  // the live video
    return Get_Plane_Command(MAV_PLANE_CMD_SWITH_RTP, isopen ? 0 : 1, plane_id);
}
inline auto Plane_Cmd_SelectVideoResolution(VIDEO_RESOLUTION type, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_SELECT_VIDEO_RESOLUTION, type, plane_id);
}
inline auto Plane_Cmd_ResistScreenFlicker(uint8_t type, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_RESIST_SREEN_FLICKER, type, plane_id);
}
inline auto Plane_Cmd_SWITCH_QR(bool switchOn, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_SWITH_QR, switchOn ? 0 : 1, plane_id);
}
inline auto Plane_Cmd_Pitch(uint16_t plane_id, CAMERA_PITCH type, uint16_t angle) {
    return Get_Plane_Command(MAV_PLANE_CMD_PITCH, type, plane_id, {.data = angle});
}

// ---- Laser ----

inline auto Plane_Cmd_SingleLaser(uint16_t plane_id) { return Get_Plane_Command(MAV_PLANE_CMD_LASER, 0, plane_id); }
inline auto Plane_Cmd_MultiLoopLaser(uint16_t plane_id, uint8_t frequency, uint8_t loops) {
    return Get_Plane_Command(MAV_PLANE_CMD_LASER, 1, plane_id, {.data = frequency, .reserve = loops});
}
inline auto Plane_Cmd_OpenReserveLaser(uint16_t plane_id) {  // the receiver, which reports hits
    return Get_Plane_Command(MAV_PLANE_CMD_LASER, 2, plane_id);
}
inline auto Plane_Cmd_CloseReserveLaser(uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_LASER, 3, plane_id);
}
inline auto Plane_Cmd_MultiLaser(uint16_t plane_id, uint8_t frequency) {
    return Get_Plane_Command(MAV_PLANE_CMD_LASER, 4, plane_id, {.data = frequency});
}
inline auto Plane_Cmd_StopLaser(uint16_t plane_id) { return Get_Plane_Command(MAV_PLANE_CMD_LASER, 5, plane_id); }
inline auto Plane_Cmd_LaserCertification(uint16_t plane_id, uint8_t reserve) {
    return Get_Plane_Command(MAV_PLANE_CMD_LASER, 6, plane_id, {.reserve = reserve});
}

// ---- Wi-Fi ----

inline auto Plane_Cmd_SwitchWiFiBand(uint8_t type, uint16_t planeId) {
    return Get_Plane_Command(MAV_PLANE_CMD_WIFI_MODE, type, planeId);
}
inline auto Plane_Cmd_SwitchWifiToSTA(uint16_t plane_id) {  // joins the router that it knows
    return Get_Plane_Command(MAV_PLANE_CMD_WIFI_MODE, 2, plane_id);
}
inline auto Plane_Cmd_SwitchWiFiPower(bool low, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_WIFI_MODE, low ? 3 : 4, plane_id);
}
inline auto Plane_Cmd_WiFiBroadcast(bool isOn, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_WIFI_MODE, isOn ? 5 : 6, plane_id);
}
inline auto Plane_Cmd_SetWiFiChannelMode(bool manual, uint16_t bandId, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_WIFI_MODE, manual ? 7 : 8, plane_id, {.data = bandId});
}
inline auto Plane_Cmd_GetWiFiChannelStrength(uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_WIFI_MODE, 9, plane_id);
}
inline auto Plane_Cmd_GET_ROUTE_INFO(uint8_t type, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_GET_ROUTE_INFO, type, plane_id);
}

// ---- System ----

inline auto Plane_Cmd_Update(uint16_t plane_id) { return Get_Plane_Command(MAV_PLANE_CMD_UPDATE, 0, plane_id); }
inline auto Plane_Cmd_SHUTDOWN_REBOOT(uint8_t type, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_SHUTDOWN_REBOOT, type, plane_id);
}
inline auto Plane_Cmd_Reboot(uint16_t plane_id) { return Plane_Cmd_SHUTDOWN_REBOOT(0, plane_id); }
inline auto Plane_Cmd_ShutDown(uint16_t plane_id) { return Plane_Cmd_SHUTDOWN_REBOOT(1, plane_id); }
inline auto Plane_Cmd_51VERSION(uint16_t plane_id) { return Get_Plane_Command(MAV_PLANE_CMD_51VERSION, 0, plane_id); }
inline auto Plane_Cmd_MicroPython(uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_MICROPYTHON, 0, plane_id);
}
inline auto Plane_Cmd_BT_BLE_SET(uint8_t type, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_BT_BLE_SET, type, plane_id);
}
inline auto Plane_Cmd_CLAMP_ELECTROMAGNET(uint8_t type, uint16_t data, uint16_t plane_id) {
    return Get_Plane_Command(MAV_PLANE_CMD_CLAMP_ELECTROMAGNET, type, plane_id, {.data = data});
}

}  // namespace CommunicationMgr::MavLink

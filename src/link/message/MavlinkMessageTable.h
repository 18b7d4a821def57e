#pragma once
#include "link/message/MavlinkPayloads.h"

#include <type_traits>

inline namespace MAVLink {

// `crc` goes into the checksum of every frame, so that peers who lay out a payload differently refuse each other's.
struct message_info {
    uint32_t msgid;
    const char* name;
    uint8_t crc;
    uint8_t length;  // of the payload on the wire
};

template <class Record, uint8_t Length>
constexpr message_info Message(const char* name, uint8_t crc) {
    static_assert(std::is_trivially_copyable_v<Record> && std::is_standard_layout_v<Record>);
    static_assert(Length <= sizeof(Record) && sizeof(Record) - Length < alignof(Record), "only padding may follow");
    return {static_cast<uint32_t>(Record::MsgId), name, crc, Length};
}

constexpr message_info MAVLINK_MESSAGE_INFOS[] = {
    Message<mavlink_system_time_t, 12>("SYSTEM_TIME", 137),
    Message<mavlink_manual_control_t, 11>("MANUAL_CONTROL", 243),
    Message<mavlink_manual_control2_t, 11>("MANUAL_CONTROL2", 131),
    Message<mavlink_local_position_t, 14>("LOCAL_POSITION", 193),
    Message<mavlink_optitrack_t, 189>("OPTITRACK", 15),
    Message<mavlink_autopilot_version_t, 40>("AUTOPILOT_VERSION", 220),
    Message<mavlink_position_control_setpoint_t, 18>("POSITION_CONTROL_SETPOINT", 28),
    Message<mavlink_app_heartbeat_t, 1>("APP_HEARTBEAT", 227),
    Message<mavlink_report_flight_data_t, 32>("REPORT_FLIGHT_DATA", 72),
    Message<mavlink_report_stats_t, 96>("REPORT_STATS", 165),
    Message<mavlink_formation_cmd_t, 29>("FORMATION_CMD", 118),
    Message<mavlink_formation_cmd_ack_t, 7>("FORMATION_CMD_ACK", 158),
    Message<mavlink_file_response_info_t, 9>("FILE_RESPONSE_INFO", 216),
    Message<mavlink_wifi_sets_t, 48>("WIFI_SETS", 61),
    Message<mavlink_color_track_target_t, 172>("COLOR_TRACK_TARGET", 135),
    Message<mavlink_color_track_target_ret_t, 24>("COLOR_TRACK_TARGET_RET", 159),
    Message<mavlink_line_walking_t, 17>("LINE_WALKING", 195),
    Message<mavlink_file_heads_t, 120>("FILE_HEADS", 199),
    Message<mavlink_plane_ack_t, 6>("PLANE_ACK", 200),
    Message<mavlink_plane_command_t, 20>("PLANE_COMMAND", 46),
    Message<mavlink_plane_ack_extend_t, 73>("PLANE_ACK_EXTEND", 150),
    Message<mavlink_plane_status_t, 98>("PLANE_STATUS", 87),
    Message<mavlink_broadcast_plane_status_t, 36>("Broadcast_PLANE_STATUS", 32),
    Message<mavlink_qrrecognite_deal_t, 47>("QRRecognite_Deal", 114),
    Message<mavlink_colorrecog_t, 5>("ColorRecog", 173),
    Message<mavlink_camera_t, 21>("CAMERA", 120),
    Message<mavlink_longitude_latitude_t, 16>("Longitude_Latitude", 230),
    Message<mavlink_console_t, 50>("CONSOLE", 109),
    Message<mavlink_statustext_t, 55>("STATUSTEXT", 245),
};

// None for a message that this table doesn't know.
constexpr const message_info* GetMessageInfo(uint32_t msgid) {
    for (const message_info& info : MAVLINK_MESSAGE_INFOS)
        if (info.msgid == msgid) return &info;
    return nullptr;
}

template <class Record>
constexpr message_info GetMessageInfo() {
    return *GetMessageInfo(static_cast<uint32_t>(Record::MsgId));
}

}  // namespace MAVLink

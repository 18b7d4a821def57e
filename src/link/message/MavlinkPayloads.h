#pragma once
#include "link/message/ByteField.h"
#include "link/message/MavlinkEnumerations.h"

#include <array>
#include <bit>
#include <cstdint>

// What each message carries, one record a message. A record lies in memory as its payload lies on the wire: little
// endian, the widest fields first, so that nothing is between them. Declare the fields in the order of the wire; the
// message table checks the size. Units that no comment names are those of the drone's firmware.
inline namespace MAVLink {
static_assert(std::endian::native == std::endian::little);

// ---- Flying ----

struct mavlink_manual_control_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::MANUAL_CONTROL;
    int16_t x = 0;  // the sticks, -1000 to 1000: forward and back
    int16_t y = 0;  // left and right
    int16_t z = 0;  // up and down
    int16_t r = 0;  // turn
    uint16_t buttons = 0;
    uint8_t target = 0;
};

// Addressed to all drones with a number from start_id to end_id.
struct mavlink_formation_cmd_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::FORMATION_CMD;
    int32_t param3 = 0;
    int32_t param4 = 0;
    int16_t param1 = 0;
    int16_t param2 = 0;
    int16_t x = 0;
    int16_t y = 0;
    int16_t z = 0;
    int16_t yaw = 0;
    uint16_t start_id = 0;
    uint16_t end_id = 0;
    uint16_t token = 0;
    uint8_t cmd = 0;  // MAV_FORMATION_CMD
    uint8_t ack = 0;
    uint8_t type = 0;
};

struct mavlink_formation_cmd_ack_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::FORMATION_CMD_ACK;
    uint16_t id = 0;  // the drone's number
    uint16_t token = 0;
    uint8_t cmd = 0;
    uint8_t result = 0;
    uint8_t type = 0;
};

// ---- What drones report ----

// Every drone announces itself with it on the local network.
struct mavlink_broadcast_plane_status_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::Broadcast_PLANE_STATUS;
    ByteField<16> sn;
    ByteField<16> ip;  // dotted text
    uint8_t plane_id = 0;
    uint8_t wifi_mode = 0;    // a NetDevice::Network
    uint8_t bind_client = 0;  // 255: bound to no application
    uint8_t wifi_power = 0;
};

struct mavlink_report_flight_data_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::REPORT_FLIGHT_DATA;
    float baro_alt = 0;
    int16_t roll = 0;
    int16_t pitch = 0;
    int16_t yaw = 0;
    int16_t accx = 0;
    int16_t accy = 0;
    int16_t accz = 0;
    int16_t vel_x = 0;
    int16_t vel_y = 0;
    int16_t vel_z = 0;
    int16_t x = 0;
    int16_t y = 0;
    int16_t z = 0;         // altitude
    int16_t distance = 0;  // height above the ground by the range sensor
    uint8_t barrier = 0;
    uint8_t battery_volumn = 0;  // percent
};

struct mavlink_report_stats_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::REPORT_STATS;
    uint64_t utc = 0;
    uint64_t flight_time = 0;
    int32_t lat = 0;
    int32_t lon = 0;
    int16_t alt = 0;
    int16_t x = 0;
    int16_t y = 0;
    int16_t z = 0;
    uint16_t yaw = 0;
    uint16_t sensors_present = 0;  // MAV_SYS_STATUS_SENSOR
    uint16_t sensors_health = 0;   // the same bits
    uint16_t drone_id = 0;
    uint16_t firmware_version = 0;  // 1234 is version 1.2.3.4
    uint16_t system_version = 0;    // the same
    uint16_t dance_version = 0;
    ByteField<8> dance_name;  // begins with the show's file number, 32 bits
    ByteField<16> dance_md5;
    ByteField<16> product_id;
    uint8_t aux_token = 0;
    uint8_t time_token = 0;
    uint8_t battery_volumn = 0;         // percent
    uint8_t formation_status = 0;       // MAV_FORMATION_STATUS
    uint8_t rgb_status = 0;             // MAV_RGB_STATUS
    uint8_t acc_clibration_status = 0;  // MAV_CLIBRATION_STATUS
    uint8_t mag_clibration_status = 0;  // MAV_CLIBRATION_STATUS
    int8_t temperature = 0;
    uint8_t block_status = 0;
    uint8_t drone_status = 0;
};

struct mavlink_plane_status_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::PLANE_STATUS;
    int64_t capacity = 0;  // of the drone's storage
    int64_t remaining = 0;
    int64_t occupied = 0;
    uint16_t plane_id = 0;
    uint8_t rtp = 0;  // video stream
    uint8_t dsp = 0;  // image processor
    uint8_t qr = 0;
    uint8_t video = 0;
    uint8_t laser = 0;
    int8_t pitch = 0;  // of the camera
    uint8_t line = 0;
    uint8_t wifi = 0;
    ByteField<64> extend;
};

struct mavlink_statustext_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::STATUSTEXT;
    uint32_t id = 0;
    uint8_t severity = 0;  // MAV_SEVERITY
    ByteField<50> text;
};

// ---- Camera, laser, Wi-Fi and system ----

struct mavlink_plane_command_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::PLANE_COMMAND;
    uint64_t utc = 0;
    uint32_t token = 0;
    uint16_t data = 0;
    uint16_t plane_id = 0;
    uint8_t cmd = 0;  // MAV_PLANE_CMD
    uint8_t ack = 0;
    uint8_t type = 0;
    uint8_t reserve = 0;  // a second argument
};

struct mavlink_plane_ack_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::PLANE_ACK;
    uint16_t plane_id = 0;
    uint8_t token = 0;
    uint8_t cmd = 0;
    uint8_t result = 0;
    uint8_t type = 0;
};

// An acknowledgement with data. The application sends it as well, to set the drone's clock.
struct mavlink_plane_ack_extend_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::PLANE_ACK_EXTEND;
    uint32_t token = 0;
    uint16_t plane_id = 0;
    uint8_t cmd = 0;
    uint8_t result = 0;
    uint8_t type = 0;
    ByteField<64> extend;
};

// Name and password of the drone's own network, or of the router that it joins. It acknowledges with PLANE_ACK and
// MAV_PLANE_CMD_SET_WIFI.
struct mavlink_wifi_sets_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::WIFI_SETS;
    uint32_t token = 0;
    uint16_t plane_id = 0;
    uint8_t type = 0;
    uint8_t ack = 0;
    ByteField<20> ssid;
    ByteField<20> psk;
};

struct mavlink_app_heartbeat_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::APP_HEARTBEAT;
    uint8_t user_mode = 0;  // AppMode
};

struct mavlink_longitude_latitude_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::Longitude_Latitude;
    double longitude = 0;  // degrees
    double latitude = 0;
};

struct mavlink_console_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::CONSOLE;
    ByteField<50> text;
};

// ---- Sending files ----

// Announces a file. Its content follows on a connection of its own.
struct mavlink_file_heads_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::FILE_HEADS;
    uint32_t token = 0;
    uint32_t file_size = 0;
    std::array<float, 4> info{};   // of a show
    std::array<float, 6> array{};  // the borders of a show
    uint16_t plane_id = 0;
    uint8_t file_type = 0;
    std::array<uint8_t, 3> version{};
    ByteField<16> md5;
    ByteField<50> file_name;
};

struct mavlink_file_response_info_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::FILE_RESPONSE_INFO;
    uint32_t token = 0;
    uint32_t plane_id = 0;
    uint8_t target_info = 0;  // the answer
};

// ---- Seeing: requests to the drone and, in the same record, its answers ----

struct mavlink_qrrecognite_deal_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::QRRecognite_Deal;
    double time_duration = 0;
    float search_radius = 0;
    float qr_size = 0;
    int32_t run_rate = 0;
    int32_t qr_id = 0;
    float x_com = 0;  // where the code was found
    float y_com = 0;
    float z_com = 0;
    float yaw_com = 0;
    float yaw_r = 0;
    uint8_t mode = 0;
    int8_t qr_background_grayscale = 0;
    int8_t status = 0;  // the answer
};

struct mavlink_colorrecog_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::ColorRecog;
    uint8_t mode = 0;
    uint8_t state = 0;  // the answer, with the colour seen
    uint8_t r = 0;
    uint8_t g = 0;
    uint8_t b = 0;
};

struct mavlink_camera_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::CAMERA;
    float x = 0;  // where the marker or code was found
    float y = 0;
    float z = 0;
    float angle = 0;
    uint16_t time_duration = 0;
    uint8_t mode = 0;
    uint8_t type = 0;
    uint8_t result = 0;  // the answer
};

struct mavlink_line_walking_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::LINE_WALKING;
    uint32_t fun_id = 0;
    uint32_t dist = 0;
    uint32_t tv = 0;  // speed
    uint32_t way_color = 0;
    uint8_t result = 0;  // the answer
};

struct mavlink_color_track_target_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::COLOR_TRACK_TARGET;
    uint32_t data_w = 0;
    uint32_t data_h = 0;
    uint32_t rect_x = 0;
    uint32_t rect_y = 0;
    uint32_t rect_w = 0;
    uint32_t rect_h = 0;
    uint8_t fun_id = 0;
    ByteField<147> data;  // a sample of the image
};

struct mavlink_color_track_target_ret_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::COLOR_TRACK_TARGET_RET;
    uint64_t frame_id = 0;
    uint32_t rect_x = 0;
    uint32_t rect_y = 0;
    uint32_t rect_w = 0;
    uint32_t rect_h = 0;
};

// ---- Known to the drones, neither sent nor heard by the application ----

struct mavlink_system_time_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::SYSTEM_TIME;
    uint64_t time_unix_usec = 0;
    uint32_t time_boot_ms = 0;
};

struct mavlink_manual_control2_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::MANUAL_CONTROL2;
    int16_t x = 0;
    int16_t y = 0;
    int16_t z = 0;
    int16_t r = 0;
    uint16_t buttons = 0;
    uint8_t target = 0;
};

struct mavlink_local_position_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::LOCAL_POSITION;
    int16_t yaw = 0;
    int16_t vel_x = 0;
    int16_t vel_y = 0;
    int16_t vel_z = 0;
    int16_t x = 0;
    int16_t y = 0;
    int16_t z = 0;
};

struct mavlink_optitrack_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::OPTITRACK;
    ByteField<189> raw_data;
};

struct mavlink_autopilot_version_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::AUTOPILOT_VERSION;
    uint32_t autopilot_sw_version = 0;
    uint32_t autopilot_hw_version = 0;
    ByteField<20> product_id;
    ByteField<12> autopilot_uid;
};

struct mavlink_position_control_setpoint_t {
    static constexpr auto MsgId = MAVLINK_MSG_ID::POSITION_CONTROL_SETPOINT;
    float x = 0;
    float y = 0;
    float z = 0;
    float yaw = 0;
    uint8_t speed = 0;
    uint8_t yaw_rate = 0;
};

}  // namespace MAVLink

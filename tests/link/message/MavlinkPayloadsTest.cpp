/*
 * Pins down the byte layout of the message records by comparing them with frames written out by
 * hand. For each record, ExpectFrame builds the expected version 1 frame, compares it with what
 * MavlinkParse writes, then reads it back and writes it once more. The values within a message
 * differ from field to field and mostly lie beyond the signed range or below zero, so swapped
 * fields, wrong widths and wrong signs show up in the bytes. A last test covers byte fields whose
 * content is too long or too short.
 */
#include "link/message/MavlinkParse.h"

#include <gtest/gtest.h>

namespace {

// Checksums and payloads were computed from the drones' field tables, not by the code under test. Zeros at the end of a
// payload are left out here.
template <class Record>
void ExpectFrame(int id, int length, int checksum, const char* payload, const Record& record) {
    // Names the message in a failure, as all records share the checks below. The id must be one
    // that GetMessageInfo knows, because the result is used at once.
    SCOPED_TRACE(GetMessageInfo(id)->name);
    // The zero after the length is the frame number, which holds because a new MavlinkParse writes
    // each frame. It is appended as a char, since a zero within a string literal would end the
    // text there. FF is the system and 17 the component, 23 in decimal.
    QByteArray expected = QByteArray("\xFE").append(char(length)).append('\0').append("\xFF\x17").append(char(id));
    // fromHex skips the spaces that set the fields apart. leftJustified then adds the zeros left
    // out of the payload, but it doesn't shorten one that is too long, so a wrong length shows up
    // as a difference.
    expected.append(QByteArray::fromHex(payload).leftJustified(length, '\0'));
    // The low byte goes first: 0x8E04 becomes 04 8E.
    expected.append(char(checksum)).append(char(checksum >> 8));

    // Compared as spaced hex, so that a failure shows which byte is off.
    EXPECT_EQ(MavlinkParse().GenerateMAVLinkPacket(record, 23).toHex(' '), expected.toHex(' '));

    QByteArrayView received = expected;
    const auto message = MAVLinkMessage::TakeFrom(received);
    // TakeFrom doesn't look at the checksum, so it is verified here.
    ASSERT_TRUE(message && message->HasValidChecksum());
    EXPECT_EQ(message->MsgId(), uint32_t(id));
    // Writing the record again compares all its fields at once without a comparison operator: a
    // field that was read wrongly would change the bytes.
    EXPECT_EQ(MavlinkParse().GenerateMAVLinkPacket(message->Payload<Record>(), 23), expected);
}

}  // namespace

TEST(MavlinkPayloads, LieOnTheWireAsTheDronesExpect) {
    // Numbers go lowest byte first, so 4000000001, which is 0xEE6B2801, becomes 01 28 6b ee. It is
    // too large for a signed 32-bit field.
    ExpectFrame(2, 12, 0x8E04, "1020304050607080 01286bee",
                mavlink_system_time_t{.time_unix_usec = 0x8070605040302010u, .time_boot_ms = 4000000001u});
    // Negative numbers are in two's complement: -1000 is 0xFC18 and goes out as 18 fc. Five fields
    // of two bytes and one of a single byte make 11.
    ExpectFrame(
        69, 11, 0xDFB2, "18fc 17fc 16fc 15fc 449c cd",
        mavlink_manual_control_t{.x = -1000, .y = -1001, .z = -1002, .r = -1003, .buttons = 40004, .target = 205});
    // The payload equals that of message 69 byte for byte. The checksum still differs, because it
    // covers the id and an extra byte that belongs to the message.
    ExpectFrame(
        71, 11, 0xA76F, "18fc 17fc 16fc 15fc 449c cd",
        mavlink_manual_control2_t{.x = -1000, .y = -1001, .z = -1002, .r = -1003, .buttons = 40004, .target = 205});
    // The yaw comes first on the wire, ahead of the velocities and the position. Seven fields of
    // two bytes make 14.
    ExpectFrame(72, 14, 0x448A, "18fc 17fc 16fc 15fc 14fc 13fc 12fc",
                mavlink_local_position_t{
                    .yaw = -1000, .vel_x = -1001, .vel_y = -1002, .vel_z = -1003, .x = -1004, .y = -1005, .z = -1006});
    // The text takes 12 bytes and the other 177 of the field are zeros.
    ExpectFrame(101, 189, 0x6D40, "726177206461746120313031",
                mavlink_optitrack_t{.raw_data = QByteArray("raw data 101")});
    // The first text has 14 bytes and is filled up to 20. The second takes up its field of 12
    // entirely, so no zero marks its end.
    ExpectFrame(148, 40, 0x2C2B, "00286bee 01286bee 70726f6475637420696420313438000000000000 6175746f70696c6f74207569",
                mavlink_autopilot_version_t{.autopilot_sw_version = 4000000000u,
                                            .autopilot_hw_version = 4000000001u,
                                            .product_id = QByteArray("product id 148"),
                                            .autopilot_uid = QByteArray("autopilot ui")});
    // Floats go out as their IEEE 754 bits, lowest byte first: 0.5 is 0x3F000000. The chosen
    // values are exact in binary, so there is no rounding to allow for.
    ExpectFrame(170, 18, 0x57F5, "0000003f 0000c03f 00002040 00006040 cc cd",
                mavlink_position_control_setpoint_t{
                    .x = 0.5f, .y = 1.5f, .z = 2.5f, .yaw = 3.5f, .speed = 204, .yaw_rate = 205});
    ExpectFrame(204, 1, 0xF346, "c8", mavlink_app_heartbeat_t{.user_mode = 200});
    // One float, 13 numbers of two bytes and two single bytes make 32.
    ExpectFrame(206, 32, 0x508E, "0000003f 17fc 16fc 15fc 14fc 13fc 12fc 11fc 10fc 0ffc 0efc 0dfc 0cfc 0bfc d6 d7",
                mavlink_report_flight_data_t{.baro_alt = 0.5f,
                                             .roll = -1001,
                                             .pitch = -1002,
                                             .yaw = -1003,
                                             .accx = -1004,
                                             .accy = -1005,
                                             .accz = -1006,
                                             .vel_x = -1007,
                                             .vel_y = -1008,
                                             .vel_z = -1009,
                                             .x = -1010,
                                             .y = -1011,
                                             .z = -1012,
                                             .distance = -1013,
                                             .barrier = 214,
                                             .battery_volumn = 215});
    // The fields add up to 96: 24 bytes for the four widest numbers, 22 for the eleven of two
    // bytes, 40 for the texts of 8, 16 and 16 bytes, and 10 single bytes. The temperature is the
    // one signed field among the last ten, so -26 becomes e6.
    ExpectFrame(207, 96, 0xF16E,
                "1020304050607080 1120304050607080 5e79feff 5d79feff 14fc 13fc 12fc 11fc 489c 499c 4a9c 4b9c 4c9c 4d9c "
                "4e9c 64616e6365206e61 64616e6365206d643520323037000000 70726f64756374206964203230370000 da db dc dd "
                "de df e0 e6 e2 e3",
                mavlink_report_stats_t{.utc = 0x8070605040302010u,
                                       .flight_time = 0x8070605040302011u,
                                       .lat = -100002,
                                       .lon = -100003,
                                       .alt = -1004,
                                       .x = -1005,
                                       .y = -1006,
                                       .z = -1007,
                                       .yaw = 40008,
                                       .sensors_present = 40009,
                                       .sensors_health = 40010,
                                       .drone_id = 40011,
                                       .firmware_version = 40012,
                                       .system_version = 40013,
                                       .dance_version = 40014,
                                       .dance_name = QByteArray("dance na"),
                                       .dance_md5 = QByteArray("dance md5 207"),
                                       .product_id = QByteArray("product id 207"),
                                       .aux_token = 218,
                                       .time_token = 219,
                                       .battery_volumn = 220,
                                       .formation_status = 221,
                                       .rgb_status = 222,
                                       .acc_clibration_status = 223,
                                       .mag_clibration_status = 224,
                                       .temperature = -26,
                                       .block_status = 226,
                                       .drone_status = 227});
    // The wire order goes by the width of the fields and not by their names: param3 and param4
    // have four bytes and precede param1 and param2, which have two.
    ExpectFrame(208, 29, 0x30BC, "6079feff 5f79feff 16fc 15fc 14fc 13fc 12fc 11fc 489c 499c 4a9c d3 d4 d5",
                mavlink_formation_cmd_t{.param3 = -100000,
                                        .param4 = -100001,
                                        .param1 = -1002,
                                        .param2 = -1003,
                                        .x = -1004,
                                        .y = -1005,
                                        .z = -1006,
                                        .yaw = -1007,
                                        .start_id = 40008,
                                        .end_id = 40009,
                                        .token = 40010,
                                        .cmd = 211,
                                        .ack = 212,
                                        .type = 213});
    ExpectFrame(209, 7, 0x0C66, "409c 419c ca cb cc",
                mavlink_formation_cmd_ack_t{.id = 40000, .token = 40001, .cmd = 202, .result = 203, .type = 204});
    // The plane_id has four bytes here, but two in messages such as 214 and 228 and one in 232, so
    // a value can't be passed on between them without regard to its range.
    ExpectFrame(213, 9, 0x5CB4, "00286bee 01286bee ca",
                mavlink_file_response_info_t{.token = 4000000000u, .plane_id = 4000000001u, .target_info = 202});
    // The zeros between the two texts have to be written out, since ExpectFrame adds them at the
    // end alone. Each text has 20 bytes, which with the 8 before them makes 48.
    ExpectFrame(214, 48, 0x9E49, "00286bee 419c ca cb 7373696420323134000000000000000000000000 70736b20323134",
                mavlink_wifi_sets_t{.token = 4000000000u,
                                    .plane_id = 40001,
                                    .type = 202,
                                    .ack = 203,
                                    .ssid = QByteArray("ssid 214"),
                                    .psk = QByteArray("psk 214")});
    // Six numbers of four bytes and the fun_id take 25 bytes, which leaves 147 for the data.
    ExpectFrame(215, 172, 0x6FDE, "00286bee 01286bee 02286bee 03286bee 04286bee 05286bee ce 6461746120323135",
                mavlink_color_track_target_t{.data_w = 4000000000u,
                                             .data_h = 4000000001u,
                                             .rect_x = 4000000002u,
                                             .rect_y = 4000000003u,
                                             .rect_w = 4000000004u,
                                             .rect_h = 4000000005u,
                                             .fun_id = 206,
                                             .data = QByteArray("data 215")});
    ExpectFrame(216, 24, 0x599C, "1020304050607080 01286bee 02286bee 03286bee 04286bee",
                mavlink_color_track_target_ret_t{.frame_id = 0x8070605040302010u,
                                                 .rect_x = 4000000001u,
                                                 .rect_y = 4000000002u,
                                                 .rect_w = 4000000003u,
                                                 .rect_h = 4000000004u});
    ExpectFrame(
        219, 17, 0x090F, "00286bee 01286bee 02286bee 03286bee cc",
        mavlink_line_walking_t{
            .fun_id = 4000000000u, .dist = 4000000001u, .tv = 4000000002u, .way_color = 4000000003u, .result = 204});
    // Arrays are placed by the width of their elements. The ten floats therefore precede the two
    // bytes of plane_id, although each array is longer, and the three version bytes stay among the
    // single bytes. The md5 has 16 bytes and the file name the last 50.
    ExpectFrame(227, 120, 0xDAB5,
                "00286bee 01286bee 0000204000006040000090400000b040 00006040000090400000b0400000d0400000f04000000841 "
                "449c cd cecfd0 6d643520323237000000000000000000 66696c65206e616d6520323237",
                mavlink_file_heads_t{.token = 4000000000u,
                                     .file_size = 4000000001u,
                                     .info = {2.5f, 3.5f, 4.5f, 5.5f},
                                     .array = {3.5f, 4.5f, 5.5f, 6.5f, 7.5f, 8.5f},
                                     .plane_id = 40004,
                                     .file_type = 205,
                                     .version = {206, 207, 208},
                                     .md5 = QByteArray("md5 227"),
                                     .file_name = QByteArray("file name 227")});
    // The same layout as the frames in the parser's tests, here with a number in the type as well,
    // so that the last byte is seen on the wire.
    ExpectFrame(228, 6, 0xE6E7, "409c c9 ca cb cc",
                mavlink_plane_ack_t{.plane_id = 40000, .token = 201, .cmd = 202, .result = 203, .type = 204});
    ExpectFrame(229, 20, 0x0561, "1020304050607080 01286bee 429c 439c cc cd ce cf",
                mavlink_plane_command_t{.utc = 0x8070605040302010u,
                                        .token = 4000000001u,
                                        .data = 40002,
                                        .plane_id = 40003,
                                        .cmd = 204,
                                        .ack = 205,
                                        .type = 206,
                                        .reserve = 207});
    // Nine bytes of numbers precede the text, which has the other 64.
    ExpectFrame(230, 73, 0xF82C, "00286bee 419c ca cb cc 657874656e6420323330",
                mavlink_plane_ack_extend_t{.token = 4000000000u,
                                           .plane_id = 40001,
                                           .cmd = 202,
                                           .result = 203,
                                           .type = 204,
                                           .extend = QByteArray("extend 230")});
    // The first three numbers are signed and differ in their lowest byte alone, f8, f7 and f6. The
    // pitch is signed too and lies between unsigned bytes, where -10 becomes f6.
    ExpectFrame(231, 98, 0xE18B,
                "f8f8f9fafbfcfdfe f7f8f9fafbfcfdfe f6f8f9fafbfcfdfe 439c cc cd ce cf d0 f6 d2 d3 657874656e6420323331",
                mavlink_plane_status_t{.capacity = -72623859790382856,
                                       .remaining = -72623859790382857,
                                       .occupied = -72623859790382858,
                                       .plane_id = 40003,
                                       .rtp = 204,
                                       .dsp = 205,
                                       .qr = 206,
                                       .video = 207,
                                       .laser = 208,
                                       .pitch = -10,
                                       .line = 210,
                                       .wifi = 211,
                                       .extend = QByteArray("extend 231")});
    // Text counts as single bytes, so it isn't moved behind the numbers of one byte: both texts
    // keep their place at the front.
    ExpectFrame(232, 36, 0x2EC0, "736e2032333200000000000000000000 69702032333200000000000000000000 ca cb cc cd",
                mavlink_broadcast_plane_status_t{.sn = QByteArray("sn 232"),
                                                 .ip = QByteArray("ip 232"),
                                                 .plane_id = 202,
                                                 .wifi_mode = 203,
                                                 .bind_client = 204,
                                                 .wifi_power = 205});
    // The time_duration is a double and so comes first, whereas message 236 has a two-byte number
    // of that name. Eight bytes, nine fields of four and three single bytes make 47. The last two
    // are signed, so -12 and -13 become f4 and f3.
    ExpectFrame(
        234, 47, 0x0E70,
        "000000000000d0bf 0000c03f 00002040 5d79feff 5c79feff 0000b040 0000d040 0000f040 00000841 00001841 d2 f4 f3",
        mavlink_qrrecognite_deal_t{.time_duration = -0.25,
                                   .search_radius = 1.5f,
                                   .qr_size = 2.5f,
                                   .run_rate = -100003,
                                   .qr_id = -100004,
                                   .x_com = 5.5f,
                                   .y_com = 6.5f,
                                   .z_com = 7.5f,
                                   .yaw_com = 8.5f,
                                   .yaw_r = 9.5f,
                                   .mode = 210,
                                   .qr_background_grayscale = -12,
                                   .status = -13});
    ExpectFrame(235, 5, 0x3124, "c8 c9 ca cb cc",
                mavlink_colorrecog_t{.mode = 200, .state = 201, .r = 202, .g = 203, .b = 204});
    ExpectFrame(236, 21, 0xCA7A, "0000003f 0000c03f 00002040 00006040 449c cd ce cf",
                mavlink_camera_t{.x = 0.5f,
                                 .y = 1.5f,
                                 .z = 2.5f,
                                 .angle = 3.5f,
                                 .time_duration = 40004,
                                 .mode = 205,
                                 .type = 206,
                                 .result = 207});
    // The longitude comes before the latitude. Both are doubles, so their bytes would fit just as
    // well the other way round.
    ExpectFrame(237, 16, 0x6BE9, "000000000000d0bf 000000000000f4bf",
                mavlink_longitude_latitude_t{.longitude = -0.25, .latitude = -1.25});
    ExpectFrame(252, 50, 0xFB66, "7465787420323532", mavlink_console_t{.text = QByteArray("text 252")});
    // After the four-byte id and the severity, 50 bytes remain for the text, as many as message
    // 252 has in all.
    ExpectFrame(253, 55, 0x0CB9, "00286bee c9 7465787420323533",
                mavlink_statustext_t{.id = 4000000000u, .severity = 201, .text = QByteArray("text 253")});
}

TEST(MavlinkPayloads, CutOrFillBytesToTheLengthOfTheirField) {
    const mavlink_wifi_sets_t sets{.ssid = QByteArray("a name of more than twenty bytes"), .psk = QByteArray("short")};
    // The first 20 bytes, up to and including the space after "than". No byte is kept back for a
    // closing zero.
    EXPECT_EQ(sets.ssid.ToBytes(), "a name of more than ");
    EXPECT_EQ(sets.psk.ToBytes(), QByteArray("short").append(15, '\0'));
    // The zeros that fill up the field don't become part of the text.
    EXPECT_EQ(sets.psk.ToText(), "short");
}

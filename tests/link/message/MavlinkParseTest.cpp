/*
 * Checks the frames that MavlinkParse writes and the two ways to read them back. ReadPacket takes
 * messages from a stream that may arrive in pieces, verifies checksums and marks the stream as
 * broken when it can't go on. MAVLinkMessage::TakeFrom takes them from the front of a view and
 * leaves the checksum to its caller.
 */
#include "link/message/MavlinkParse.h"

#include <gtest/gtest.h>

namespace {

// PLANE_ACK of drone 7 to command 5 with result 1. The version 2 frames leave out the zero at the end of its payload.
const QByteArray Ack = QByteArray::fromHex("FE 06 00 FF 17 E4 0700 01 05 01 00 8212");
// Version 2 writes the id in three bytes, lowest first, so E40000 is 228.
const QByteArray AckVersion2 = QByteArray::fromHex("FD 05 00 00 09 01 01 E40000 0700 01 05 01 CDD5");
// The flag 01 after the length announces the 13 bytes behind the checksum. They hold FD and FE,
// which a reader that didn't skip the signature would take for the start of a frame.
const QByteArray SignedAck =
    QByteArray::fromHex("FD 05 01 00 09 01 01 E40000 0700 01 05 01 27AB F8F9FAFBFCFDFE000000000000");

void ExpectAck(const MAVLinkMessage& message) {
    EXPECT_EQ(message.MsgId(), 228u);
    const auto ack = message.Payload<mavlink_plane_ack_t>();
    EXPECT_EQ(ack.plane_id, 7);
    EXPECT_EQ(ack.cmd, MAV_PLANE_CMD_TAKE_PHOTO);
    EXPECT_EQ(ack.result, 1);
    // In the version 2 frames this byte is missing from the payload and must be read as 0.
    EXPECT_EQ(ack.type, 0);
}

}  // namespace

TEST(MavlinkParse, NumbersTheFramesOfAllLinksTogether) {
    MavlinkParse parse;
    const mavlink_app_heartbeat_t heartbeat{.user_mode = 1};
    EXPECT_EQ(parse.GenerateMAVLinkPacket(heartbeat, 23), QByteArray::fromHex("FE 01 00 FF 17 CC 01 F4EE"));
    // The third byte of a frame is its number. It is 1 here although the component differs,
    // because the parser counts across components.
    EXPECT_EQ(parse.GenerateMAVLinkPacket(mavlink_plane_command_t(), 40)[2], 1);
    while (parse.packetcount < 256) parse.GenerateMAVLinkPacket(heartbeat, 23);
    // The count has reached 256 by now, of which the single byte in the frame keeps 0.
    EXPECT_EQ(parse.GenerateMAVLinkPacket(heartbeat, 23)[2], 0);
}

TEST(MavlinkParse, ReadsAStreamHoweverItsBytesArrive) {
    // The longest noise that a stream bears: one more "x" breaks it.
    const QByteArray noise(213, 'x');
    QByteArray wrongByte = Ack;
    // This changes the token from 1 to 2 and leaves the old checksum in place.
    wrongByte[8] = 2;
    // Once a stream is broken, the good Ack behind the fault isn't read any more, so those cases
    // count 1. The last case is Ack with a checksum made with an extra byte of 0 instead of the
    // one that belongs to message 228.
    const struct {
        const char* name;
        QByteArray bytes;
        int acks;
        bool isBroken;
        int badCRC;
    } cases[] = {
        {"both versions", Ack + AckVersion2 + Ack, 3, false, 0},
        {"a signature that holds start bytes", SignedAck + Ack, 2, false, 0},
        {"the end has yet to come", Ack + Ack.chopped(1), 1, false, 0},
        {"bearable noise", Ack + noise + Ack, 2, false, 0},
        {"only noise so far", noise, 0, false, 0},
        {"too much noise", Ack + noise + "x" + Ack, 1, true, 0},
        {"a wrong byte", Ack + wrongByte + Ack, 1, true, 1},
        {"a checksum that knows nothing of the payload", QByteArray::fromHex("FE0600FF17E4070001050100C658"), 0, true,
         1},
    };
    for (const auto& [name, bytes, acks, isBroken, badCRC] : cases) {
        // The result must not depend on how the bytes are cut, so they come both at once and one
        // by one.
        for (const qsizetype piece : {bytes.size(), qsizetype(1)}) {
            SCOPED_TRACE(testing::Message() << name << ", " << piece << " bytes at a time");
            MavlinkParse parse;
            MavlinkStream stream;
            int read = 0;
            for (qsizetype i = 0; i < bytes.size(); i += piece) {
                stream.unread += bytes.mid(i, piece);
                // One piece can complete several messages, so the stream is read until it yields
                // none.
                while (const auto message = parse.ReadPacket(stream)) {
                    ExpectAck(*message);
                    ++read;
                }
            }
            EXPECT_EQ(read, acks);
            EXPECT_EQ(stream.isBroken, isBroken);
            EXPECT_EQ(parse.badCRC, badCRC);
        }
    }
}

TEST(MavlinkParse, TakesAnUnknownMessageAsOneWithoutCrcExtra) {
    // The checksum still covers an extra byte, which is 0 for an unknown id: it comes to 0xA534
    // and is sent as 34 A5.
    MavlinkStream stream{QByteArray::fromHex("FE 02 00 FF 17 01 2A2B 34A5")};
    const auto message = MavlinkParse().ReadPacket(stream);
    ASSERT_TRUE(message);
    EXPECT_EQ(message->MsgId(), 1u);
}

TEST(MAVLinkMessage, IsTakenFromADatagramWithoutALookAtItsChecksum) {
    QByteArray unchecked = Ack;
    // Spoils the high byte of the checksum, which ReadPacket would refuse.
    unchecked.back() = 0;
    const QByteArray datagram = unchecked + SignedAck + Ack.first(3);
    QByteArrayView rest = datagram;
    for (int i = 0; i < 2; ++i) {
        const auto message = MAVLinkMessage::TakeFrom(rest);
        ASSERT_TRUE(message);
        ExpectAck(*message);
    }
    EXPECT_FALSE(MAVLinkMessage::TakeFrom(rest));
    // An incomplete frame stays in the view untouched, while the complete ones before it were
    // removed.
    EXPECT_EQ(rest, Ack.first(3));
}

TEST(MAVLinkMessage, HasTheWholeIdOfAVersion2Frame) {
    const QByteArray frame = QByteArray::fromHex("FD 05 00 00 00 01 01 E40102 0700 01 05 01 0000");
    QByteArrayView received = frame;
    // The lowest byte alone would be 0xE4, or 228, and pass for a PLANE_ACK.
    EXPECT_EQ(MAVLinkMessage::TakeFrom(received)->MsgId(), 0x0201E4u);
}

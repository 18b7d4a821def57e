/*
 * Feeds random bytes to the two ways of reading messages and checks that neither reads too far or
 * gets stuck. Each round's bytes go to MAVLinkMessage::TakeFrom as a datagram of their own, and to
 * ReadPacket as the next piece of one long stream. What a round leaves unread in the stream stays
 * there for the next, until the stream breaks and a new one takes its place.
 */
#include "link/message/MavlinkParse.h"

#include <gtest/gtest.h>
#include <random>
#include <vector>

namespace {

// Bytes as a broken or hostile peer may send them: frames with their lengths, flags and ends tampered with, and noise.
class HostilePeer {
public:
    QByteArray Bytes() {
        QByteArray bytes;
        // The loop runs once more than Below(4) says, so there are one to four parts, about two in
        // three of them frames.
        for (int parts = Below(4); parts >= 0; --parts) bytes += Below(3) ? Frame() : Noise();
        for (int changes = Below(4); changes > 0 && !bytes.isEmpty(); --changes) bytes[Below(bytes.size())] = Byte();
        return bytes.first(Below(4) ? bytes.size() : Below(bytes.size() + 1));
    }
    // The end is excluded and must be at least 1, which is why Bytes() changes nothing in an empty
    // array and adds 1 to the size when it cuts.
    int Below(int end) { return std::uniform_int_distribution(0, end - 1)(m_Random); }

private:
    // A quarter of the bytes are 0xFD to 0xFF, so that the start bytes of both versions, 0xFD and
    // 0xFE, turn up often within noise and payloads.
    char Byte() { return static_cast<char>(Below(4) ? Below(256) : 0xFD + Below(3)); }
    QByteArray Noise() {
        QByteArray noise(Below(300), '\0');
        for (char& byte : noise) byte = Byte();
        return noise;
    }
    QByteArray Frame() {
        if (Below(2)) return m_Parse.GenerateMAVLinkPacket(mavlink_report_stats_t{.utc = m_Random()}, 1);
        const message_info& info = MAVLINK_MESSAGE_INFOS[Below(std::size(MAVLINK_MESSAGE_INFOS))];
        // The length byte is drawn apart from the noise that follows, so a frame may end early or
        // reach into the next part. The third byte is 0 or 1, where 1 announces a signature.
        const char header[] = {'\xFD', Byte(), char(Below(2)), 0, 0, 1, 1, char(info.msgid), 0, 0};
        return QByteArray(header, sizeof header) + Noise();
    }

    // The fixed seed repeats the same rounds on each run, so a failure can be reproduced.
    std::mt19937 m_Random{20260901};
    MavlinkParse m_Parse;
};

// Reads the payload as records of other messages too, whatever the id says, so the record is often
// longer or shorter than the payload. The values are dropped, since the reading itself is under
// test.
void ReadAsAnyRecord(const MAVLinkMessage& message) {
    message.Payload<mavlink_optitrack_t>();
    message.Payload<mavlink_statustext_t>().text.ToText();
    message.Payload<mavlink_broadcast_plane_status_t>().ip.ToText();
    message.Payload<mavlink_app_heartbeat_t>();
}

}  // namespace

TEST(MavlinkFuzz, NoBytesHarmTheReaders) {
    // The noise a stream bears, then the header, longest payload, checksum and signature of a
    // version 2 frame: 493 bytes. With that many a frame would be complete, so fewer must be
    // waiting.
    constexpr qsizetype LongestWait = 213 + 10 + 255 + 2 + 13;
    HostilePeer peer;
    MavlinkParse parse;
    MavlinkStream stream;
    int read = 0;
    int broken = 0;
    const auto logger = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
    constexpr int Rounds = 150'000;
    for (int round = 0; round < Rounds; ++round) {
        const QByteArray bytes = peer.Bytes();

        const std::vector<char> datagram(bytes.begin(), bytes.end());  // no spare bytes that would hide a read too far
        QByteArrayView rest = datagram;
        while (const auto message = MAVLinkMessage::TakeFrom(rest)) ReadAsAnyRecord(*message);

        stream.unread += bytes;
        while (const auto message = parse.ReadPacket(stream)) {
            ReadAsAnyRecord(*message);
            ++read;
        }
        if (stream.isBroken) {
            ++broken;
            stream = {};
        }
        ASSERT_LT(stream.unread.size(), LongestWait);
    }
    qInstallMessageHandler(logger);
    // Both outcomes must be frequent, or the rounds would prove little about the readers.
    EXPECT_GT(read, 1000);
    EXPECT_GT(broken, 1000);
}

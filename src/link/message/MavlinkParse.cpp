#include "link/message/MavlinkParse.h"

#include "link/message/FrameChecksum.h"

namespace {

constexpr char ApplicationSystemId = '\xFF';
constexpr qsizetype MaxNoise = 213;  // bytes before the start of a frame

qsizetype NoiseLength(QByteArrayView bytes) {
    const auto isStart = [](char byte) { return byte == MAVLINK_STX || byte == MAVLINK_STX_MAVLINK1; };
    return std::find_if(bytes.begin(), bytes.end(), isStart) - bytes.begin();
}

}  // namespace

QByteArray MavlinkParse::GeneratePacket(const message_info& info, const void* payload, uint8_t componentId) {
    const char header[] = {MAVLINK_STX_MAVLINK1, static_cast<char>(info.length), static_cast<char>(packetcount++),
                           ApplicationSystemId,  static_cast<char>(componentId), static_cast<char>(info.msgid)};
    QByteArray frame;
    frame.reserve(sizeof header + info.length + MAVLINK_NUM_CHECKSUM_BYTES);
    frame.append(header, sizeof header).append(static_cast<const char*>(payload), info.length);
    const uint16_t checksum = FrameChecksum(QByteArrayView(frame).sliced(1), info.crc);
    return frame.append(static_cast<char>(checksum)).append(static_cast<char>(checksum >> 8));
}

std::optional<MAVLinkMessage> MavlinkParse::ReadPacket(MavlinkStream& stream) {
    const qsizetype noise = NoiseLength(stream.unread);
    stream.isBroken = stream.isBroken || noise > MaxNoise;
    if (stream.isBroken) return {};

    QByteArrayView rest = QByteArrayView(stream.unread).sliced(noise);
    std::optional<MAVLinkMessage> message = MAVLinkMessage::TakeFrom(rest);
    if (!message) return {};
    if (!message->HasValidChecksum()) {
        if (!GetMessageInfo(message->MsgId())) qWarning("Unknown Packet %u", message->MsgId());
        ++badCRC;
        stream.isBroken = true;
        return {};
    }
    stream.unread.remove(0, stream.unread.size() - rest.size());
    return message;
}

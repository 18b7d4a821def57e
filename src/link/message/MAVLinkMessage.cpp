#include "link/message/MAVLinkMessage.h"

#include "link/message/FrameChecksum.h"

#include <QtEndian>

namespace {

int HeaderLength(char start) {
    return 1 + (start == MAVLINK_STX ? MAVLINK_CORE_HEADER_LEN : MAVLINK_CORE_HEADER_MAVLINK1_LEN);
}

int PayloadLength(QByteArrayView frame) { return static_cast<uint8_t>(frame[1]); }

// Length of the frame that `bytes` begins with; none when no frame begins there or its header is incomplete.
std::optional<int> FrameLength(QByteArrayView bytes) {
    if (!bytes.startsWith(MAVLINK_STX) && !bytes.startsWith(MAVLINK_STX_MAVLINK1)) return {};
    const int header = HeaderLength(bytes[0]);
    if (bytes.size() < header) return {};
    const bool isSigned = bytes[0] == MAVLINK_STX && bytes[2] & MAVLINK_IFLAG_SIGNED;
    return header + PayloadLength(bytes) + MAVLINK_NUM_CHECKSUM_BYTES + (isSigned ? MAVLINK_SIGNATURE_BLOCK_LEN : 0);
}

}  // namespace

std::optional<MAVLinkMessage> MAVLinkMessage::TakeFrom(QByteArrayView& bytes) {
    const std::optional<int> length = FrameLength(bytes);
    if (!length || bytes.size() < *length) return {};
    const QByteArrayView frame = bytes.first(*length);
    bytes = bytes.sliced(*length);
    return MAVLinkMessage(frame.toByteArray());
}

uint32_t MAVLinkMessage::MsgId() const {
    const auto* frame = reinterpret_cast<const uint8_t*>(m_Frame.constData());
    return m_Frame[0] == MAVLINK_STX ? frame[7] | frame[8] << 8 | frame[9] << 16 : frame[5];
}

bool MAVLinkMessage::HasValidChecksum() const {
    const message_info* info = GetMessageInfo(MsgId());
    const QByteArrayView payload = PayloadBytes();
    const QByteArrayView covered(m_Frame.constData() + 1, payload.end());
    return qFromLittleEndian<uint16_t>(payload.end()) == FrameChecksum(covered, info ? info->crc : 0);
}

QByteArrayView MAVLinkMessage::PayloadBytes() const {
    return QByteArrayView(m_Frame).sliced(HeaderLength(m_Frame[0]), PayloadLength(m_Frame));
}

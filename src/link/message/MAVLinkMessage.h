#pragma once
#include "link/message/MavlinkMessageTable.h"

#include <algorithm>
#include <cstring>
#include <optional>
#include <QByteArray>

inline namespace MAVLink {

// A frame of version 1 or 2: start byte, header, payload, checksum, and a signature if a version 2 header says so.
constexpr char MAVLINK_STX_MAVLINK1 = '\xFE';
constexpr char MAVLINK_STX = '\xFD';
constexpr int MAVLINK_CORE_HEADER_MAVLINK1_LEN = 5;
constexpr int MAVLINK_CORE_HEADER_LEN = 9;
constexpr int MAVLINK_NUM_CHECKSUM_BYTES = 2;
constexpr int MAVLINK_SIGNATURE_BLOCK_LEN = 13;
constexpr int MAVLINK_IFLAG_SIGNED = 1;

}  // namespace MAVLink

// A whole frame of a drone. Copies share its bytes, so that it travels cheaply to listeners on other threads.
class MAVLinkMessage {
public:
    // Takes the frame that `bytes` begins with off them. None, with `bytes` as they were, when no frame begins there or
    // its end is missing. The checksum may be wrong.
    static std::optional<MAVLinkMessage> TakeFrom(QByteArrayView& bytes);

    uint32_t MsgId() const;
    bool HasValidChecksum() const;

    // The payload as the record of its message. Zeros that the drone left out at the end are back in their place.
    template <class Record>
    Record Payload() const {
        Record record;
        const QByteArrayView payload = PayloadBytes();
        std::memcpy(&record, payload.data(), std::min<std::size_t>(payload.size(), GetMessageInfo<Record>().length));
        return record;
    }

private:
    explicit MAVLinkMessage(const QByteArray& frame) : m_Frame(frame) {}
    QByteArrayView PayloadBytes() const;

    QByteArray m_Frame;
};

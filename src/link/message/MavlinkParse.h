#pragma once
#include "link/message/MAVLinkMessage.h"

#include <atomic>

// What a drone's command link has delivered and nobody has read yet.
struct MavlinkStream {
    QByteArray unread;
    bool isBroken = false;  // no frame can be read from it any more
};

// Writes frames for the drones and reads theirs, on any thread. All links share one, since their frames are numbered
// together.
class MavlinkParse {
public:
    // `componentId` is the last number of the application's address on the link.
    template <class Record>
    QByteArray GenerateMAVLinkPacket(const Record& record, uint8_t componentId) {
        return GeneratePacket(GetMessageInfo<Record>(), &record, componentId);
    }

    // The next frame of the stream; none when its end has yet to arrive. Noise between two frames is skipped, but a
    // wrong checksum or too much noise breaks the stream.
    std::optional<MAVLinkMessage> ReadPacket(MavlinkStream& stream);

    std::atomic<int32_t> packetcount = 0;  // frames written
    std::atomic<int32_t> badCRC = 0;       // frames rejected for their checksum

private:
    QByteArray GeneratePacket(const message_info& info, const void* payload, uint8_t componentId);
};

#pragma once
#include <optional>
#include <QByteArray>

// A piece of a video stream as it travels.
struct RtpPacket {
    quint8 payloadType = 0;
    bool isLastOfPicture = false;
    quint16 sequence = 0;
    quint32 timestamp = 0;
    quint32 source = 0;
    QByteArray payload;
    bool isAfterGap = false;  // what was sent before it is lost

    static std::optional<RtpPacket> Read(const QByteArray& datagram);  // none for anything else
};

/*
 * Checks the header of an RTP datagram and cuts out the payload between the header's variable
 * parts and the padding.
 */
#include "piloting/video/RtpPacket.h"

#include <QtEndian>

std::optional<RtpPacket> RtpPacket::Read(const QByteArray& datagram) {
    constexpr int FixedHeader = 12;
    const auto* bytes = reinterpret_cast<const uchar*>(datagram.constData());
    const qsizetype size = datagram.size();
    if (size < FixedHeader || bytes[0] >> 6 != 2) return std::nullopt;

    qsizetype start = FixedHeader + 4 * (bytes[0] & 0x0F);  // after the contributing sources
    const bool hasExtension = bytes[0] & 0x10, hasPadding = bytes[0] & 0x20;
    if (hasExtension) {
        if (size < start + 4) return std::nullopt;
        // The extension starts with 4 bytes, the last two of which count words of 4 bytes. With
        // one contributing source and a count of 2, the payload starts at 12 + 4 + 4 + 8 = 28.
        start += 4 + 4 * qFromBigEndian<quint16>(bytes + start + 2);
    }
    // The last byte of the padding gives its length, itself included.
    const qsizetype end = size - (hasPadding ? bytes[size - 1] : 0);
    // So a packet has at least one byte of payload, which H264Depacketiser::Add reads without
    // asking.
    if (start >= end) return std::nullopt;
    return RtpPacket{.payloadType = quint8(bytes[1] & 0x7F),
                     .isLastOfPicture = (bytes[1] & 0x80) != 0,
                     .sequence = qFromBigEndian<quint16>(bytes + 2),
                     .timestamp = qFromBigEndian<quint32>(bytes + 4),
                     .source = qFromBigEndian<quint32>(bytes + 8),
                     .payload = datagram.mid(start, end - start)};
}

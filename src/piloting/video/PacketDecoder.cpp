/*
 * Takes datagrams through reading, sorting and joining, decodes the coded pictures in order and
 * converts only the last frame that comes out.
 */
#include "piloting/video/PacketDecoder.h"

std::shared_ptr<const VideoPicture> PacketDecoder::Decode(const std::vector<QByteArray>& datagrams, TimePoint now) {
    for (const QByteArray& datagram : datagrams) {
        auto packet = RtpPacket::Read(datagram);
        if (packet && packet->payloadType == m_PayloadType) m_Sorter.Add(std::move(*packet), now);
        Join(now);
    }
    Join(now);  // also what waited for a packet that doesn't come

    const AVFrame* newest = nullptr;
    for (const auto& [picture, isWhole] : std::exchange(m_Coded, {})) {
        // A whole picture ends the skip at once: with its end set to now, the next line lets this
        // picture and those after it through.
        if (isWhole) m_SkipEnd = now;
        if (now < m_SkipEnd) continue;
        if (const AVFrame* frame = m_Decoder.TryDecodeNextFrame(picture)) newest = frame;
    }
    return newest ? m_Converter.Convert(*newest) : nullptr;
}

void PacketDecoder::Join(TimePoint now) {
    while (const auto packet = m_Sorter.Next(now)) m_Depacketiser.Add(*packet);
}

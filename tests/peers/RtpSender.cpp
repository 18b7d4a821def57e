/*
 * Sends H.264 units as RTP packets through a callback. SendPicture gathers parameter sets into one
 * packet, passes small units on unchanged and has large ones cut up. The sequence number grows
 * with each packet, but the timestamp only after a picture, so that a receiver can tell which
 * packets belong together.
 */
#include "peers/RtpSender.h"

#include "peers/VideoEncoder.h"

#include <QRandomGenerator>
#include <QtEndian>

namespace {

constexpr int PayloadType = 98;
constexpr int ClockRate = 90'000;
constexpr qsizetype MostBytes = 1400;  // what fits into one packet of a Wi-Fi network
constexpr int Aggregation = 24, Fragment = 28;

template <typename Number>
QByteArray BigEndian(Number value) {
    // The type of the argument decides how many bytes are written, hence the casts where it is
    // called.
    QByteArray bytes(sizeof value, '\0');
    qToBigEndian(value, bytes.data());
    return bytes;
}

// The small units that announce a whole picture travel together.
bool IsParameterSet(const QByteArray& unit) {
    const int type = unit.front() & 0x1F;
    return type == 7 || type == 8;
}

}  // namespace

RtpSender::RtpSender(Send send)
    : m_Send(std::move(send)),
      m_Sequence(QRandomGenerator::global()->generate()),
      m_Timestamp(QRandomGenerator::global()->generate()),
      m_Source(QRandomGenerator::global()->generate()) {}

void RtpSender::SendPicture(const std::vector<QByteArray>& units) {
    QByteArray announcement;
    for (const QByteArray& unit : units) {
        // Compares addresses, not contents, so an equal unit earlier in the picture isn't taken
        // for the last.
        const bool isLast = &unit == &units.back();
        if (IsParameterSet(unit)) {
            announcement += BigEndian(quint16(unit.size())) + unit;
            continue;
        }
        if (!announcement.isEmpty()) SendPacket(char(0x60 | Aggregation) + std::exchange(announcement, {}), false);
        unit.size() <= MostBytes ? SendPacket(unit, isLast) : SendFragments(unit, isLast);
    }
    m_Timestamp += ClockRate / VideoEncoder::PicturesPerSecond;
}

void RtpSender::SendFragments(const QByteArray& unit, bool isLast) {
    const char indicator = char((unit[0] & 0xE0) | Fragment);
    // The unit's first byte isn't sent itself: its upper three bits go into the indicator, its
    // lower five into each part's header. A unit of 3000 bytes is cut at 1, 1401 and 2801, into
    // parts of 1400, 1400 and 199 bytes.
    for (qsizetype start = 1; start < unit.size(); start += MostBytes) {
        const bool isFirstPart = start == 1, isLastPart = start + MostBytes >= unit.size();
        const char header = char((isFirstPart ? 0x80 : 0) | (isLastPart ? 0x40 : 0) | (unit[0] & 0x1F));
        SendPacket(QByteArray(1, indicator) + header + unit.mid(start, MostBytes), isLast && isLastPart);
    }
}

void RtpSender::SendPacket(const QByteArray& payload, bool isLast) {
    // The header takes 12 bytes. Its second byte is 0xE2 on the packet that ends a picture and
    // 0x62 on the others.
    m_Send(BigEndian(quint8(0x80)) + BigEndian(quint8((isLast ? 0x80 : 0) | PayloadType)) + BigEndian(m_Sequence++) +
           BigEndian(m_Timestamp) + BigEndian(m_Source) + payload);
}

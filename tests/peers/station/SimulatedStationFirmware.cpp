/*
 * Rebuilds a firmware from its frames. A frame with the update command opens an update, data
 * frames append to one of its two parts, and the frame flagged as last closes it and yields the
 * result if both parts are complete. Begin must come before Add, and m_Missing follows the bytes
 * still to come.
 */
#include "peers/station/SimulatedStationFirmware.h"

#include <QtEndian>

#include <numeric>
#include <utility>

namespace {

constexpr int HeadLength = 55;

template <class Number>
Number Get(const QByteArray& frame, int offset) {
    return qFromLittleEndian<Number>(frame.constData() + offset);
}

bool HasValidSum(const QByteArray& frame) {
    // The cast keeps bytes from 0x80 on from counting as negative; the sum wraps at 16 bits.
    const auto add = [](quint16 sum, char byte) { return quint16(sum + quint8(byte)); };
    return std::accumulate(frame.begin(), frame.end() - 2, quint16(0), add) == Get<quint16>(frame, frame.size() - 2);
}

// What goes to the connected station itself is scrambled by the head of its frame.
void Unscramble(QByteArray& frame) {
    for (int i = 0; HeadLength + i < frame.size() - 2; ++i) {
        // Only the low byte of the key matters. The head itself stays as it is, so the key can be
        // read from it throughout.
        const int key = 13 * i + 31 * quint8(frame[i % HeadLength]) + 0x3C;
        frame[HeadLength + i] = char(frame[HeadLength + i] ^ key);
    }
}

}  // namespace

std::optional<SimulatedStationFirmware::Update> SimulatedStationFirmware::Take(const QByteArray& frame, bool isLast) {
    if (frame.size() < HeadLength || !HasValidSum(frame)) return {};
    if (frame.startsWith("<OTA>[UPDATA]")) Begin(frame);
    const bool isSound = frame.startsWith("<OTA>[data]") && m_Update && Add(frame);
    if (!isSound || !isLast) return {};
    // The update ends here even if incomplete, so later data needs a new command first.
    const auto update = std::exchange(m_Update, std::nullopt);
    // A part that never began isn't counted in m_Missing, hence the look at both.
    const bool isWhole = m_Missing == 0 && !update->parts[0].isEmpty() && !update->parts[1].isEmpty();
    return isWhole ? update : std::nullopt;
}

void SimulatedStationFirmware::Begin(const QByteArray& command) {
    m_Update = Update{.isForOthers = command[29] == 0, .version = command.mid(30, 2) + QByteArray(2, '\0')};
    m_Missing = 0;
}

bool SimulatedStationFirmware::Add(QByteArray frame) {
    if (!m_Update->isForOthers) Unscramble(frame);
    const auto part = size_t(frame[26]);
    const qint64 wholeLength = Get<quint32>(frame, 42), offset = Get<quint32>(frame, 47);
    const int length = Get<quint16>(frame, 51);
    if (part >= m_Update->parts.size() || frame.size() != HeadLength + length + 2) return false;
    QByteArray& image = m_Update->parts[part];
    if (offset == 0) {
        image.clear();
        m_Missing += wholeLength;
    }
    // Pieces must follow each other without gap or repetition: after 500 bytes, only offset 500 is
    // taken.
    if (offset != image.size()) return false;
    image += frame.mid(HeadLength, length);
    m_Missing -= length;
    return true;
}

/*
 * Converts between messages and the framed bytes that carry them. A table gives each message id
 * its payload length and checksum seed, and both directions depend on it: ToFrame wraps a payload
 * in header and checksum, while TakeMessages searches a byte stream for frames that match the
 * table. Numbers and texts are read and written in place, so a payload keeps the length that its
 * id demands.
 */
#include "peers/DroneMessage.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr char FrameStart = '\xFE';
constexpr int HeaderLength = 6;
constexpr int ChecksumLength = 2;

struct Format {
    DroneMessage::Id id;
    quint8 seed;  // goes into the checksum last, so that peers with another idea of the message don't understand it
    quint8 length;
};

// Every Id needs a row here, because the constructor and ToFrame use the result of FindFormat
// without a check for null.
constexpr Format Formats[] = {
    {DroneMessage::ManualControl, 243, 11},   {DroneMessage::Heartbeat, 227, 1},
    {DroneMessage::FlightData, 72, 32},       {DroneMessage::Stats, 165, 96},
    {DroneMessage::FlightCommand, 118, 29},   {DroneMessage::FlightAnswer, 158, 7},
    {DroneMessage::FileAnswer, 216, 9},       {DroneMessage::WifiSettings, 61, 48},
    {DroneMessage::TrackTarget, 135, 172},    {DroneMessage::TrackedTarget, 159, 24},
    {DroneMessage::LineWalking, 195, 17},     {DroneMessage::FileHeader, 199, 120},
    {DroneMessage::SystemAnswer, 200, 6},     {DroneMessage::SystemCommand, 46, 20},
    {DroneMessage::ExtendedAnswer, 150, 73},  {DroneMessage::Status, 87, 98},
    {DroneMessage::Beacon, 32, 36},           {DroneMessage::QrSearch, 114, 47},
    {DroneMessage::ColorRecognition, 173, 5}, {DroneMessage::Camera, 120, 21},
    {DroneMessage::GeoPosition, 230, 16},     {DroneMessage::Console, 109, 50},
    {DroneMessage::StatusText, 245, 55},
};

const Format* FindFormat(quint8 id) {
    const Format* found = std::find_if(std::begin(Formats), std::end(Formats), [id](auto& f) { return f.id == id; });
    return found == std::end(Formats) ? nullptr : found;
}

int FrameLength(const Format& format) { return HeaderLength + format.length + ChecksumLength; }

// Qt's checksum is the one of the frames with its bits inverted.
quint16 Checksum(QByteArrayView lengthToPayload, quint8 seed) {
    return ~qChecksum(lengthToPayload.toByteArray() + char(seed), Qt::ChecksumIso3309);
}

// None when no frame begins with these bytes.
const Format* FormatOf(QByteArrayView bytes) {
    // Needs at least HeaderLength bytes, which the loop in TakeMessages ensures before it asks.
    const Format* format = FindFormat(bytes[5]);
    // The length byte is compared as unsigned, since a char may be signed and 172 would then never
    // match.
    return bytes[0] == FrameStart && format && quint8(bytes[1]) == format->length ? format : nullptr;
}

bool HasRightChecksum(QByteArrayView frame, const Format& format) {
    const qsizetype end = HeaderLength + format.length;
    // The checksum leaves out the start byte: with a payload of 1 byte it covers bytes 1 to 6 and
    // the seed, and stands in bytes 7 and 8.
    return qFromLittleEndian<quint16>(frame.data() + end) == Checksum(frame.sliced(1, end - 1), format.seed);
}

}  // namespace

DroneMessage::DroneMessage(Id id) : id(id), payload(FindFormat(id)->length, '\0') {}

const char* DroneMessage::Field(int offset, int length) const {
    Q_ASSERT(offset + length <= payload.size());
    return payload.constData() + offset;
}

char* DroneMessage::Field(int offset, int length) {
    Q_ASSERT(offset + length <= payload.size());
    // Going through data() detaches a payload shared with a copy of the message, so a write
    // changes only this one.
    return payload.data() + offset;
}

QByteArray DroneMessage::GetText(int offset, int length) const {
    const QByteArray field = payload.mid(offset, length);
    // The text ends at its first zero, or at the end of the field if it fills it completely.
    return field.left(qstrnlen(field.constData(), field.size()));
}

DroneMessage& DroneMessage::SetText(int offset, int length, const QByteArray& text) {
    // Padding and cutting give exactly the field's length, so the fields behind it don't move.
    payload.replace(offset, length, text.leftJustified(length, '\0', true));
    return *this;
}

QByteArray DroneMessage::ToFrame(quint8 sequence, quint8 system) const {
    constexpr char component = 1;
    QByteArray frame;
    // The start byte is put in front only at the end, because the checksum must not include it.
    frame.append(char(payload.size())).append(char(sequence)).append(char(system)).append(component).append(char(id));
    frame.append(payload);
    const quint16 checksum = Checksum(frame, FindFormat(id)->seed);
    return FrameStart + frame + char(checksum & 0xFF) + char(checksum >> 8);
}

std::vector<DroneMessage> TakeMessages(QByteArray& received, int& lostBytes) {
    std::vector<DroneMessage> messages;
    qsizetype at = 0;
    while (received.size() - at >= HeaderLength) {
        const QByteArrayView rest = QByteArrayView(received).sliced(at);
        const Format* format = FormatOf(rest);
        // The frame may still be arriving, so its bytes stay in the buffer for the next call.
        if (format && rest.size() < FrameLength(*format)) break;
        if (format && HasRightChecksum(rest, *format)) {
            messages.emplace_back(format->id, rest.sliced(HeaderLength, format->length).toByteArray());
            at += FrameLength(*format);
        } else {
            // Only one byte is skipped, not the supposed frame, since a real one may begin inside
            // it.
            ++at;
            ++lostBytes;
        }
    }
    received.remove(0, at);
    return messages;
}

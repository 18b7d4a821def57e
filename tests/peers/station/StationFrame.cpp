/*
 * Cuts received bytes into frames and builds those that a station sends. The first byte decides
 * where a frame keeps its length and how its end is checked. TakeStationFrames tries each position
 * in turn, and Finish closes a new frame with its sum.
 */
#include "peers/station/StationFrame.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr quint8 CommandHead = 0xAA, UpgradeHead = 0x68, PositionHead = 0x54;
constexpr int RelayHead = 26, WrappingHead = 7, WrappingTail = 2;

// Only the low byte of the total is kept.
char Sum(const QByteArray& bytes) { return char(std::accumulate(bytes.begin(), bytes.end(), 0)); }

// 0 when no frame begins there.
int LengthOf(const StationFrame& rest) {
    switch (rest.Get<quint8>(0)) {
        case CommandHead:
            return rest.Get<quint8>(2);
        case UpgradeHead:
            return rest.Get<quint8>(1);
        case 0x7B:
            // This length counts the content alone, so the 9 bytes of wrapping are added.
            return rest.Get<quint16>(3) + WrappingHead + WrappingTail;
        case 0xAF:
            return rest.Get<quint16>(2);
        default:
            return 0;
    }
}

bool IsWhole(const QByteArray& frame) {
    if (frame.startsWith("{{")) return frame.endsWith("}}");
    if (quint8(frame[0]) == UpgradeHead) return frame.endsWith('\x16');
    return frame.back() == Sum(frame.chopped(1));
}

}  // namespace

// The length has to fit into one byte and includes the last one, which is kept for the sum.
StationFrame::StationFrame(quint8 id, int length) : bytes(length, '\0') {
    Set<quint8>(0, CommandHead).Set<quint8>(1, id).Set<quint8>(2, length);
}

// Overwrites the last byte, so every field must be set before.
QByteArray StationFrame::Finish() const { return bytes.chopped(1) + Sum(bytes.chopped(1)); }

StationCommand StationFrame::Command() const {
    const quint8 head = Get<quint8>(0);
    // Frames with another head are known by the head itself, as Firmware is by 0x7B.
    return StationCommand(head == CommandHead ? Get<quint8>(1) : head == UpgradeHead ? Get<quint8>(2) : head);
}

QByteArray StationFrame::Firmware() const { return bytes.sliced(WrappingHead).chopped(WrappingTail); }

std::vector<StationFrame> TakeStationFrames(const QByteArray& received) {
    std::vector<StationFrame> frames;
    for (qsizetype place = 0; place < received.size();) {
        const StationFrame rest(received.sliced(place));
        const int length = LengthOf(rest);
        // The length is checked against what is left before the frame is cut out. An incomplete
        // frame at the end is dropped, not kept for the next connection.
        const bool isFrame = length > 3 && length <= rest.bytes.size() && IsWhole(rest.bytes.first(length));
        if (!isFrame) {
            // Moves on by a single byte, to find the next frame after bytes that belong to none.
            ++place;
            continue;
        }
        const StationFrame frame(rest.bytes.first(length));
        if (frame.bytes.startsWith('\xAF')) {
            // The frame tells where its content begins and how long it is; the content may hold
            // several frames, which take its place in the order.
            const QByteArray content = frame.bytes.mid(frame.Get<quint16>(13), frame.Get<quint16>(15));
            std::ranges::copy(TakeStationFrames(content), std::back_inserter(frames));
        } else {
            frames.push_back(frame);
        }
        place += length;
    }
    return frames;
}

QByteArray PositionFrame(const std::vector<StationPlace>& places) {
    StationFrame frame;
    frame.bytes = QByteArray(128, '\0');
    frame.Set<quint8>(0, PositionHead).Set<quint8>(2, 1);
    // Nine bytes a station from here on leave room for ten: 37 + 90 = 127, and the last of the 128
    // is the sum.
    int offset = 37;
    for (const auto& [x, y, z] : places) {
        for (const double metres : {x, y, z}) {
            const auto millimetres = qint32(std::lround(metres * 1000));
            // Signed, in three bytes with the lowest first: 1.5 m is 1500, or DC 05 00, and -1 m
            // is 18 FC FF.
            frame.Set<quint16>(offset, quint16(millimetres)).Set<qint8>(offset + 2, qint8(millimetres >> 16));
            offset += 3;
        }
    }
    return frame.Finish();
}

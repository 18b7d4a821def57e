#pragma once

#include <QByteArray>
#include <QtEndian>

#include <type_traits>
#include <vector>

// What a base station is told.
enum class StationCommand : quint8 {
    SetCapacity = 0xA0,
    SetHeights = 0xA3,
    SetMode = 0xA4,
    Calibrate = 0xA5,
    SetNumber = 0xA9,
    Scan = 0xAB,
    SetBand = 0xAC,
    PrepareUpgrade = 0x09,
    Firmware = 0x7B,
};

// One frame between a base station and the application, its fields read and written at their places. It shares nothing
// with the application's own code, so that a mistake in either shows as soon as the two talk.
class StationFrame {
public:
    StationFrame() = default;
    explicit StationFrame(const QByteArray& bytes) : bytes(bytes) {}
    StationFrame(quint8 id, int length);  // an answer: a frame of zeros with its head

    template <typename Number>
    Number Get(int offset) const {
        return offset + int(sizeof(Number)) > bytes.size() ? Number()
                                                           : qFromLittleEndian<Number>(bytes.constData() + offset);
    }
    template <typename Number>
    StationFrame& Set(int offset, std::type_identity_t<Number> value) {
        qToLittleEndian<Number>(value, bytes.data() + offset);
        return *this;
    }
    QByteArray Finish() const;  // with its sum

    StationCommand Command() const;
    QByteArray Firmware() const;  // that it carries, without its wrapping

    QByteArray bytes;
};

// All that came over one connection, in order. What was sent to be passed on is unwrapped.
std::vector<StationFrame> TakeStationFrames(const QByteArray& received);

// Where the stations stand: metres from the first one, and their height.
struct StationPlace {
    double x = 0, y = 0, z = 0;
};
QByteArray PositionFrame(const std::vector<StationPlace>& places);

#pragma once

#include <QByteArray>
#include <QtEndian>

#include <type_traits>
#include <vector>

// One message between a drone and the application, its fields read and written at their places in the payload.
// It shares nothing with the application's codec, so that a mistake in either shows as soon as the two talk.
class DroneMessage {
public:
    enum Id : quint8 {
        ManualControl = 69,
        Heartbeat = 204,
        FlightData = 206,
        Stats = 207,
        FlightCommand = 208,
        FlightAnswer = 209,
        FileAnswer = 213,
        WifiSettings = 214,
        TrackTarget = 215,
        TrackedTarget = 216,
        LineWalking = 219,
        FileHeader = 227,
        SystemAnswer = 228,
        SystemCommand = 229,
        ExtendedAnswer = 230,
        Status = 231,
        Beacon = 232,
        QrSearch = 234,
        ColorRecognition = 235,
        Camera = 236,
        GeoPosition = 237,
        Console = 252,
        StatusText = 253,
    };

    // A message of zeros.
    explicit DroneMessage(Id id);
    DroneMessage(Id id, QByteArray payload) : id(id), payload(std::move(payload)) {}

    template <typename Number>
    Number Get(int offset) const {
        return qFromLittleEndian<Number>(Field(offset, sizeof(Number)));
    }
    template <typename Number>
    DroneMessage& Set(int offset, std::type_identity_t<Number> value) {
        qToLittleEndian<Number>(value, Field(offset, sizeof(Number)));
        return *this;
    }

    // A text or other bytes in a field of fixed length, filled up with zeros.
    QByteArray GetText(int offset, int length) const;
    DroneMessage& SetText(int offset, int length, const QByteArray& text);

    QByteArray ToFrame(quint8 sequence, quint8 system) const;

    Id id;
    QByteArray payload;

private:
    const char* Field(int offset, int length) const;
    char* Field(int offset, int length);
};

// Takes the messages out of the bytes that have arrived and leaves the beginning of one that is still to come.
// Counts the bytes that belong to no message.
std::vector<DroneMessage> TakeMessages(QByteArray& received, int& lostBytes);

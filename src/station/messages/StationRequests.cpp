/*
 * Builds the frames that go out to stations. Each `ToBytes` starts a `CommandFrame` with its
 * message id, appends the fields in wire order, and lets `Finish` fill in the length and add the
 * sum. The last two generators put together frames of other kinds by hand, with their own headers
 * and layouts.
 */
#include "station/messages/StationRequests.h"

#include "station/packets/PacketHandlerBase.h"

#include <QDataStream>

namespace {

// Header, message id, length, response, the fields in turn, and the sum of it all.
class CommandFrame {
public:
    // The third byte is a placeholder for the length, which `Finish` knows.
    explicit CommandFrame(quint8 function, quint8 response = 0) {
        m_Stream.setByteOrder(QDataStream::LittleEndian);
        *this << quint8(0xAA) << function << quint8(0) << response;
    }
    // The type of the argument decides how many bytes go out, hence the casts and typed constants
    // in the callers: a plain int would take four bytes.
    template <std::integral T>
    CommandFrame& operator<<(T field) {
        m_Stream << field;
        return *this;
    }
    // The length counts the sum as well: `StationCapicity` has 6 bytes before it and says 7. It
    // has to be set before the sum is taken, which covers it. Being one byte, it can tell no more
    // than 255.
    QByteArray Finish() {
        m_Bytes[2] = char(m_Bytes.size() + 1);
        return m_Bytes + char(PacketHandlerBase::GetSumCrc(m_Bytes));
    }

private:
    QByteArray m_Bytes;
    // Writes into `m_Bytes`, so it has to be declared after it.
    QDataStream m_Stream{&m_Bytes, QIODevice::WriteOnly};
};

}  // namespace

namespace StationMessage {

QByteArray StationCapicity::ToBytes() const { return (CommandFrame(0xA0) << quint8(Capacity) << quint8(0)).Finish(); }

// The capacity goes out in tens, rounded down: 40 and 45 both become 4.
QByteArray PlaneCapicity::ToBytes() const {
    return (CommandFrame(0xA1) << quint8(Capacity / 10) << quint8(0)).Finish();
}

// Has the same id as `StationCapicity` but one content byte instead of two, so its length is 6 and
// not 7.
QByteArray UpgradeRequest::ToBytes() const { return (CommandFrame(0xA0) << Capacity).Finish(); }

// Each height takes two bytes, so 8 stations make a frame of 4 + 2 + 16 + 1 = 23 bytes.
QByteArray StationHeight::ToBytes() const {
    CommandFrame frame(0xA3);
    frame << quint8(0) << quint8(Heights.size());
    for (const qint16 height : Heights) frame << height;
    return frame.Finish();
}

QByteArray StationCalibrate::ToBytes() const { return (CommandFrame(0xA5, Response) << quint8(0)).Finish(); }

QByteArray ScanDevice::ToBytes() const {
    constexpr quint8 MaxNumber = 10;  // of drones, stations and repeaters
    constexpr quint16 Start = 0, LastDrone = 199, LastStation = 8;
    constexpr quint8 MeasureDistance = 0;
    CommandFrame frame(0xAB);
    frame << ScanBand << DeviceType << Distance;
    frame << MaxNumber << Start << LastDrone;
    frame << MaxNumber << Start << LastStation;
    frame << MaxNumber << MeasureDistance << ScanFlag << quint64(0) << quint32(0);
    return frame.Finish();
}

QByteArray StationBand::ToBytes() const {
    constexpr quint16 First = 0, Last = 0xFFFF;
    constexpr quint8 AnyBand = 0xFF;
    return (CommandFrame(0xAC) << SettingMode << DeviceType << First << Last << AnyBand << AfterBand).Finish();
}

QByteArray StationOrPlaneNumber::ToBytes() const {
    return (CommandFrame(0xA9) << DeviceType << PreviousNumber << AfterNumber).Finish();
}

QByteArray GeneratorSwitchStationMode(StationMode mode) {
    const quint8 target = mode == StationMode::Positioning ? 5 : 1;
    return (CommandFrame(0xA4) << quint8(mode) << target).Finish();
}

// Here the length, 6, is a constant, and the sum covers just the function and the state: state 1
// gives 0x0A.
QByteArray GeneratorStationUpgradeState(quint8 state) {
    constexpr quint8 Function = 0x09;
    const quint8 bytes[] = {0x68, 6, Function, state, quint8(Function + state), 0x16};
    return QByteArray(reinterpret_cast<const char*>(bytes), sizeof(bytes));
}

// 127 bytes and the sum make the 128 that the 0x54 handler expects; the message id stays 0.
QByteArray GeneratorStationPostions() {
    QByteArray frame(127, '\0');
    frame[0] = 0x54;
    frame[2] = 1;
    return frame + char(PacketHandlerBase::GetSumCrc(frame));
}

}  // namespace StationMessage

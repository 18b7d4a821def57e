/*
 * Turns the content of station frames into records. Each operator reads its fields in wire order,
 * with 16-bit and 32-bit numbers in the byte order that the caller has set on the stream, and
 * sends runs of bytes, kept or skipped, through `Take`. Content that is too short shows in the
 * stream's status alone, so a caller has to check that before it uses the record. Positions stay
 * raw bytes at first; `GetVPostions` converts them to metres when asked.
 */
#include "station/messages/StationReplies.h"

#include <QStringList>
#include <stdexcept>

namespace StationMessage {

// Without the cast to quint8, a byte of 200 could print as -56 where char is signed.
QString UWBStationInfo::Version() const {
    QStringList numbers;
    for (const char number : UWBSoftwareVersion) numbers += QString::number(quint8(number));
    return numbers.join('.');
}

// `readRawData` reports a short read by its return value alone, so the status is set by hand here.
// The result has `length` bytes in either case, zeros where nothing was read. Callers that drop it
// use it to skip bytes.
static QByteArray Take(QDataStream& frame, int length) {
    QByteArray bytes(length, '\0');
    if (frame.readRawData(bytes.data(), length) < length) frame.setStatus(QDataStream::ReadPastEnd);
    return bytes;
}

// Reads 1 + 4 + 1 + 1 + 1 + 2 = 10 bytes, which has to stay equal to `InfoLength` below.
static QDataStream& operator>>(QDataStream& frame, UWBStationInfo& info) {
    frame >> info.UWBHardwareVersion;
    info.UWBSoftwareVersion = Take(frame, 4);
    frame >> info.Status >> info.Reserved >> info.MainboardHardwareVersion;
    info.MainboardSoftwareVersion = Take(frame, 2);
    return frame;
}

// The 17 bytes before the stations must be read first, because the number of entries comes from
// what is left. With 80 bytes left and a `StationMaxNumber` of 4 there are 8 entries: the first
// four are read, the others keep their defaults and so have an empty version.
QDataStream& operator>>(QDataStream& frame, UWBSystemInfos& infos) {
    constexpr int InfoLength = 10;
    frame >> infos.StationMaxNumber >> infos.PlaneMaxNumber >> infos.CurrentBand;
    Take(frame, 7);
    frame >> infos.TranHardwareVersion;
    infos.TranSoftwareVersion = Take(frame, 4);
    Take(frame, 2);
    // A longer frame has room for stations that aren't there.
    infos.StationInfos.resize(frame.device()->bytesAvailable() / InfoLength);
    // Keeps the loop from indexing behind the entries: with an error set it doesn't start.
    if (infos.StationInfos.size() < infos.StationMaxNumber) frame.setStatus(QDataStream::ReadPastEnd);
    for (int i = 0; i < infos.StationMaxNumber && frame.status() == QDataStream::Ok; ++i)
        frame >> infos.StationInfos[i];
    return frame;
}

QDataStream& operator>>(QDataStream& frame, StationCapicityResponse& reply) {
    return frame >> reply.Response >> reply.Capacity >> reply.Result >> reply.CurrentCapicity >> reply.PlaneCapicity >>
           reply.MaxStationCapicity;
}

QDataStream& operator>>(QDataStream& frame, StationHeightResponse& reply) {
    return frame >> reply.Response >> reply.StationBeginNumber >> reply.StationEndNumber >> reply.Result;
}

QDataStream& operator>>(QDataStream& frame, SwitchStationModeResponse& reply) {
    return frame >> reply.Response >> reply.Mode >> reply.Result;
}

QDataStream& operator>>(QDataStream& frame, StationCalibrateResponse& reply) {
    return frame >> reply.Response >> reply.Result >> reply.LocationID;
}

QDataStream& operator>>(QDataStream& frame, StationOrPlaneNumberResponse& reply) {
    return frame >> reply.Response >> reply.DeviceType >> reply.PreviousNumber >> reply.AfterNumber >> reply.Result;
}

QDataStream& operator>>(QDataStream& frame, ScanDeviceResponse& reply) {
    frame >> reply.Response >> reply.UUID[0] >> reply.UUID[1] >> reply.DeviceType >> reply.DeviceNumber >>
        reply.StationBand >> reply.HardwareVersion;
    reply.BootVersion = Take(frame, 2);
    reply.AppVersion = Take(frame, 2);
    frame >> reply.ScanningProgress >> reply.Distance >> reply.BatteryVolume >> reply.Flag;
    reply.VersionCode = Take(frame, 2);
    return frame;
}

QDataStream& operator>>(QDataStream& frame, StationBandResponse& reply) {
    return frame >> reply.Response >> reply.SettingMode >> reply.DeviceType >> reply.StationStartNumber >>
           reply.StationEndNumber >> reply.PreviousBand >> reply.AfterBand >> reply.Result;
}

QDataStream& operator>>(QDataStream& frame, UpgradeResponse& reply) {
    frame >> reply.DeviceType >> reply.UpgradeBootOrBootloader;
    Take(frame, 2);
    frame >> reply.UpgradeType >> reply.UpgradeResult;
    Take(frame, 9);  // the sum of this one has 16 bits, and the first of them stands here
    return frame;
}

// Reads 35 + 72 = 107 bytes: three coordinates of three bytes for each of 8 stations. What follows
// them in the content is left unread, which is no error.
QDataStream& operator>>(QDataStream& frame, UWBPositionInfoResponse& reply) {
    Take(frame, 35);  // of which one byte is a mode that only stations know
    reply.posData = Take(frame, 3 * 3 * UWBPositionInfoResponse::StationCount);
    return frame;
}

// Needs three bytes from `offset` on. The bytes 18 FC FF become 0xFFFC1800, which is -256000 as a
// signed number; divided by 256 that is -1000 millimetres, so -1 metre. The lowest byte is zero,
// so the division leaves no remainder.
float UWBPositionInfoResponse::GetCoordinate(const QByteArray& buf, int& offset) {
    const auto byte = [&](int index) { return quint32(quint8(buf.at(offset + index))); };
    const auto inUpperBits = qint32(byte(0) << 8 | byte(1) << 16 | byte(2) << 24);  // so that the sign comes along
    offset += 3;
    return float(inUpperBits / 256) / 1000;
}

// The length check keeps `GetCoordinate` within the bytes; a record that was never filled throws
// too. x and y are read in statements of their own because the order in which call arguments are
// evaluated isn't fixed, and each read moves `offset`.
std::vector<QVector3D> UWBPositionInfoResponse::GetVPostions() const {
    if (posData.size() != 3 * 3 * StationCount) throw std::runtime_error("posData error");
    std::vector<QVector3D> positions;
    for (int offset = 0; offset < posData.size();) {
        const float x = GetCoordinate(posData, offset), y = GetCoordinate(posData, offset);
        positions.emplace_back(x, y, GetCoordinate(posData, offset));
    }
    return positions;
}

}  // namespace StationMessage

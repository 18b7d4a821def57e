/*
 * Recognises the frame kinds of stations and decodes their content. Each `UnPackMsg` that takes
 * frames checks header, length and sum or end byte before it moves `offset`, so a refused frame
 * leaves the search where it was. `Info` ties a message id to a record type and its decoder; a
 * decoded record goes to `HandleMsg`, which queues it for the main thread.
 */
#include "station/packets/StationPacketHandlers.h"

#include "station/messages/StationReplies.h"

using namespace StationMessage;

namespace {

// The decoder reads `content` in place, without a copy, so the bytes must outlive the call. Little
// endian has to be set because QDataStream starts as big endian: the bytes 34 12 mean 0x1234.
// Content that is too short gives an empty `std::any`; bytes left over are ignored.
template <class Record>
MsgInfo Info(int id, int length = 0) {
    const auto decode = [](QByteArrayView content) -> std::any {
        QDataStream stream(QByteArray::fromRawData(content.data(), content.size()));
        stream.setByteOrder(QDataStream::LittleEndian);
        Record record;
        stream >> record;
        return stream.status() == QDataStream::Ok ? std::any(std::move(record)) : std::any();
    };
    return {id, length, typeid(Record), decode};
}

// Needs at least one byte; the last one is the sum of those before it.
bool HasValidSum(QByteArrayView frame) {
    return PacketHandlerBase::GetSumCrc(frame.chopped(1)) == quint8(frame.back());
}

}  // namespace

// `GetMsgType` returns pointers into this list, so it has to outlive the call and stay unchanged.
const std::vector<MsgInfo>& StationPacketHandler_0xAA::msgList() const {
    static const std::vector list{
        Info<UWBSystemInfos>(0x00),           Info<StationCapicityResponse>(0xA0),
        Info<StationHeightResponse>(0xA3),    Info<SwitchStationModeResponse>(0xA4),
        Info<StationCalibrateResponse>(0xA5), Info<StationOrPlaneNumberResponse>(0xA9),
        Info<ScanDeviceResponse>(0xAB),       Info<StationBandResponse>(0xAC),
        Info<UpgradeResponse>(0xB0),
    };
    return list;
}

bool StationPacketHandler_0xAA::UnPackMsg(QByteArrayView data, qsizetype& offset) {
    constexpr int HeadLength = 3;
    const QByteArrayView rest = data.sliced(offset);
    if (rest.size() < HeadLength || !Verify(rest)) return false;
    const int length = quint8(rest[2]);
    // The length counts head and sum, so the shortest frame has 4 bytes. One longer than `rest`
    // may still be on its way.
    if (length <= HeadLength || length > rest.size()) return false;
    const QByteArrayView frame = rest.first(length);
    if (!HasValidSum(frame)) return false;

    const int id = quint8(frame[1]);
    // Id 0 is the system state that comes about every second and would fill the log.
    if (id != 0) Log::Info(Format("0xAA:收到消息：{0}字节", length));
    const MsgInfo* info = GetMsgType(id);
    if (!info) {
        m_Log.Error("找不到messageId={0:X2}的数据", id);
        return false;
    }
    // Cuts off the three head bytes and the sum, which leaves what the record's operator reads.
    std::any message = info->Decode(frame.sliced(HeadLength).chopped(1));
    if (!message.has_value()) return false;
    HandleMsg(std::move(message));
    offset += length;
    return true;
}

// These frames carry no length, so it is fixed here at 128.
const std::vector<MsgInfo>& StationPacketHandler_0x54::msgList() const {
    static const std::vector list{Info<UWBPositionInfoResponse>(0x00, 128)};
    return list;
}

bool StationPacketHandler_0x54::UnPackMsg(QByteArrayView data, qsizetype& offset) {
    constexpr int HeadLength = 2;
    const QByteArrayView rest = data.sliced(offset);
    if (rest.size() <= HeadLength || !Verify(rest)) return false;
    const MsgInfo* info = GetMsgType(quint8(rest[1]));
    if (!info || info->MsgLen > rest.size()) return false;
    const QByteArrayView frame = rest.first(info->MsgLen);
    if (!HasValidSum(frame)) return false;

    Log::Info(Format("0x54:收到消息：{0}字节", info->MsgLen));
    // Needs no check for an empty message: 128 bytes less head and sum leave 125, and the record
    // reads 107 of them.
    HandleMsg(info->Decode(frame.sliced(HeadLength).chopped(1)));
    offset += info->MsgLen;
    return true;
}

// With an empty list, `GetPackHandler` doesn't find this handler for any type.
const std::vector<MsgInfo>& StationPacketHandler_0x68::msgList() const {
    static const std::vector<MsgInfo> list;
    return list;
}

// Takes the frame without queuing a message, so that its content isn't searched for other headers.
// For 68 06 09 01 0A 16 the length is 6, and the byte at index 5 has to be the end mark.
bool StationPacketHandler_0x68::UnPackMsg(QByteArrayView data, qsizetype& offset) {
    constexpr char End = 0x16;
    const QByteArrayView rest = data.sliced(offset);
    if (rest.size() < 2 || !Verify(rest)) return false;
    const int length = quint8(rest[1]);
    if (length < 3 || length > rest.size() || rest[length - 1] != End) return false;
    offset += length;
    return true;
}

const std::vector<MsgInfo>& StationPacketHandler_0x7B::msgList() const {
    static const std::vector<MsgInfo> list;
    return list;
}

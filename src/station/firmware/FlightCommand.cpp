#include "station/firmware/FlightCommand.h"

#include "station/packets/PacketHandlerBase.h"

#include <QDataStream>

namespace FlightCommand {

QByteArray SendDataNewFirm(quint8 mode, quint16 index, const QByteArray& data) {
    QByteArray frame("{{");
    QDataStream stream(&frame, QIODevice::Append);
    stream.setByteOrder(QDataStream::LittleEndian);
    stream << mode << quint16(data.size()) << index;
    return frame + data + "}}";
}

QByteArray SendDataByProtocol(const QByteArray& sendData, const Relay& relay) {
    constexpr int HeadLength = 26, UuidLength = 8, TailLength = 2;
    const auto payloadOffset = quint16(HeadLength + UuidLength * relay.uuids.size());
    QByteArray frame("\xAF\xAA");
    QDataStream stream(&frame, QIODevice::Append);
    stream.setByteOrder(QDataStream::LittleEndian);
    stream << quint16(payloadOffset + sendData.size() + TailLength) << quint8(0);
    stream << relay.targetChannel << relay.targetType << relay.distance << quint16(0) << quint16(0xFFFF);
    stream << quint8(relay.uuids.size()) << payloadOffset << quint16(sendData.size()) << relay.sendPoint << quint8(0);
    stream << quint8(HeadLength) << quint8(0) << quint8(UuidLength) << quint32(0);
    for (const QByteArray& uuid : relay.uuids) frame += uuid.leftJustified(UuidLength, '\0', true);
    frame += sendData + '\0';
    return frame + char(PacketHandlerBase::GetSumCrc(frame));
}

}  // namespace FlightCommand

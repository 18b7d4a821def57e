#pragma once
#include <QByteArray>
#include <vector>

// Wraps frames for devices that a station passes them on to.
namespace FlightCommand {

constexpr quint8 SEND_UWB = 0;

// A part of a firmware.
QByteArray SendDataNewFirm(quint8 mode, quint16 index, const QByteArray& data);

struct Relay {
    std::vector<QByteArray> uuids = {};  // 8 bytes each; none: everyone of the type
    quint8 targetChannel = 255, targetType = 2, distance = 255, sendPoint = 0;
};
// Any frame, for the devices that are meant.
QByteArray SendDataByProtocol(const QByteArray& sendData, const Relay& relay);

}  // namespace FlightCommand

/*
 * Turns a received message into one flat record of the command it carries. The message's id
 * decides which payload offsets are read, and the command value joins a high byte fixed here with
 * a low byte from the payload. Fields that a layout lacks keep the struct's zeros, and other
 * messages give no record.
 */
#include "peers/DroneCommand.h"

namespace {

// Code 0x17 gives 0xD017, which is TakeOff. A code without a name is kept as well, because the
// enum has a fixed underlying type.
DroneCommand FlightCode(quint8 code) { return DroneCommand(0xD000 | code); }
DroneCommand SystemCode(quint8 code) { return DroneCommand(0xE500 | code); }

}  // namespace

std::optional<HeardCommand> HeardCommand::From(const DroneMessage& message) {
    switch (message.id) {
        case DroneMessage::FlightCommand:
            // The offsets follow the payload, where the wide numbers come first and single bytes
            // last, up to byte 28 of 29. The token has 16 bits here but 32 in the other layouts.
            return HeardCommand{.command = FlightCode(message.Get<quint8>(26)),
                                .token = message.Get<quint16>(24),
                                .type = message.Get<quint8>(28),
                                .ack = message.Get<quint8>(27),
                                .param1 = message.Get<qint16>(8),
                                .param2 = message.Get<qint16>(10),
                                .param3 = message.Get<qint32>(0),
                                .param4 = message.Get<qint32>(4),
                                .x = message.Get<qint16>(12),
                                .y = message.Get<qint16>(14),
                                .z = message.Get<qint16>(16),
                                .yaw = message.Get<qint16>(18),
                                .startId = message.Get<quint16>(20),
                                .endId = message.Get<quint16>(22)};
        case DroneMessage::SystemCommand:
            return HeardCommand{.command = SystemCode(message.Get<quint8>(16)),
                                .token = message.Get<quint32>(8),
                                .type = message.Get<quint8>(18),
                                .ack = message.Get<quint8>(17),
                                .planeId = message.Get<quint16>(14),
                                .data = message.Get<quint16>(12),
                                .reserve = message.Get<quint8>(19)};
        case DroneMessage::WifiSettings:
            // No code is read from this payload: the message's id alone decides the command.
            return HeardCommand{.command = DroneCommand::SetWifi,
                                .token = message.Get<quint32>(0),
                                .type = message.Get<quint8>(6),
                                .ack = message.Get<quint8>(7),
                                .planeId = message.Get<quint16>(4)};
        case DroneMessage::ExtendedAnswer:  // the application borrows it to set the drone's clock
            // A code of 0x19 in byte 6 becomes SetTime.
            return HeardCommand{.command = SystemCode(message.Get<quint8>(6)),
                                .token = message.Get<quint32>(0),
                                .type = message.Get<quint8>(8),
                                .planeId = message.Get<quint16>(4)};
        default:
            return std::nullopt;
    }
}

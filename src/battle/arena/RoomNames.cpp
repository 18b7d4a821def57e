/*
 * Chooses the name to show: the room's own, else that of its mode, else the text for the standard
 * game.
 */
#include "battle/arena/RoomNames.h"

#include "base/localization/Text.h"
#include "battle/arena/client/ArenaRecords.h"
#include "battle/room/PlayerName.h"

QString RoomName(const RoomInfo& room) { return room.roomName.isEmpty() ? ModeName(room) : PlayerName(room.roomName); }

QString ModeName(const RoomInfo& room) {
    return room.modeName.isEmpty() ? Text("Arena.StandardGame") : PlayerName(room.modeName);
}

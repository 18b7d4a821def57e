#pragma once
#include <QString>

struct RoomInfo;

// As the screens call a room of the arena, and the game that is played there. Players may leave the room without a
// name; then it is called like its game.
QString RoomName(const RoomInfo& room);
QString ModeName(const RoomInfo& room);

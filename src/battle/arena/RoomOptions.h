#pragma once
#include "battle/arena/client/ArenaRecords.h"

class RowList;

// Rows of AddOrSubItem with the options of an arena's room. What they show goes into `room`, which has to live for as
// long as they do.
namespace RoomOptions {
void ShowNew(RowList& rows, RoomInfo& room);  // before the room is made
void Show(RowList& rows, RoomInfo& room, bool isHomeOwner);
}  // namespace RoomOptions

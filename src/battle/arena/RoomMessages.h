#pragma once
#include "battle/arena/client/RoomMessage.h"
#include "cloud/forms/GFWEventHelper.h"

// Brings a form what the server of the arena pushes. What can't be understood is logged, and changes nothing.
void ListenToRoom(GFWEventHelper& events, std::function<void(const RoomMessage& message)> receive);

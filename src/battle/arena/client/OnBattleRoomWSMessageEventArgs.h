#pragma once
#include "engine/frame/EventPool.h"

#include <QString>

// The server of the arena has pushed a frame; `RoomMessage::Read` understands it.
struct OnBattleRoomWSMessageEventArgs : EventArgs<OnBattleRoomWSMessageEventArgs> {
    QString Data;
    std::shared_ptr<const void> Waiting;  // counts it until it has been delivered
};

// The server has closed the channel, or is silent. Nothing is fired when the application closes it.
struct OnBattleRoomWSLostEventArgs : EventArgs<OnBattleRoomWSLostEventArgs> {};

#pragma once
#include "engine/data/JsonRecord.h"

// What the server of an arena pushes to its players.
enum class WS_RoomMsgID : qint32 {
    RoomInfo = 1,
    Dissolve = 2,
    PlayerInfoList = 3,
    PlayerInfo = 4,
    KickPlayer = 5,
    CountDown = 6,
    EndGame = 7,
    AttackEvent = 8,
    BehitEvent = 9,
    OutRoom = 10,
    AssistEvent = 11,
    HeartBeat = 12
};

struct RoomMessage {
    WS_RoomMsgID msgId{};
    QString text;      // of "data"; the clock "mm:ss" of a CountDown
    OrderedJson body;  // that text as JSON; null without one and for a CountDown

    // None without a number. Throws a JsonError for whatever else is wrong with a frame.
    static std::optional<RoomMessage> Read(const QString& frame);
};

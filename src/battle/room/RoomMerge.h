#pragma once
#include "battle/room/RoomAndBattleInfo.h"

#include <QHostAddress>

// Combines on the host what its players report into the one record that all of them get.
class RoomMerge {
public:
    explicit RoomMerge(RoomAndBattleInfo& room) : m_Room(room) {}

    // `player` is the address of the phone that sent it.
    void Take(const RoomAndBattleInfo& message, const QHostAddress& player, bool isFromHost);
    void RemovePlayer(const QByteArray& snCode);
    void RemovePlayer(const QHostAddress& address);
    void ResetPlayers();  // as before a battle, in camps of equal size
    void Clear();

    static bool HasFullScore(const RoomAndBattleInfo& room, const RoomGuestInfo& player);

private:
    void TakeSettings(const RoomAndBattleInfo& message);
    void TakePlayer(const RoomGuestInfo& player, const QHostAddress& sender);
    void UpdateRoomGuestInfos();
    void CreditKill(RoomGuestInfo& killed);

    RoomAndBattleInfo& m_Room;
};

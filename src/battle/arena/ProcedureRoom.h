#pragma once
#include "battle/arena/client/ArenaRecords.h"
#include "battle/arena/PlayerRecode.h"
#include "engine/frame/EventSubscriptions.h"
#include "play/ProcedureBase.h"

#include <map>

struct OnBattleRoomWSLostEventArgs;

// The arena, from its menu to the results of a battle: all of its screens lie over the scene of the menu, and get this
// state when they are opened. It keeps the room and its players for them.
class ProcedureRoom : public ProcedureBase {
public:
    static constexpr int FirstSeat = 1, LastRedSeat = 5, LastSeat = 10;

    std::optional<SceneId> Scene() const override { return SceneId::Menu; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    // For the forms; all of them happen with the next update.
    void OnBattleButtonClickEvent() { m_StartGame = true; }  // opens the battle, once
    void OnGotoMenuEvent() { m_GotoMenu = true; }            // to the main menu
    void OnReturnMenuEvent() { m_ReturnMenu = true; }        // to the battle menu
    void OnExitMenuMenu() { m_ReturnMenu = true; }

    // Opens the room screen. The players of the room before are forgotten.
    void EnterRoom(const ::RoomInfo& room, bool isOwner);

    // What the server says of a player, some fields or all. Throws a JsonError when it doesn't say of whom.
    const PlayerInfo& MergePlayer(const OrderedJson& player);
    bool IsMe(const PlayerInfo& player) const { return player.uid == uid; }

    ::RoomInfo RoomInfo;
    std::map<QString, PlayerInfo> playerInfoDict;  // by uid
    PlayerInfo MyPlayerInfo;
    QString uid;          // as it joined last; empty: not yet in this room
    int linkId = 0;       // as it joined last
    int isRoomOwner = 2;  // 1: the room was made here, 2: it was chosen from the list
    PlayerRecode playerRecode;

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    void OnServerLost(const EventSender& sender, const OnBattleRoomWSLostEventArgs& e);

    bool m_StartGame = false, m_GotoMenu = false, m_ReturnMenu = false;
    std::optional<EventSubscriptions> m_Events;
};

#include "battle/arena/ProcedureRoom.h"

#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "battle/arena/client/BattleRoomWebSocketHandle.h"
#include "battle/arena/client/OnBattleRoomWSMessageEventArgs.h"
#include "engine/data/Settings.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"

static constexpr float TipSeconds = 2.5f;
static constexpr size_t MostPlayers = 100;  // a room has ten seats; a broken server may go on for ever

void ProcedureRoom::OnEnter(StateMachine&) {
    m_StartGame = m_GotoMenu = m_ReturnMenu = false;
    m_Events.emplace(GameEntry::Event());
    m_Events->Subscribe(this, &ProcedureRoom::OnServerLost);
    UIExtension::OpenUIForm(UIFormId::RaceModeForm, this);
}

void ProcedureRoom::Update(StateMachine& stateMachine, float, float) {
    if (std::exchange(m_StartGame, false)) {
        UIExtension::OpenUIForm(UIFormId::BattleControlForm, this);
        // Not sooner: one of both has to hear what the server tells.
        if (auto* room = UIExtension::GetUIForm(UIFormId::RoomForm)) room->Close(true);
    }
    if (!m_GotoMenu && !m_ReturnMenu) return;
    GameEntry::Setting().Set(Place::MenuForm, m_GotoMenu ? UIFormId::MenuForm : UIFormId::BattleModeForm);
    m_GotoMenu ? ChangeScene(stateMachine, SceneId::Menu) : stateMachine.ChangeState<ProcedureMenu>();
}

void ProcedureRoom::OnLeave(StateMachine&, bool isShutdown) {
    m_Events.reset();
    BattleRoomWebSocketHandle::Instance().Close();  // nothing else tells the server that the player has gone
    if (isShutdown) return;
    UIExtension::CloseUIForms({UIFormId::RaceModeForm, UIFormId::RoomListForm, UIFormId::RoomForm,
                               UIFormId::BattleControlForm, UIFormId::BattleEndForm});
}

void ProcedureRoom::EnterRoom(const ::RoomInfo& room, bool isOwner) {
    RoomInfo = room;
    isRoomOwner = isOwner ? 1 : 2;
    playerInfoDict.clear();
    MyPlayerInfo = {};
    uid.clear();
    UIExtension::OpenUIForm(UIFormId::RoomForm, this);
}

const PlayerInfo& ProcedureRoom::MergePlayer(const OrderedJson& player) {
    const QString id = FromJson<PlayerInfo>(player).uid;
    if (id.isEmpty()) throw JsonError("a player without uid");
    if (!playerInfoDict.contains(id) && playerInfoDict.size() >= MostPlayers) throw JsonError("too many players");
    PlayerInfo& known = playerInfoDict[id];
    UpdateByJson(known, player);
    if (IsMe(known)) MyPlayerInfo = known;
    return known;
}

// In a battle the drone has to land first: its screen sees to that.
void ProcedureRoom::OnServerLost(const EventSender&, const OnBattleRoomWSLostEventArgs&) {
    BattleRoomWebSocketHandle::Instance().Close();
    ShowTip("Arena.ServerLost", TipSeconds);
    if (!UIExtension::IsOpenAndVisible(UIFormId::RoomForm)) return;
    UIExtension::OpenUIForm(UIFormId::RaceModeForm, this);
    UIExtension::GetUIForm(UIFormId::RoomForm)->Close(true);
}

#include "battle/arena/room/RoomForm.h"

#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "battle/arena/client/ArenaPackets.h"
#include "battle/arena/client/BattleRoomWebSocketHandle.h"
#include "battle/arena/ProcedureRoom.h"
#include "battle/arena/RoomMessages.h"
#include "battle/arena/RoomNames.h"
#include "battle/arena/RoomOptions.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/frame/Now.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "engine/ui/Toggle.h"
#include "link/device/DeviceEvents.h"
#include "link/DroneManager.h"

using namespace CommunicationMgr;

static const QString TimeIsUp = "00:00";

static auto LogFailure(const QString& text) {
    return [text](const EventSender&, const WebRequestFailureEventArgs&) { Log::Error(text); };
}

void RoomForm::OnInit(std::any userData) {
    CUGuiForm::OnInit(userData);
    uidInputPlane = Find<Widget>("uidInputPlane");
    FreeTeamToggle = Find<Toggle>("FreeTeamToggle");
    FreeTeamToggle->onValueChanged.ListenTo([this](bool isFree) { OnFreeTeamToggled(isFree); });
    for (int seat = ProcedureRoom::FirstSeat; seat <= ProcedureRoom::LastSeat; ++seat) {
        auto* row = Find<Widget>("m_TeamList" + QString::number(seat));
        m_TeamList.emplace_back(*row, [this, seat] { MoveTo(seat); });
    }
    OnClick("m_ReturnButton", [this] { ToArenaMenu(); });
    OnClick("m_SaveButton", [this] { OnSaveButtonClickEvent(); });
    OnClick("m_ReadyButton", [this] { SetReady(true); });
    OnClick("m_UnReadyButton", [this] { SetReady(false); });
    OnClick("m_StartButton", [this] { OnStartButtonClickEvent(); });
    OnClick("uidSureButton", [this] { OnUidSureButtonClickEvent(); });
}

void RoomForm::OnOpen(std::any userData) {
    CUGuiForm::OnOpen(userData);
    m_ProcedureRoom = UserDataAs<ProcedureRoom*>(userData).value_or(nullptr);
    if (!m_ProcedureRoom) return Log::Warning("ProcedureRoom is invalid when open RoomForm.");
    ListenToRoom(m_EventHelper, [this](const RoomMessage& message) { OnRoomMessage(message); });
    m_EventHelper.Subscribe<ConnectedDeviceEventArgs>(
        [this](const EventSender&, const ConnectedDeviceEventArgs& e) { OnConnectedDevice(e); });
    m_ProcedureRoom->playerInfoDict.clear();  // some may have left during the battle
    m_HasSaidReady = false;
    m_Clock = TimeIsUp;
    ShowRoom();
    ShowSeats();

    const UserDetailInfo& user = GameEntry::ExternalData().UserDetailInfo();
    const PlayerInfo& me = m_ProcedureRoom->MyPlayerInfo;  // known when a battle leads back to the room
    if (!user.uid.isEmpty()) {
        IntroduceMyself(user.uid, user.nname, user.photoFullName);
    } else if (!me.uid.isEmpty()) {
        IntroduceMyself(me.uid, me.nickname, me.photopath);
    }
    uidInputPlane->SetActive(me.uid.isEmpty());
    if (!me.uid.isEmpty()) JoinWithDrone();
}

void RoomForm::OnClose(bool isShutdown, std::any userData) {
    CUGuiForm::OnClose(isShutdown, userData);
    m_ProcedureRoom = nullptr;
}

// ---- Joining ----

void RoomForm::IntroduceMyself(const QString& uid, const QString& nickname, const QString& photopath) {
    PlayerInfo& me = m_ProcedureRoom->MyPlayerInfo;
    me = {
        .uid = uid, .nickname = nickname, .photopath = photopath, .droneHP = 1000, .droneLV = 100, .attackPower = 100};
    me.isHomeowner = m_ProcedureRoom->isRoomOwner;
}

void RoomForm::OnUidSureButtonClickEvent() {
    const QString uid = Find<InputField>("uidInputField")->Text();
    if (!m_ProcedureRoom || uid.isEmpty()) return;
    IntroduceMyself(uid, Text("Arena.Player", uid), "");
    uidInputPlane->SetActive(false);
    JoinWithDrone();
}

void RoomForm::JoinWithDrone() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    if (!plane) return AskForDrone();
    PlayerInfo& me = m_ProcedureRoom->MyPlayerInfo;
    me.sn = plane->SN();
    me.linkId = plane->PlaneID();
    SendAddPlayerRequest(me);
}

void RoomForm::AskForDrone() {
    if (GameEntry::DroneMgr().LinkedPlane()) return;
    const auto drones = GameEntry::DroneMgr().NetDeviceDict();
    const bool isOneFree =
        std::ranges::any_of(drones, [](const auto& entry) { return entry.second->BindClient() == NetDevice::Nobody; });
    if (!isOneFree) return ShowTip("Flight.NoDrones");
    Entrance::Enter(UIFormId::DeviceForm);
    ShowTip("Arena.ChooseDrone");
}

void RoomForm::OnConnectedDevice(const ConnectedDeviceEventArgs& e) {
    Log::Info("设备" + e.NetDevice->SN() + "连接成功");
    PlayerInfo& me = m_ProcedureRoom->MyPlayerInfo;
    // "Ready" was said for one drone. Nobody expects that a spare one takes off, which is linked while it is away.
    if (m_HasSaidReady && me.sn != e.NetDevice->SN()) SetReady(false);
    me.linkId = e.NetDevice->PlaneID();
    me.sn = e.NetDevice->SN();
    if (!me.uid.isEmpty()) SendAddPlayerRequest(me);
}

// The answer lists everybody in the room. It may be older than what the push channel has told meanwhile.
void RoomForm::SendAddPlayerRequest(const PlayerInfo& player) {
    if (m_ProcedureRoom->uid.isEmpty()) m_JoinTime = SteadySeconds();  // not when a drone or a player is back
    PlayerInfo me = player;
    me.roomId = m_ProcedureRoom->RoomInfo.roomId;
    BattleRoomWebSocketHandle::Instance().StartListen(HTTP::LANServerIP, HTTP::LANServerPort, me.roomId,
                                                      QString::number(me.linkId));
    m_ProcedureRoom->uid = me.uid;
    m_ProcedureRoom->linkId = me.linkId;
    const auto leave = [this] {
        ShowTip("Arena.ServerLost");
        ToArenaMenu();
    };
    const auto enter = [this](const EventSender&, const AddPlayerResponse& e) {
        if (e.playerInfos.empty()) {
            e.tips.isEmpty() ? ShowTip("Arena.RoomClosed") : GameEntry::ShowMessageMgr().ShowBlackTip(e.tips);
            return ToArenaMenu();
        }
        for (const PlayerInfo& other : e.playerInfos) {
            if (!m_ProcedureRoom->playerInfoDict.contains(other.uid)) m_ProcedureRoom->MergePlayer(ToJson(other));
        }
        ShowSeats();
    };
    m_EventHelper.SendLANWebRequset(AddPlayerRequest(me), enter, [leave](const EventSender&, const auto&) { leave(); });
}

// ---- The room ----

void RoomForm::OnRoomMessage(const RoomMessage& message) {
    switch (message.msgId) {
        case WS_RoomMsgID::RoomInfo:
            UpdateByJson(m_ProcedureRoom->RoomInfo, message.body);
            return ShowRoom();
        case WS_RoomMsgID::Dissolve:
            ShowTip("Arena.RoomClosed");
            return m_ProcedureRoom->OnReturnMenuEvent();
        case WS_RoomMsgID::PlayerInfoList:
            for (const OrderedJson& player : message.body) m_ProcedureRoom->MergePlayer(player);
            return ShowSeats();
        case WS_RoomMsgID::PlayerInfo:
            m_ProcedureRoom->MergePlayer(message.body);
            return ShowSeats();
        case WS_RoomMsgID::KickPlayer:
        case WS_RoomMsgID::OutRoom:
            return KickPlayer(FromJson<QString>(message.body));
        case WS_RoomMsgID::CountDown:
            return OnClock(message.text);
        case WS_RoomMsgID::EndGame:
            m_Clock = TimeIsUp;
            return;
        default:
            return;
    }
}

// Ticks for everybody while a battle runs, and only goes up when the next one begins. Who is ready takes off then; the
// players of one that runs already wouldn't know whom they meet.
void RoomForm::OnClock(const QString& clock) {
    constexpr double SecondsToHearBattle = 2;
    if (clock <= std::exchange(m_Clock, clock)) return;
    const bool hasJustJoined = SteadySeconds() - m_JoinTime < SecondsToHearBattle;
    IsReady() && !hasJustJoined ? StartGame() : ShowTip("21123");
}

void RoomForm::ShowRoom() {
    RoomInfo& room = m_ProcedureRoom->RoomInfo;
    Find<Label>("Txt_RoomName")->SetText(RoomName(room));
    RoomOptions::Show(*Find<RowList>("RoomStatusContent"), room, m_ProcedureRoom->isRoomOwner == 1);
    FreeTeamToggle->SetIsOn(room.freeTeam == 1);
    FreeTeamToggle->SetInteractable(true);
    Root()->Set("freeTeam", room.freeTeam == 1);
}

void RoomForm::ShowSeats() {
    for (RoomPlayerItem& seat : m_TeamList) seat.Kick();
    for (const auto& [uid, player] : m_ProcedureRoom->playerInfoDict) {
        if (player.droneId >= ProcedureRoom::FirstSeat && player.droneId <= ProcedureRoom::LastSeat) {
            m_TeamList[player.droneId - 1].SetByInfo(player, m_ProcedureRoom->IsMe(player));
        } else {
            Log::Error(Format("There is no seat {0}", player.droneId));
        }
    }
    const PlayerInfo& me = m_ProcedureRoom->MyPlayerInfo;
    const bool hasJoined = m_ProcedureRoom->playerInfoDict.contains(m_ProcedureRoom->uid);
    Root()->Set("hasJoined", hasJoined);
    Root()->Set("isOwner", hasJoined && me.isHomeowner == 1);
    Root()->Set("isReady", IsReady());
}

void RoomForm::KickPlayer(const QString& uid) {
    if (!m_ProcedureRoom->playerInfoDict.erase(uid)) return;
    Log::Info(Format("Players in the room: {0}", m_ProcedureRoom->playerInfoDict.size()));
    ShowSeats();
    if (uid == m_ProcedureRoom->uid) ShowTip("Battle.SentAway");
}

// ---- What the player does ----

void RoomForm::MoveTo(int seat) {
    const RoomInfo& room = m_ProcedureRoom->RoomInfo;
    if (room.freeTeam != 1 || m_TeamList[seat - 1].IsSeted()) return;
    m_EventHelper.SendLANWebRequset(
        EditSeatRequest(room.roomId, m_ProcedureRoom->MyPlayerInfo.sn, seat, m_ProcedureRoom->linkId),
        [](const EventSender&, const EditDroneInfoResponse&) {}, LogFailure("Could not change the seat"));
}

// The server's word for it isn't enough: a drone takes off.
bool RoomForm::IsReady() const { return m_HasSaidReady && m_ProcedureRoom->MyPlayerInfo.gameStat == 1; }

void RoomForm::SetReady(bool isReady) {
    m_HasSaidReady = isReady;
    if (isReady && m_Clock > TimeIsUp) ShowTip("21123");
    m_EventHelper.SendLANWebRequset(
        EditGameStatRequest(m_ProcedureRoom->RoomInfo.roomId, isReady ? 1 : 2, m_ProcedureRoom->linkId,
                            m_ProcedureRoom->MyPlayerInfo.sn),
        [](const EventSender&, const EditDroneInfoResponse&) {},
        LogFailure(isReady ? "[准备]连接服务器失败" : "[取消准备]连接服务器失败"));
}

void RoomForm::OnSaveButtonClickEvent() {
    m_EventHelper.SendLANWebRequset(EditGameRoomRequest(m_ProcedureRoom->RoomInfo),
                                    [](const EventSender&, const EditGameRoomResponse& e) {
                                        if (e.status == EditGameRoomResponse::Success) ShowTip("Arena.Saved");
                                    });
}

void RoomForm::OnFreeTeamToggled(bool isFree) {
    FreeTeamToggle->SetInteractable(false);
    const auto succeed = [this](const EventSender&, const AdjustFreeTeamResponse&) {
        FreeTeamToggle->SetInteractable(true);
        Log::Info("修改成功");
    };
    const auto fail = [this, isFree](const EventSender&, const WebRequestFailureEventArgs&) {
        FreeTeamToggle->SetIsOn(!isFree);
        FreeTeamToggle->SetInteractable(true);
        Log::Info("修改失败");
    };
    m_EventHelper.SendLANWebRequset(AdjustFreeTeamRequest(m_ProcedureRoom->RoomInfo.roomId, isFree ? 1 : 2), succeed,
                                    fail);
}

void RoomForm::OnStartButtonClickEvent() {
    const auto isReady = [](const auto& entry) { return entry.second.gameStat == 1; };
    if (!std::ranges::all_of(m_ProcedureRoom->playerInfoDict, isReady)) return ShowTip("Arena.AllReady");
    m_HasSaidReady = true;  // the clock may tick before the answer is there
    const RoomInfo& room = m_ProcedureRoom->RoomInfo;
    m_EventHelper.SendLANWebRequset(StartGameRequest(room.roomId, room.duration),
                                    [this](const EventSender&, const StartGameResponse&) {
                                        if (m_HasSaidReady) StartGame();  // and not taken it back since
                                    });
}

void RoomForm::StartGame() { m_ProcedureRoom->OnBattleButtonClickEvent(); }

void RoomForm::ToArenaMenu() { OpenUIForm(UIFormId::RaceModeForm, m_ProcedureRoom, true, true); }

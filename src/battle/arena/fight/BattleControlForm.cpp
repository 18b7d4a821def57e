/*
 * Runs the screen of an arena battle: it shows the video, the teams, the clock and the pilot's hit
 * points, and passes the buttons on to the drone. OnOpen resets the form and subscribes to the
 * server's messages; their handlers merge what they learn into the ProcedureRoom and draw from
 * there. The ways out meet in Leave, which has the drone land before another screen opens.
 * m_ProcedureRoom also tells whether a battle is on: it is set in OnOpen and emptied in OnClose.
 */
#include "battle/arena/fight/BattleControlForm.h"

#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "battle/arena/client/OnBattleRoomWSMessageEventArgs.h"
#include "battle/arena/ProcedureRoom.h"
#include "battle/arena/RoomMessages.h"
#include "battle/room/PlayerName.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RowList.h"
#include "link/DroneManager.h"
#include "piloting/flight/EmergencyStop.h"
#include "piloting/flight/PilotVideo.h"

#include <algorithm>

// Both are defined here because a unique_ptr can only delete a complete type, and this file
// includes PilotVideo and EmergencyStop.
BattleControlForm::BattleControlForm() = default;

BattleControlForm::~BattleControlForm() = default;

// Finds the widgets and connects the buttons, which holds for every battle to come. What belongs
// to a single battle is set in OnOpen.
void BattleControlForm::OnInit(std::any userData) {
    BattleController::OnInit(userData);
    m_Players.emplace(*Root());
    m_hpslider = Find<Picture>("m_hpslider");
    hp_text = Find<Label>("hp_text");
    auto* respawn = Find<Widget>("m_RespawnBorad");
    m_RespawnBorad.emplace(*respawn, *respawn->Find<Label>("text"), *respawn->Find<Widget>("image"));
    m_GameMsgWindow.emplace(*Find<RowList>("m_GameMsgWindow"));
    m_Video = std::make_unique<PilotVideo>(*this);
    // The mask covers the picture whenever the video reports that it doesn't play.
    m_Video->onLoaded.ListenTo([this](bool plays) { m_Video->ShowMask(!plays); });
    m_EmergencyStop = std::make_unique<EmergencyStop>(*this);
    Txt_Time = Find<Label>("m_GameTimeText");
    m_DamageImage = Find<Picture>("m_DamageImage");
    m_HitByText = Find<Label>("m_HitByText");

    OnClick("EscBtn", [this] { Leave(WayOut::MainMenu); });
    for (const char* button : {"m_LeftFireButton", "m_RightFireButton"})
        OnClick(button, [this] { OnAttackButtonClickEvent(); });
    for (const char* button : {"LookUpBtn1", "LookUpBtn2"}) OnClick(button, [this] { OnLookUpBtnClick(); });
    for (const char* button : {"LookDownBtn1", "LookDownBtn2"}) OnClick(button, [this] { OnLookDownBtnClick(); });
    OnClick("OpenVideoBtn", [this] { m_Video->Open(); });
    OnClick("CloseVideoBtn", [this] { m_Video->Close(); });
    OnClick("ArmBtn", Arm);
    OnClick("m_ORLButton", [this] { PrepareDrone(); });
    OnClick("SettingBtn", [] { Entrance::Enter(UIFormId::SettingsForm); });
    OnClick("BatteryBtn", [] {
        if (const auto plane = LinkedPlane()) ShowLog(Text("Flight.Battery", plane->BatteryVolume()));
    });
}

void BattleControlForm::OnOpen(std::any userData) {
    BattleController::OnOpen(userData);
    m_ProcedureRoom = UserDataAs<ProcedureRoom*>(userData).value_or(nullptr);
    // Without a room the form stays open but idle: nothing is subscribed, the drone isn't started,
    // and Leave closes the form at once.
    if (!m_ProcedureRoom) return Log::Warning("ProcedureRoom is invalid when open BattleControlForm.");
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Battle);
    // A value left from an earlier battle would make Leave believe that the drone is landing
    // already, and it would not start the landing.
    m_WayOut = WayOut::None;
    Root()->Set("landing", false);
    m_DamageImage->SetAlpha(0);
    m_HitByText->SetAlpha(0);
    m_RespawnBorad->Hide();
    m_GameMsgWindow->Clear();
    Txt_Time->SetText({});

    m_Players->Begin(*m_ProcedureRoom);
    const auto me = m_ProcedureRoom->playerInfoDict.find(m_ProcedureRoom->uid);
    // The hit points at the start count as the full amount: with 100, the bar begins at 100/100,
    // and a respawn gives back 100. If this player isn't in the room, both numbers keep their old
    // values.
    if (me != m_ProcedureRoom->playerInfoDict.end()) hp = m_MaxHp = me->second.droneHP;
    ShowOwnHp();
    m_ProcedureRoom->playerRecode = {};

    // Subscribed only now, since the handlers use the room without testing it and draw on the
    // cells that Begin has set up.
    ListenToRoom(m_EventHelper, [this](const RoomMessage& message) { OnRoomMessage(message); });
    m_EventHelper.Subscribe<OnBattleRoomWSLostEventArgs>(
        [this](const EventSender&, const OnBattleRoomWSLostEventArgs&) { Leave(WayOut::ArenaMenu); });

    PrepareDrone();
    m_Video->Open();
    // The answer is only logged; the battle goes on without waiting for it.
    OneKeyTakeoff([](const mavlink_formation_cmd_ack_t& ack) { Log::Info(Format("自动起飞回调{0}", ack.result)); });
}

void BattleControlForm::OnClose(bool isShutdown, std::any userData) {
    // Both tweens write to widgets of this form, so they end with it.
    m_DamageTween.Kill();
    m_HitByTween.Kill();
    m_EmergencyStop->Hide();
    // Undoes what OnOpen did to the drone, but only if it got that far. The pointer is emptied
    // first, so that an answer or event that arrives late finds no battle.
    if (std::exchange(m_ProcedureRoom, nullptr)) {
        CloseReserveLaser();
        GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);
    }
    BattleController::OnClose(isShutdown, userData);
}

void BattleControlForm::OnConnectedDevice(const EventSender&, const ConnectedDeviceEventArgs&) {
    // A drone that connects in the middle of a battle gets its video opened again.
    if (m_ProcedureRoom) m_Video->Open();
}

// Its receiver hears the light of the others.
void BattleControlForm::PrepareDrone() {
    OpenReserveLaser([](const mavlink_plane_ack_t& ack) { Log::Info(Format("打开激光接收回调{0}", ack.result)); });
}

void BattleControlForm::OnAttackButtonClickEvent() {
    Atk_SingleLaser([this](const mavlink_plane_ack_t& ack) {
        // A shot counts when the drone confirms it with the result 1, not when the button is
        // pressed. The answer may come after the form has closed, so the room is tested.
        if (ack.result == 1 && m_ProcedureRoom) ++m_ProcedureRoom->playerRecode.attckNumber;
    });
}

// ---- What the pilot sees ----

void BattleControlForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    BattleController::OnUpdate(elapseSeconds, realElapseSeconds);
    m_Players->Update(elapseSeconds);
    m_RespawnBorad->Update(elapseSeconds);
    m_GameMsgWindow->Update(elapseSeconds);
    if (const auto plane = LinkedPlane(); plane && UpdateBattery(plane->BatteryVolume()))
        Root()->Set("battery", m_BatteryState);
}

void BattleControlForm::ShowOwnHp() {
    // The lower bound of 1 avoids a division by zero while no maximum is known. 30 of 120 fills a
    // quarter of the bar; values below zero or above the maximum are clamped here, but the text
    // shows them as they are.
    m_hpslider->SetFillAmount(std::clamp(float(hp) / float(std::max(1, m_MaxHp)), 0.f, 1.f));
    hp_text->SetText(Format("HP {0}/{1}", hp, m_MaxHp));
}

// The drone only says by whom. What that costs is up to the server.
void BattleControlForm::GetHit(const QString& extend) {
    if (!m_ProcedureRoom) return;
    // The part before the first "-" is the sn of the attacker's drone: "AB12-3" gives "AB12".
    const QString attacker = extend.section('-', 0, 0);
    const auto& players = m_ProcedureRoom->playerInfoDict;
    // Players without a drone have an empty sn, so an empty attacker must not be compared, or it
    // would match one of them.
    const auto known = std::ranges::find_if(
        players, [&](const auto& entry) { return !attacker.isEmpty() && entry.second.sn == attacker; });
    // Hits from unknown drones and from the pilot's own are not shown.
    if (known == players.end() || m_ProcedureRoom->IsMe(known->second)) return;
    m_HitByText->SetText(Text("Arena.HitBy", PlayerName(known->second.nickname)));
    const auto fade = [](Tween& tween, Widget& widget, float seconds) {
        // A new hit starts the fade from full again. The old tween has to stop first, or two of
        // them would set the same alpha.
        tween.Kill();
        tween = Tween::Value(1.f, 0.f, seconds, [&widget](float alpha) { widget.SetAlpha(alpha); });
    };
    fade(m_DamageTween, *m_DamageImage, 0.7f);
    fade(m_HitByTween, *m_HitByText, 3);
}

// ---- What the server tells ----

void BattleControlForm::OnRoomMessage(const RoomMessage& message) {
    switch (message.msgId) {
        case WS_RoomMsgID::Dissolve:  // nothing will tell any more when the battle is over
            Log::Info("Dissolve");
            ShowLog(Text("Arena.RoomClosed"));
            return Leave(WayOut::ArenaMenu);
        case WS_RoomMsgID::PlayerInfoList:
            // The entries are checked one by one: a player who isn't in the room is logged and
            // skipped, and the next one is still read.
            for (const OrderedJson& player : message.body) UpdatePlayer(player);
            return;
        case WS_RoomMsgID::PlayerInfo:
            return UpdatePlayer(message.body);
        case WS_RoomMsgID::KickPlayer:
        case WS_RoomMsgID::OutRoom:
            // The body of both messages is just the uid, so being kicked and leaving are treated
            // alike.
            return OnPlayerLeft(FromJson<QString>(message.body));
        case WS_RoomMsgID::CountDown:
            return OnClock(message.text);
        case WS_RoomMsgID::EndGame:
            return Leave(WayOut::Results);
        case WS_RoomMsgID::AttackEvent:
            return OnAttack(message.body);
        case WS_RoomMsgID::BehitEvent:
            return OnHit(message.body);
        // RoomInfo, AssistEvent, HeartBeat and numbers without a name change nothing on this
        // screen.
        default:
            return;
    }
}

// Checked before anything is merged, so that no message can bring a new player into a running
// battle.
bool BattleControlForm::IsKnown(const OrderedJson& player) const {
    const auto info = FromJson<PlayerInfo>(player);
    if (m_ProcedureRoom->playerInfoDict.contains(info.uid)) return true;
    Log::Error(Format("uid = {0}|droneId = {1}:不存在", info.uid, info.droneId));
    return false;
}

void BattleControlForm::UpdatePlayer(const OrderedJson& player) {
    // The message may hold only a few fields; MergePlayer returns the full record, and that is
    // what is drawn.
    if (IsKnown(player)) ShowPlayer(m_ProcedureRoom->MergePlayer(player));
}

// The cell and the scores are updated for everyone, the large display of hit points only for the
// pilot.
void BattleControlForm::ShowPlayer(const PlayerInfo& info) {
    m_Players->Show(*m_ProcedureRoom, info);
    if (!m_ProcedureRoom->IsMe(info)) return;
    hp = info.droneHP;
    // Hit points above 0 end the wait, whether the server sent them or the callback in OnHit.
    if (hp > 0) m_RespawnBorad->Hide();
    ShowOwnHp();
}

void BattleControlForm::OnPlayerLeft(const QString& uid) {
    if (uid == m_ProcedureRoom->uid) return Leave(WayOut::Results);
    // Nothing was erased when the player is unknown or the message comes twice, so there is
    // nothing to draw.
    if (!m_ProcedureRoom->playerInfoDict.erase(uid)) return;
    // Draws the others again, which also adds up the scores without the player who left.
    for (const auto& [other, player] : m_ProcedureRoom->playerInfoDict) ShowPlayer(player);
}

void BattleControlForm::OnClock(const QString& clock) {
    constexpr int SecondsToHurry = 10;
    // A text without a colon is passed over silently; one with a colon but without numbers is
    // logged.
    if (!clock.contains(':')) return;
    bool areNumbers[2];
    const int minutes = clock.section(':', 0, 0).toInt(&areNumbers[0]);
    const int seconds = clock.section(':', 1, 1).toInt(&areNumbers[1]);
    if (!areNumbers[0] || !areNumbers[1]) return Log::Error("No time: " + clock);
    Txt_Time->SetText(Format("{0:D2}:{1:D2}", minutes, seconds));
    // "00:10" is urgent, "00:11" and "01:05" are not.
    Txt_Time->Set("urgent", minutes <= 0 && seconds <= SecondsToHurry);
    // The clock alone can end the battle. If EndGame follows, Leave ignores it, as the landing has
    // begun.
    if (minutes <= 0 && seconds <= 0) Leave(WayOut::Results);
}

void BattleControlForm::OnAttack(const OrderedJson& player) {
    UpdatePlayer(player);
    // Read from the message and not from the merged player: that record may still hold an earlier
    // kill, which would be announced again.
    const auto attack = FromJson<PlayerInfo>(player);
    if (attack.killNum > 0) {
        const ProcedureRoom& room = *m_ProcedureRoom;
        // Both names are looked up by seat: droneId is the attacker's, attackDroneIds that of the
        // player who was hit.
        ShowGameMessages(Text("Arena.ShotDown", ArenaPlayers::NameOnSeat(room, attack.droneId),
                              ArenaPlayers::NameOnSeat(room, attack.attackDroneIds)));
    }
    if (attack.killStreak <= 0) return;
    constexpr int LongestNamed = 5;
    // Streaks up to 5 have a word of their own, "Arena.Streak3" for 3; longer ones are announced
    // with an empty one.
    const QString streak = attack.killStreak <= LongestNamed ? Text(Format("Arena.Streak{0}", attack.killStreak)) : "";
    ShowGameMessages(Text("Arena.Streak", PlayerName(attack.nickname), streak));
}

void BattleControlForm::OnHit(const OrderedJson& player) {
    if (!IsKnown(player)) return;
    const PlayerInfo& info = m_ProcedureRoom->MergePlayer(player);
    ShowPlayer(info);
    // A hit that leaves some hit points ends here; the rest is for a player who was knocked out.
    if (info.droneHP > 0) return;
    m_Players->OnDied(info);
    if (!m_ProcedureRoom->IsMe(info)) return;
    // When the wait is over, a message with just the uid and the full hit points is made up here.
    // It takes the same path as one from the server: it is merged and drawn, and ShowPlayer hides
    // the board.
    m_RespawnBorad->StartRespawn([this] {
        UpdatePlayer({{"uid", m_ProcedureRoom->uid.toStdString()}, {"droneHP", m_MaxHp}});
    });
}

// ---- The way out ----

// The pilot may still choose another way while the drone lands.
void BattleControlForm::Leave(WayOut way) {
    if (!m_ProcedureRoom) return Close();
    const bool isLeaving = m_WayOut != WayOut::None;
    // Once a way is chosen, only the main menu can replace it. After EndGame, a lost connection
    // doesn't take the results away, but EscBtn still leads to the main menu.
    if (isLeaving && way != WayOut::MainMenu) return;
    m_WayOut = way;
    // The landing starts once; a later choice only changes m_WayOut.
    if (!isLeaving) Start(LandAndLeave());
}

Routine BattleControlForm::LandAndLeave() {
    Root()->Set("landing", true);
    co_await LandTheDrone();
    // Read only after the landing, so that a choice made in the meantime counts.
    switch (m_WayOut) {
        case WayOut::MainMenu:
            // This only sets a flag that the procedure acts on with its next update, while the
            // other ways open their screen right here.
            co_return m_ProcedureRoom->OnGotoMenuEvent();
        case WayOut::ArenaMenu:
            co_return OpenUIForm(UIFormId::RaceModeForm, m_ProcedureRoom, true);
        default:
            OpenUIForm(UIFormId::BattleEndForm, m_ProcedureRoom, true);
    }
}

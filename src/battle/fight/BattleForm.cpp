#include "battle/fight/BattleForm.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/sound/SoundExtension.h"
#include "base/tips/ShowTip.h"
#include "battle/fight/BattleTeams.h"
#include "battle/lobby/ProcedureBattle.h"
#include "battle/room/RoomManager.h"
#include "battle/room/WebSocketCloseEventArgs.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "piloting/flight/HitPoints.h"
#include "piloting/motions/SpecialMotionsPanel.h"

#include <algorithm>
#include <cmath>

static constexpr double SecondsBetweenHits = 2;
static constexpr uint SecondsToHurry = 30;
static constexpr double SecondsForLastKill = 1;

BattleForm::BattleForm() : m_RoomEvents(GameEntry::Event()) {}
BattleForm::~BattleForm() = default;

// ---- Life ----

void BattleForm::OnInit(std::any userData) {
    PilotForm::OnInit(userData);
    m_GameTimeText = Find<Label>("m_GameTimeText");
    m_KillNumberText = Find<Label>("m_KillNumberText");
    m_DeathNumberText = Find<Label>("m_DeathNumberText");
    // While the pilots land after the end, nobody can win any more.
    const auto counts = [this](const QString& attacker) { return m_WayOut == WayOut::None && IsEnemy(attacker); };
    m_HitPoints = std::make_unique<HitPoints>(*this, SecondsBetweenHits, counts);
    m_HitPoints->onHit.ListenTo([this](const QString& attacker) {
        UpdatePilotLight();
        ReportHit(attacker);
    });
    m_Teams = std::make_unique<BattleTeams>(*this);
    m_SpecialMotionsPanel = std::make_unique<SpecialMotionsPanel>(*this);
    m_SpecialMotionsPanel->QuitSpecialMotionsEvent.ListenTo([this](MavlinkCommandType) { ShowControls(true); });
}

void BattleForm::OnOpen(std::any userData) {
    m_WayOut = WayOut::None;
    PilotForm::OnOpen(userData);
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Battle);
    const bool isInBattle = UserDataAs<ProcedureBattle*>(userData).has_value();
    if (!isInBattle) return Log::Error("ProcedureBattle is invalid when open BattleForm.");
    BeginBattle();
}

void BattleForm::InitPilotForm() {
    PilotForm::InitPilotForm();
    LinkedManager().OpenOrCloseReserveLaser(true);
    GameEntry::Setting().Set(Choice::DroneLaser, true);  // a drone that is linked again learns it from there
    m_SpecialMotionsPanel->SetActive(false);
    ShowControls(true);
}

void BattleForm::BeginBattle() {
    RoomManager& room = GameEntry::Room();
    m_RoomEvents.Subscribe(this, &BattleForm::OnRoomClosed);
    room.CurrentRoomStatus = RoomManager::RoomStatus::Battle;

    const auto plane = LinkedPlane();
    m_SNCode = (plane ? plane->SN() : LastLinkedPlaneSN()).toUtf8();
    m_HitTime = -SecondsBetweenHits;
    m_Result = room.RoomAndBattleInfo();
    UpdateOwnNumbers();
    m_Teams->Begin(room.RoomAndBattleInfo(), m_SNCode, [this] { RespawnCallback(); });
    m_GameTimeText->SetText(Format("{0:D2}:00", room.RoomAndBattleInfo().GameTime));
    m_GameTimeText->Set("urgent", false);

    if (room.RoomOwner() && room.RoomAndBattleInfo().BattleGameStatus != BattleStatus::Battling) {
        RoomAndBattleInfo started = room.RoomAndBattleInfo();
        started.BattleGameStatus = BattleStatus::Battling;
        started.RoomGuestInfos.clear();  // they would be old when they arrive
        room.WebSocketClientSendDataToServer(started);
    }
    room.CreateOrResetBattleGameDateTime(true);
    room.WebSocketClientReceiveDataCallback.ListenTo([this](const RoomAndBattleInfo& record) { OnRoomRecord(record); });
}

void BattleForm::OnClose(bool isShutdown, std::any userData) {
    PilotForm::OnClose(isShutdown, userData);
    m_RoomEvents.Clear();
    GameEntry::Room().WebSocketClientReceiveDataCallback.RemoveAllListeners();
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Other);
    m_SpecialMotionsPanel->SetActive(false);
    m_Teams->End();
    m_LandTip.Kill();
    m_SNCode.clear();
    if (isShutdown) return;
    UIExtension::CloseUIForms({UIFormId::StatusForm, UIFormId::ConnectForm, UIFormId::SettingsForm});
}

void BattleForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    PilotForm::OnUpdate(elapseSeconds, realElapseSeconds);
    UpdateHitNotice();
    LeaveWhenLanded();
}

// ---- Shots and hits ----

void BattleForm::OnFireButtonClickEvent() {
    if (m_HitPoints->Value() <= 0) return;
    SoundExtension::PlaySound(10002);
    LinkedManager().SingleLaser();
}

bool BattleForm::IsEnemy(const QString& attacker) const {
    RoomManager& room = GameEntry::Room();
    const RoomGuestInfo* own = room.FindGuest(m_SNCode);
    const RoomGuestInfo* enemy = room.FindGuest(attacker.toUtf8());
    return own && enemy && own->Camp != enemy->Camp;
}

void BattleForm::ReportHit(const QString& attacker) {
    RoomManager& room = GameEntry::Room();
    const RoomGuestInfo* own = room.FindGuest(m_SNCode);
    const RoomGuestInfo* enemy = room.FindGuest(attacker.toUtf8());
    if (!own || !enemy) return;
    RoomGuestInfo player = *own;
    player.HpVolume = quint8(m_HitPoints->Value() / 3);
    player.AttackerSNCode = attacker.toUtf8();
    player.Combos = 0;
    if (player.HpVolume == 0) {
        if (!room.FullScoreForKillNumber(player)) ++player.DeathNumber;
        player.RespawnStatus = RoomGuestInfo::Killed;
        Log::Info(Format("Knocked out by the drone {0}, {1} times in all", attacker, player.DeathNumber));
    }
    SendToRoom(player);
    m_HitTime = SteadySeconds();
    Find<Label>("m_HitByText")->SetText(Text("Battle.HitBy", m_Teams->NameOf(*enemy)));
}

void BattleForm::RespawnCallback() {
    m_HitPoints->ComeBack();
    RoomGuestInfo* own = GameEntry::Room().FindGuest(m_SNCode);
    if (!own) return;
    own->AttackerSNCode = {};
    own->RespawnStatus = RoomGuestInfo::Alive;
    own->HpVolume = 100;
    Log::Info("Back in the battle");
    SendToRoom(*own);
}

void BattleForm::SendToRoom(const RoomGuestInfo& player) const {
    RoomAndBattleInfo message = GameEntry::Room().RoomAndBattleInfo();
    message.RoomGuestInfos = {player};
    GameEntry::Room().WebSocketClientSendDataToServer(message);
}

// ---- What the room tells ----

// After a halt of this device many come at once, the last ones maybe from a host that is back in the room already.
void BattleForm::OnRoomRecord(const RoomAndBattleInfo& room) {
    if (MayResultChange() && room.BattleGameStatus != BattleStatus::Preparing) {
        m_Result = room;
        m_Teams->Show(room);
        UpdateOwnNumbers();
    }
    if (m_WayOut == WayOut::None) UpdateTime(room);
}

void BattleForm::UpdateTime(const RoomAndBattleInfo& room) {
    const uint duration = room.GameTime * 60u;
    const std::optional<quint32> elapsed = RoomManager::BytesToInt32(room.CurrentGameTime);
    if (elapsed) {
        const uint left = duration - std::min(duration, *elapsed);
        m_GameTimeText->SetText(Format("{0:D2}:{1:D2}", left / 60, left % 60));
        m_GameTimeText->Set("urgent", left <= SecondsToHurry);
    }
    const bool isTimeUp = elapsed && *elapsed >= duration;
    if (!isTimeUp && !m_Teams->HasReached(room.GameScore) && room.IsFighting()) return;
    m_WayOut = WayOut::Results;
    m_EndTime = SteadySeconds();
}

// A last kill may be on its way. Later some leave, and the host's return to the room sets all numbers to zero.
bool BattleForm::MayResultChange() const {
    return m_WayOut == WayOut::None || SteadySeconds() - m_EndTime < SecondsForLastKill;
}

// ---- What the pilot reads ----

void BattleForm::UpdateOwnNumbers() {
    const RoomGuestInfo* own = m_Result.FindGuest(m_SNCode);
    m_KillNumberText->SetText(QString::number(own ? own->KillNumber : 0));
    m_DeathNumberText->SetText(QString::number(own ? own->DeathNumber : 0));
}

// Who it was stays in sight for a moment, or as long as the pilot is out.
void BattleForm::UpdateHitNotice() {
    const bool isOut = m_HitPoints->Value() <= 0;
    const double sinceHit = SteadySeconds() - m_HitTime;
    Find<Widget>("m_HitNotice")->SetActive(isOut || sinceHit < SecondsBetweenHits);
    auto* respawn = Find<Label>("m_SecondsToRespawnText");
    respawn->SetActive(isOut);
    const float seconds = m_Teams->SecondsToRespawn();
    if (isOut && seconds > 0) respawn->SetText(Text("Battle.BackIn", int(std::ceil(seconds))));
}

// ---- The way out ----

void BattleForm::OnRoomClosed(const EventSender&, const WebSocketCloseEventArgs& e) {
    Log::Info(Format("The connection to the room closed in mid-battle: {0}", e.CloseStatusCode));
    if (m_WayOut != WayOut::None) return;
    m_WayOut = WayOut::Menu;
    TellToLand();
}

void BattleForm::LeaveWhenLanded() {
    if (m_WayOut == WayOut::None) return;
    if (m_Flying) {
        const auto plane = LinkedPlane();
        const bool isLanding = !plane || !plane->NetDevice()->StaysUp();
        const bool isAsked = UIExtension::HasUIForm(UIFormId::DialogForm);  // whether it shall land
        if (!isLanding && !isAsked) TellToLand();
        return;
    }
    if (MayResultChange()) return;
    GameEntry::DroneMgr().LandOnceBack();  // it may be lost, and has no sticks from here on
    if (m_WayOut == WayOut::Menu) return OnReturnButtonClickEvent();
    Close();  // first: both listen to the room
    UIExtension::OpenUIForm(UIFormId::CompleteForm, m_Result);
}

void BattleForm::TellToLand() {
    constexpr float SecondsToRead = 2.5f;
    if (m_LandTip.IsActive()) return;
    ShowTip(m_WayOut == WayOut::Results ? "90033" : "90034", SecondsToRead);
    m_LandTip = Tween::Delay(SecondsToRead);
}

void BattleForm::OnReturnButtonClickEvent() {
    if (auto* battle = dynamic_cast<ProcedureBattle*>(GameEntry::Procedure().CurrentState())) {
        battle->GotoMenu(UIFormId::BattleModeForm);
        m_RoomEvents.Clear();  // it is left on purpose
        GameEntry::Room().Shutdown(RoomManager::BattleLeft);
    } else {
        Log::Error("A battle was open in another state.");
    }
    Close();
}

// ---- Calibration ----

void BattleForm::CalibrateCallback() {
    ShowControls(false);
    m_SpecialMotionsPanel->RefreshMavlinkCommand(MavlinkCommandType::Calibration);
}

void BattleForm::ShowControls(bool show) const {
    for (const char* control : {"m_ReturnButton", "m_VerticalLayoutBgRect", "m_TopPanelRectTransform"})
        Find<Widget>(control)->SetActive(show);
}

#include "battle/results/CompleteForm.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "battle/lobby/ProcedureBattle.h"
#include "battle/room/RoomManager.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"

#include <algorithm>
#include <numeric>

static const QColor RedNameColor = QColor::fromRgbF(1, 0.4117f, 0.3333f);
static const QColor BlueNameColor = QColor::fromRgbF(0.2549f, 0.7647f, 1);
static const QColor OwnNameColor = QColor::fromRgbF(0.9608f, 0.7176f, 0.1922f);
static const QColor GrayBackground = "#22304a", OwnRedBackground = "#5c0f1b", OwnBlueBackground = "#0b2c5c";

void CompleteForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    for (Widget* row : Root()->FindAll<Widget>("m_CampRedResultItems")) m_Red.rows.emplace_back(*row);
    for (Widget* row : Root()->FindAll<Widget>("m_CampBlueResultItems")) m_Blue.rows.emplace_back(*row);
    OnClick("m_ReturnMenuButton", [this] { OnReturnMenuButtonClickEvent(); });
    OnClick("m_ReturnRoomButton", [this] { OnReturnRoomButtonClickEvent(); });
}

void CompleteForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    RoomManager& room = GameEntry::Room();
    const auto drone = GameEntry::DroneMgr().LinkedPlane();  // its battery may be empty by now
    m_SNCode = (drone ? drone->SN() : GameEntry::DroneMgr().DisconnectedPlaneSN()).toUtf8();
    const auto* end = std::any_cast<RoomAndBattleInfo>(&userData);
    ShowResults(end ? *end : room.RoomAndBattleInfo());
    room.CreateOrResetBattleGameDateTime(false);
    room.CurrentRoomStatus = RoomManager::RoomStatus::Battle;
    if (room.RoomOwner()) EndBattle();
    m_CurGuestInfoIE = Start(ReportComplete());
}

void CompleteForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_CurGuestInfoIE.Stop();
    m_CurReturnRoomIE.Stop();
}

// ---- Results ----

int CompleteForm::Camp::Score() const {
    return std::accumulate(players.begin(), players.end(), 0,
                           [](int sum, const RoomGuestInfo* player) { return sum + player->GuestScore; });
}

void CompleteForm::Camp::MarkBest(CampResultItem::Mvp mvp) {
    const auto best = std::ranges::max_element(players, {}, &RoomGuestInfo::GuestScore);  // the first of equal ones
    const auto place = size_t(best - players.begin());
    if (place < rows.size() && place < players.size() && (*best)->GuestScore > 0) rows[place].UpdateMvpImage(mvp);
}

void CompleteForm::ShowResults(const RoomAndBattleInfo& room) {
    using enum CampResultItem::Mvp;
    m_Red.players.clear();
    m_Blue.players.clear();
    for (const RoomGuestInfo& player : room.RoomGuestInfos) {
        (player.Camp == RoomGuestInfo::RedCamp ? m_Red : m_Blue).players.push_back(&player);
    }
    const RoomGuestInfo* own = room.FindGuest(m_SNCode);
    ShowCamp(m_Red, own, true);
    ShowCamp(m_Blue, own, false);

    const int red = m_Red.Score(), blue = m_Blue.Score();
    m_Red.MarkBest(red > blue ? Victory : Defeat);
    m_Blue.MarkBest(blue > red ? Victory : Defeat);
    const int winner = red > blue ? RoomGuestInfo::RedCamp : RoomGuestInfo::BlueCamp;
    ShowTitle(red == blue ? 0 : own && own->Camp == winner ? 1 : -1);
    m_Red.players.clear();
    m_Blue.players.clear();
}

void CompleteForm::ShowCamp(Camp& camp, const RoomGuestInfo* own, bool isRed) {
    for (size_t i = 0; i < camp.rows.size(); ++i) {
        if (i >= camp.players.size()) {
            camp.rows[i].Hide();
        } else if (camp.players[i] == own) {
            camp.rows[i].Initialize(*own, OwnNameColor, isRed ? OwnRedBackground : OwnBlueBackground);
        } else {
            camp.rows[i].Initialize(*camp.players[i], isRed ? RedNameColor : BlueNameColor, GrayBackground);
        }
    }
}

void CompleteForm::ShowTitle(int outcome) {
    Root()->Set("outcome", outcome);
    const char* title = outcome > 0 ? "Battle.Victory" : outcome < 0 ? "Battle.Defeat" : "Battle.Draw";
    Find<Label>("m_TitleText")->SetText(Text(title));
}

// ---- What the room is told ----

void CompleteForm::EndBattle() {
    RoomAndBattleInfo room = GameEntry::Room().RoomAndBattleInfo();
    room.BattleGameStatus = BattleStatus::Complete;
    room.RoomGuestInfos.clear();  // they would be old when they arrive, and replace the news
    GameEntry::Room().WebSocketClientSendDataToServer(room);
}

bool CompleteForm::SendComplete() const {
    RoomAndBattleInfo room = GameEntry::Room().RoomAndBattleInfo();
    const RoomGuestInfo* player = room.FindGuest(m_SNCode);
    if (!player) return false;
    RoomGuestInfo own = *player;
    own.GuestBattleGameStatus = BattleStatus::Complete;
    room.RoomGuestInfos = {own};
    GameEntry::Room().WebSocketClientSendDataToServer(room);
    return true;
}

// What is still to be sent goes first: it may hold the last hit, in a record that has the player in battle.
Routine CompleteForm::ReportComplete() {
    do {
        co_await NextFrame();
    } while (!GameEntry::Room().WebSocketClientSendDataQueue().empty() || !SendComplete());
}

// ---- The ways back ----

void CompleteForm::OnReturnMenuButtonClickEvent() {
    auto* battle = dynamic_cast<ProcedureBattle*>(GameEntry::Procedure().CurrentState());
    if (!battle) return;
    battle->GotoMenu(UIFormId::BattleModeForm);
    GameEntry::Room().Shutdown(RoomManager::BackToMenu);
    Close();
}

void CompleteForm::OnReturnRoomButtonClickEvent() {
    if (m_CurReturnRoomIE.IsRunning()) return;
    m_CurGuestInfoIE.Stop();  // or it would tell later that the results are still read
    m_CurReturnRoomIE = Start(ReturnToRoom());
}

// The room screen tells that this player is back: a battle that began sooner would go on without it.
Routine CompleteForm::ReturnToRoom() {
    RoomManager& room = GameEntry::Room();
    do {
        co_await NextFrame();
    } while (room.WebSocketClientIsAlive() && !room.WebSocketClientSendDataQueue().empty());

    auto* battle = dynamic_cast<ProcedureBattle*>(GameEntry::Procedure().CurrentState());
    if (!battle) co_return;
    const bool isAlive = room.WebSocketClientIsAlive();
    battle->GotoMenu(isAlive ? UIFormId::RoomInfoForm : UIFormId::BattleModeForm);
    if (!isAlive) ShowTip("21124", 4);
    room.Shutdown(RoomManager::BackToRoom);
    Close();
}

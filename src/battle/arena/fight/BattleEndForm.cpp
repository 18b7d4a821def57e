#include "battle/arena/fight/BattleEndForm.h"

#include "battle/arena/ProcedureRoom.h"
#include "battle/room/PlayerName.h"
#include "engine/data/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"

void BattleEndForm::OnInit(std::any userData) {
    CUGuiForm::OnInit(userData);
    redContent = Find<RowList>("redContent");
    blueContent = Find<RowList>("blueContent");
    for (const char* button : {"m_ReturnButton", "m_BackRoomButton"})
        OnClick(button, [this] { OnBackRoomButtonClickEvent(); });
}

void BattleEndForm::OnOpen(std::any userData) {
    CUGuiForm::OnOpen(userData);
    m_ProcedureRoom = UserDataAs<ProcedureRoom*>(userData).value_or(nullptr);
    if (!m_ProcedureRoom) return Log::Warning("ProcedureRoom is invalid when open BattleEndForm.");
    redContent->Clear();
    blueContent->Clear();
    std::vector<const PlayerInfo*> players;
    for (const auto& [uid, player] : m_ProcedureRoom->playerInfoDict) players.push_back(&player);
    std::ranges::sort(players, {}, &PlayerInfo::droneId);
    for (const PlayerInfo* player : players) ShowPlayer(*player);
    ShowOwnResult(m_ProcedureRoom->MyPlayerInfo);
}

void BattleEndForm::OnClose(bool isShutdown, std::any userData) {
    CUGuiForm::OnClose(isShutdown, userData);
    m_ProcedureRoom = nullptr;
}

void BattleEndForm::ShowPlayer(const PlayerInfo& info) {
    if (info.droneId < ProcedureRoom::FirstSeat || info.droneId > ProcedureRoom::LastSeat)
        return Log::Error("There is no seat " + QString::number(info.droneId));
    Widget* row = (info.droneId <= ProcedureRoom::LastRedSeat ? redContent : blueContent)->AddRow();
    row->Set("own", m_ProcedureRoom->IsMe(info));
    row->Find<Label>("m_Txt_Name")->SetText(PlayerName(info.nickname));
    const auto show = [row](const char* label, int number) {
        row->Find<Label>(label)->SetText(QString::number(number));
    };
    show("m_Txt_No", info.droneId);
    show("m_Txt_Kill", info.killNum);
    show("m_Txt_Dead", info.deathNum);
    show("m_Txt_Assist", info.assistNum);
    show("m_Txt_Receive", info.attackHP);
}

void BattleEndForm::ShowOwnResult(const PlayerInfo& info) {
    const bool hasWon = info.result == 1;
    Root()->Set("hasWon", hasWon);
    Find<Label>("m_Result_Text")->SetKeyOrText(hasWon ? "Arena.Victory" : "Arena.Defeat");
    Find<Label>("m_KillText")->SetText(QString::number(info.killNum));
    Find<Label>("m_DiedText")->SetText(QString::number(info.deathNum));
    Find<Label>("m_assistText")->SetText(QString::number(info.assistNum));
}

void BattleEndForm::OnBackRoomButtonClickEvent() {
    if (!m_ProcedureRoom) return Close();
    OpenUIForm(UIFormId::RoomForm, m_ProcedureRoom, true, true);
}

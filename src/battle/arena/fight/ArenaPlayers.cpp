/*
 * Keeps the cells of both teams in one vector, in the order of the seats, and updates them from
 * the players of the room. Begin sets up a battle, and Show and OnDied then change the cell of a
 * single player. The scores are added up anew from the room each time, so a change has to be
 * merged into it before Show is called.
 */
#include "battle/arena/fight/ArenaPlayers.h"

#include "battle/arena/ProcedureRoom.h"
#include "battle/room/PlayerName.h"
#include "engine/data/Log.h"

ArenaPlayers::ArenaPlayers(const Widget& screen)
    : Txt_LeftScore(screen.Find<Label>("m_RedCampGameScoreText")),
      Txt_RightScore(screen.Find<Label>("m_BlueCampGameScoreText")) {
    // Red has to come first, with five cells, for seat 6 to be the first of blue at index 5.
    for (const char* team : {"m_RedBattleCampItems", "m_BlueBattleCampItems"}) {
        for (Widget* cell : screen.FindAll<Widget>(team)) battlePlayerItems.emplace_back(*cell);
    }
}

void ArenaPlayers::Begin(const ProcedureRoom& room) {
    // Hidden first, so that only the seats with a player appear.
    for (BattlePlayerItem& item : battlePlayerItems) item.Hide();
    for (const auto& [uid, player] : room.playerInfoDict) {
        if (BattlePlayerItem* item = ItemOf(player)) item->SetInfo(player, room.IsMe(player));
    }
    ShowScores(room);
}

void ArenaPlayers::Show(const ProcedureRoom& room, const PlayerInfo& info) {
    if (BattlePlayerItem* item = ItemOf(info)) item->SetHp(info.droneHP);
    ShowScores(room);
}

void ArenaPlayers::OnDied(const PlayerInfo& info) {
    if (BattlePlayerItem* item = ItemOf(info)) item->OnDied();
}

void ArenaPlayers::Update(float elapseSeconds) {
    for (BattlePlayerItem& item : battlePlayerItems) item.Update(elapseSeconds);
}

BattlePlayerItem* ArenaPlayers::ItemOf(const PlayerInfo& info) {
    // Seats count from 1. A player without a seat has the droneId 0 and gets no cell. The test is
    // against the seats and not the size of the vector, so the screen needs a cell for all ten.
    if (info.droneId >= ProcedureRoom::FirstSeat && info.droneId <= ProcedureRoom::LastSeat)
        return &battlePlayerItems[info.droneId - 1];
    Log::Error("There is no seat " + QString::number(info.droneId));
    return nullptr;
}

QString ArenaPlayers::NameOnSeat(const ProcedureRoom& room, int seat) {
    for (const auto& [uid, player] : room.playerInfoDict) {
        if (player.droneId == seat) return PlayerName(player.nickname);
    }
    return {};
}

void ArenaPlayers::ShowScores(const ProcedureRoom& room) const {
    qint64 red = 0, blue = 0;
    // Seat 5 still counts for red and seat 6 for blue. The kills of a player who is erased from
    // the room leave the score with them.
    for (const auto& [uid, player] : room.playerInfoDict)
        (player.droneId <= ProcedureRoom::LastRedSeat ? red : blue) += player.killNum;
    Txt_LeftScore->SetText(QString::number(red));
    Txt_RightScore->SetText(QString::number(blue));
}

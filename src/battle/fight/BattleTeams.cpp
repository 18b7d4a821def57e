#include "battle/fight/BattleTeams.h"

#include "base/localization/Text.h"
#include "battle/room/PlayerName.h"
#include "battle/room/RoomManager.h"
#include "engine/ui/Label.h"

#include <algorithm>

enum : quint8 { RedCamp = 1, BlueCamp = 2 };

static BattleCampItem::Players PlayersOf(const RoomAndBattleInfo& room, quint8 camp) {
    BattleCampItem::Players players;
    for (const RoomGuestInfo& player : room.RoomGuestInfos) {
        if (player.Camp == camp) players.push_back(&player);
    }
    return players;
}

BattleTeams::BattleTeams(FormLogic& form) : Panel(form, *form.Root()) {
    m_Red.score = Find<Label>("m_RedCampGameScoreText");
    m_Blue.score = Find<Label>("m_BlueCampGameScoreText");
    for (Widget* cell : Root().FindAll<Widget>("m_RedBattleCampItems")) m_Red.cells.emplace_back(*cell);
    for (Widget* cell : Root().FindAll<Widget>("m_BlueBattleCampItems")) m_Blue.cells.emplace_back(*cell);
    for (Widget* line : Root().FindAll<Widget>("m_BattleInfoItems"))
        m_BattleInfoItems.push_back(std::make_unique<BattleInfoItem>(*line));
}

void BattleTeams::Begin(const RoomAndBattleInfo& room, const QByteArray& ownSNCode,
                        std::function<void()> respawnCallback) {
    End();
    for (const auto& [camp, players] :
         {std::pair(&m_Red, PlayersOf(room, RedCamp)), {&m_Blue, PlayersOf(room, BlueCamp)}}) {
        camp->total = 0;
        camp->score->SetText("0");
        for (size_t i = 0; i < camp->cells.size(); ++i) {
            if (i >= players.size()) {
                camp->cells[i].Hide();
            } else {
                const bool isOwn = RoomManager::CompareSNCode(players[i]->SNCode, ownSNCode);
                camp->cells[i].Initialize(isOwn ? respawnCallback : nullptr);
            }
        }
    }
}

void BattleTeams::End() {
    m_BattleInfoQueue.clear();
    for (const auto& line : m_BattleInfoItems) line->Shutdown();
    for (Camp* camp : {&m_Red, &m_Blue}) {
        for (BattleCampItem& cell : camp->cells) cell.Shutdown();
    }
}

void BattleTeams::Show(const RoomAndBattleInfo& room) {
    const auto red = PlayersOf(room, RedCamp), blue = PlayersOf(room, BlueCamp);
    const auto show = [this](Camp& camp, const auto& players, const auto& enemies) {
        camp.total = 0;
        for (const RoomGuestInfo* player : players) camp.total += player->GuestScore;
        camp.score->SetText(QString::number(camp.total));
        for (size_t i = 0; i < std::min(players.size(), camp.cells.size()); ++i) {
            const std::optional<int> attacker = camp.cells[i].Update(*players[i], enemies);
            if (attacker) Tell(&camp == &m_Blue, *attacker, int(i), enemies[size_t(*attacker)]->Combos);
        }
    };
    show(m_Red, red, blue);
    show(m_Blue, blue, red);
}

// Every fifth in a row is worth more than a plain line.
void BattleTeams::Tell(bool redKilled, int attacker, int victim, quint8 combos) {
    using enum BattleInfoStatus;
    const bool isInvincible = combos > 0 && combos % 5 == 0;
    const auto status = redKilled      ? isInvincible ? RedInvincible : RedKilled
                        : isInvincible ? BlueInvincible
                                       : BlueKilled;
    m_BattleInfoQueue.push_back({status, quint8(redKilled ? attacker : victim), quint8(redKilled ? victim : attacker)});
}

void BattleTeams::OnUpdate(float, float) {
    if (m_BattleInfoQueue.empty()) return;
    const auto line = std::ranges::find_if(m_BattleInfoItems, &BattleInfoItem::IsFree);
    if (line == m_BattleInfoItems.end()) return;
    (*line)->Initialize(m_BattleInfoQueue.front());
    m_BattleInfoQueue.pop_front();
}

bool BattleTeams::HasReached(quint32 score) const { return m_Red.total >= score || m_Blue.total >= score; }

float BattleTeams::SecondsToRespawn() const {
    float seconds = 0;
    for (const Camp* camp : {&m_Red, &m_Blue}) {
        for (const BattleCampItem& cell : camp->cells) seconds = std::max(seconds, cell.SecondsToRespawn());
    }
    return seconds;
}

QString BattleTeams::NameOf(const RoomAndBattleInfo& room, const QByteArray& snCode) {
    for (const auto& [camp, name] : {std::pair(RedCamp, "21101"), {BlueCamp, "21102"}}) {
        const auto players = PlayersOf(room, camp);
        for (size_t i = 0; i < players.size(); ++i) {
            if (RoomManager::CompareSNCode(players[i]->SNCode, snCode))
                return Format("{0} {1} · {2}", Text(name), i + 1, PlayerName(QString::fromUtf8(players[i]->NickName)));
        }
    }
    return {};
}

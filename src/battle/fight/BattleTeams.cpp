#include "battle/fight/BattleTeams.h"

#include "base/localization/Text.h"
#include "battle/room/PlayerName.h"
#include "battle/room/RoomManager.h"
#include "engine/ui/Label.h"

#include <algorithm>

static constexpr float RespawnSeconds = 5;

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
    m_OwnSNCode = ownSNCode;
    m_RespawnCallback = std::move(respawnCallback);
    for (Camp* camp : {&m_Red, &m_Blue}) {
        camp->drones.clear();
        for (const RoomGuestInfo& player : room.RoomGuestInfos) {
            if (player.Camp == camp->number) camp->drones.push_back(player.SNCode);
        }
        camp->total = 0;
        camp->score->SetText("0");
        for (size_t i = 0; i < camp->cells.size(); ++i) {
            if (i >= camp->drones.size()) {
                camp->cells[i].Hide();
                continue;
            }
            const bool isOwn = RoomManager::CompareSNCode(camp->drones[i], ownSNCode);
            camp->cells[i].Initialize(isOwn);
            if (isOwn) m_OwnCell = &camp->cells[i];
        }
    }
}

void BattleTeams::End() {
    m_BattleInfoQueue.clear();
    for (const auto& line : m_BattleInfoItems) line->Shutdown();
    m_OwnCell = nullptr;
    m_RespawnTween.Kill();
    m_UserIsOut = false;
}

void BattleTeams::Show(const RoomAndBattleInfo& room) {
    Show(m_Red, room);
    Show(m_Blue, room);
    WatchUser(room);
}

void BattleTeams::Show(Camp& camp, const RoomAndBattleInfo& room) {
    camp.total = 0;
    for (const RoomGuestInfo& player : room.RoomGuestInfos) {
        if (player.Camp == camp.number) camp.total += player.GuestScore;
    }
    camp.score->SetText(QString::number(camp.total));
    for (size_t i = 0; i < std::min(camp.drones.size(), camp.cells.size()); ++i) {
        const RoomGuestInfo* player = room.FindGuest(camp.drones[i]);
        if (!player) {
            camp.cells[i].Hide();
        } else if (camp.cells[i].Update(*player)) {
            if (const RoomGuestInfo* attacker = room.FindGuest(player->AttackerSNCode)) Tell(*attacker, *player);
        }
    }
}

// Every fifth in a row is worth more than a plain line.
void BattleTeams::Tell(const RoomGuestInfo& attacker, const RoomGuestInfo& victim) {
    using enum BattleInfoStatus;
    const bool isOfRed = attacker.Camp == m_Red.number;
    const auto red = m_Red.PlaceOf((isOfRed ? attacker : victim).SNCode);
    const auto blue = m_Blue.PlaceOf((isOfRed ? victim : attacker).SNCode);
    if (!red || !blue) return;
    const bool isInvincible = attacker.Combos > 0 && attacker.Combos % 5 == 0;
    const auto status = isOfRed ? isInvincible ? RedInvincible : RedKilled : isInvincible ? BlueInvincible : BlueKilled;
    m_BattleInfoQueue.push_back({status, quint8(*red), quint8(*blue)});
}

// Who is out counts down and comes back.
void BattleTeams::WatchUser(const RoomAndBattleInfo& room) {
    const RoomGuestInfo* user = room.FindGuest(m_OwnSNCode);
    const bool wasOut = std::exchange(m_UserIsOut, user && user->HpVolume == 0);
    if (m_UserIsOut && !wasOut) m_RespawnTween = Tween::Delay(RespawnSeconds).OnComplete(m_RespawnCallback);
}

void BattleTeams::OnUpdate(float, float) {
    if (m_OwnCell) m_OwnCell->ShowSecondsToRespawn(SecondsToRespawn());
    if (m_BattleInfoQueue.empty()) return;
    const auto line = std::ranges::find_if(m_BattleInfoItems, &BattleInfoItem::IsFree);
    if (line == m_BattleInfoItems.end()) return;
    (*line)->Initialize(m_BattleInfoQueue.front());
    m_BattleInfoQueue.pop_front();
}

bool BattleTeams::HasReached(quint32 score) const { return m_Red.total >= score || m_Blue.total >= score; }

float BattleTeams::SecondsToRespawn() const {
    return m_RespawnTween.IsActive() ? std::max(0.f, RespawnSeconds - m_RespawnTween.Elapsed()) : 0;
}

std::optional<size_t> BattleTeams::Camp::PlaceOf(const QByteArray& snCode) const {
    for (size_t i = 0; i < drones.size(); ++i) {
        if (RoomManager::CompareSNCode(drones[i], snCode)) return i;
    }
    return {};
}

QString BattleTeams::NameOf(const RoomGuestInfo& player) const {
    const Camp& camp = player.Camp == m_Red.number ? m_Red : m_Blue;
    const size_t place = camp.PlaceOf(player.SNCode).value_or(0);
    return Format("{0} {1} · {2}", Text(camp.name), place + 1, PlayerName(QString::fromUtf8(player.NickName)));
}

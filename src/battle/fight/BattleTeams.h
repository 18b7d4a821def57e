#pragma once
#include "battle/fight/BattleCampItem.h"
#include "battle/fight/BattleInfoItem.h"
#include "engine/ui/FormLogic.h"

#include <deque>

// Both camps at the upper edge of a battle: each player's health, the scores, and news of who knocked out whom.
class BattleTeams : public Panel {
public:
    explicit BattleTeams(FormLogic& form);

    // At the start; `respawnCallback` runs when the user may come back.
    void Begin(const RoomAndBattleInfo& room, const QByteArray& ownSNCode, std::function<void()> respawnCallback);
    void End();
    void Show(const RoomAndBattleInfo& room);

    bool HasReached(quint32 score) const;
    float SecondsToRespawn() const;                     // of the user; 0 while it plays
    QString NameOf(const RoomGuestInfo& player) const;  // with its camp and number, as everybody sees it on the screen

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    // Its players keep their cells to the end, also when others leave.
    struct Camp {
        quint8 number;  // in the records
        const char* name;
        Label* score = nullptr;
        std::vector<BattleCampItem> cells = {};
        std::vector<QByteArray> drones = {};  // of the players, by cell
        quint32 total = 0;

        std::optional<size_t> PlaceOf(const QByteArray& snCode) const;
    };
    void Show(Camp& camp, const RoomAndBattleInfo& room);
    void Tell(const RoomGuestInfo& attacker, const RoomGuestInfo& victim);
    void WatchUser(const RoomAndBattleInfo& room);

    Camp m_Red{.number = RoomGuestInfo::RedCamp, .name = "21101"};
    Camp m_Blue{.number = RoomGuestInfo::BlueCamp, .name = "21102"};
    QByteArray m_OwnSNCode;
    BattleCampItem* m_OwnCell = nullptr;  // a large camp has players without one
    std::function<void()> m_RespawnCallback;
    Tween m_RespawnTween;
    bool m_UserIsOut = false;

    std::vector<std::unique_ptr<BattleInfoItem>> m_BattleInfoItems;
    std::deque<BattleInfoDetail> m_BattleInfoQueue;
};

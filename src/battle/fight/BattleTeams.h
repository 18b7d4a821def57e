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
    float SecondsToRespawn() const;  // of the user; 0 while it plays
    // How everybody sees this player on the screen, and its name. Empty when it isn't there.
    static QString NameOf(const RoomAndBattleInfo& room, const QByteArray& snCode);

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    struct Camp {
        Label* score;
        std::vector<BattleCampItem> cells;
        quint32 total = 0;
    };
    void Tell(bool redKilled, int attacker, int victim, quint8 combos);

    Camp m_Red, m_Blue;
    std::vector<std::unique_ptr<BattleInfoItem>> m_BattleInfoItems;
    std::deque<BattleInfoDetail> m_BattleInfoQueue;
};

#pragma once
#include "battle/arena/fight/BattlePlayerItem.h"

#include <vector>

class ProcedureRoom;

// Both teams at the upper edge of the battle, with how many players each has knocked out.
class ArenaPlayers {
public:
    explicit ArenaPlayers(const Widget& screen);

    void Begin(const ProcedureRoom& room);
    void Show(const ProcedureRoom& room, const PlayerInfo& info);
    void OnDied(const PlayerInfo& info);
    void Update(float elapseSeconds);  // once a frame

    static QString NameOnSeat(const ProcedureRoom& room, int seat);  // empty when nobody sits there

private:
    BattlePlayerItem* ItemOf(const PlayerInfo& info);  // none, after a log line, for a seat that isn't there
    void ShowScores(const ProcedureRoom& room) const;

    std::vector<BattlePlayerItem> battlePlayerItems;  // by seat, from 1
    Label* Txt_LeftScore;
    Label* Txt_RightScore;
};

#pragma once
#include "battle/arena/fight/RespawnBorad.h"

class Picture;
struct PlayerInfo;

// A player at the upper edge of the battle, by its seat: how healthy it is, and how long it is out.
class BattlePlayerItem {
public:
    explicit BattlePlayerItem(Widget& cell);

    void SetInfo(const PlayerInfo& info, bool isMe);  // at the start, when it has all of its hit points
    void SetHp(int hp);
    void OnDied();
    void Update(float elapseSeconds) { m_RespawnBorad.Update(elapseSeconds); }
    void Hide();

private:
    Widget& m_Cell;
    Picture* m_HpSlider;
    RespawnBorad m_RespawnBorad;
    int m_MaxHp = 1;
};

#include "battle/arena/fight/BattlePlayerItem.h"

#include "battle/arena/client/ArenaRecords.h"
#include "engine/ui/Picture.h"

#include <algorithm>

BattlePlayerItem::BattlePlayerItem(Widget& cell)
    : m_Cell(cell),
      m_HpSlider(cell.Find<Picture>("m_HpVolumeImage")),
      m_RespawnBorad(*cell.Find<Widget>("m_RespawnText"), *cell.Find<Label>("m_RespawnText"),
                     *cell.Find<Widget>("m_RespawnText")) {}

void BattlePlayerItem::SetInfo(const PlayerInfo& info, bool isMe) {
    m_MaxHp = std::max(1, info.droneHP);
    SetHp(info.droneHP);
    m_Cell.Set("own", isMe);
    m_Cell.SetActive(true);
}

void BattlePlayerItem::SetHp(int hp) {
    m_HpSlider->SetFillAmount(std::clamp(float(hp) / float(m_MaxHp), 0.f, 1.f));
    m_Cell.Set("dead", hp <= 0);
    if (hp > 0) m_RespawnBorad.Hide();
}

void BattlePlayerItem::OnDied() {
    m_RespawnBorad.StartRespawn([this] { SetHp(m_MaxHp); });
}

void BattlePlayerItem::Hide() {
    m_RespawnBorad.Hide();
    m_Cell.SetActive(false);
}

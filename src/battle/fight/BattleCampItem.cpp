#include "battle/fight/BattleCampItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

#include <cmath>

BattleCampItem::BattleCampItem(Widget& cell)
    : m_Cell(cell),
      m_HpVolumeImage(cell.Find<Picture>("m_HpVolumeImage")),
      m_RespawnText(cell.Find<Label>("m_RespawnText")) {}

void BattleCampItem::Initialize(bool isOwn) {
    m_IsOwn = isOwn;
    m_HasNoHealth = false;
    m_Cell.SetActive(true);
    m_Cell.Set("own", isOwn);
    m_HpVolumeImage->SetFillAmount(1);
    ShowSecondsToRespawn(0);
}

void BattleCampItem::Hide() { m_Cell.SetActive(false); }

bool BattleCampItem::Update(const RoomGuestInfo& player) {
    m_Cell.SetActive(true);
    m_HpVolumeImage->SetFillAmount(player.HpVolume / 100.f);
    const bool hadNoHealth = std::exchange(m_HasNoHealth, player.HpVolume == 0);
    if (!m_IsOwn) m_Cell.Set("dead", m_HasNoHealth);
    return m_HasNoHealth && !hadNoHealth;
}

void BattleCampItem::ShowSecondsToRespawn(float seconds) {
    m_Cell.Set("dead", seconds > 0);
    m_RespawnText->SetText(seconds > 0 ? QString::number(std::ceil(seconds)) : QString());
}

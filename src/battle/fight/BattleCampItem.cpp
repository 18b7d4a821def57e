#include "battle/fight/BattleCampItem.h"

#include "battle/room/RoomManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

#include <algorithm>
#include <cmath>

static constexpr float RespawnSeconds = 5;

BattleCampItem::BattleCampItem(Widget& cell)
    : m_Cell(cell),
      m_HpVolumeImage(cell.Find<Picture>("m_HpVolumeImage")),
      m_RespawnText(cell.Find<Label>("m_RespawnText")) {}

void BattleCampItem::Initialize(std::function<void()> respawnCallback) {
    Shutdown();
    m_RespawnCallback = std::move(respawnCallback);
    m_Cell.SetActive(true);
    m_Cell.Set("own", bool(m_RespawnCallback));
    m_HpVolumeImage->SetFillAmount(1);
    ShowDeath(false);
}

void BattleCampItem::Shutdown() {
    m_RespawnCallback = {};
    m_RespawnTween.Kill();
    m_HasNoHealth = false;
}

void BattleCampItem::Hide() {
    Shutdown();
    m_Cell.SetActive(false);
}

std::optional<int> BattleCampItem::Update(const RoomGuestInfo& player, const Players& enemies) {
    m_HpVolumeImage->SetFillAmount(player.HpVolume / 100.f);
    const bool hadNoHealth = std::exchange(m_HasNoHealth, player.HpVolume == 0);
    if (!m_HasNoHealth && !m_RespawnTween.IsActive()) ShowDeath(false);
    if (!m_HasNoHealth || hadNoHealth || m_RespawnTween.IsActive()) return {};

    ShowDeath(true);
    if (m_RespawnCallback) {
        m_RespawnTween = Tween::Value(RespawnSeconds, 0, RespawnSeconds, [this](float seconds) {
                             m_RespawnText->SetText(QString::number(std::ceil(seconds)));
                         }).OnComplete([this] {
            ShowDeath(false);
            m_RespawnCallback();
        });
    }
    const auto attacker = std::ranges::find_if(enemies, [&](const RoomGuestInfo* enemy) {
        return RoomManager::CompareSNCode(enemy->SNCode, player.AttackerSNCode);
    });
    if (attacker == enemies.end()) return {};
    return int(attacker - enemies.begin());
}

float BattleCampItem::SecondsToRespawn() const {
    return m_RespawnTween.IsActive() ? std::max(0.f, RespawnSeconds - m_RespawnTween.Elapsed()) : 0;
}

void BattleCampItem::ShowDeath(bool isDead) {
    m_Cell.Set("dead", isDead);
    m_RespawnText->SetText({});
}

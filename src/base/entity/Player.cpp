#include "base/entity/Player.h"

#include "base/entity/EntityExtension.h"
#include "base/entity/EntityManager.h"
#include "base/entity/Weapon.h"
#include "base/GameEntry.h"
#include "engine/ui/Input.h"

void Player::OnShow() {
    TargetableObject::OnShow();
    const auto& data = DataAs<PlayerData>();
    auto weapon = WeaponData::Create(data.WeaponId, data.EntityId, data.Camp);
    m_WeaponEntityId = weapon ? weapon->EntityId : 0;
    EntityExtension::ShowWeapon(std::move(weapon));
}

void Player::OnHide() { GameEntry::Entity().HideEntity(m_WeaponEntityId); }

void Player::OnUpdate(float) {
    const std::vector<Touch>& touches = GameEntry::Input().Touches();
    auto* weapon = static_cast<Weapon*>(GameEntry::Entity().GetEntity(m_WeaponEntityId));  // none until it is shown
    if (touches.empty() || !weapon) return;
    const TouchPhase phase = touches.front().phase;
    if (phase == TouchPhase::Began || phase == TouchPhase::Stationary) weapon->TryAttack();
}

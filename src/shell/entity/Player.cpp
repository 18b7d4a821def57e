#include "shell/entity/Player.h"

#include "engine/frame/EventPool.h"
#include "engine/ui/Input.h"
#include "shell/entity/EntityExtension.h"
#include "shell/entity/EntityManager.h"
#include "shell/entity/Weapon.h"
#include "shell/GameEntry.h"

void Player::OnShow() {
    TargetableObject::OnShow();
    GameEntry::Event().Subscribe(this, &Player::OnShowEntitySuccess);
    const auto& data = DataAs<PlayerData>();
    EntityExtension::ShowWeapon(WeaponData::Create(data.WeaponId, data.EntityId, data.Camp));
}

void Player::OnHide() {
    GameEntry::Event().Unsubscribe(this, &Player::OnShowEntitySuccess);
    m_Weapon = {};
}

void Player::OnShowEntitySuccess(const EventSender&, const ShowEntitySuccessEventArgs& e) {
    auto* weapon = dynamic_cast<Weapon*>(e.Entity.Get());
    if (weapon && static_cast<const WeaponData*>(weapon->Data())->OwnerEntityId == EntityId()) m_Weapon = weapon;
}

void Player::OnUpdate(float) {
    const std::vector<Touch>& touches = GameEntry::Input().Touches();
    if (touches.empty() || !m_Weapon) return;
    const TouchPhase phase = touches.front().phase;
    if (phase == TouchPhase::Began || phase == TouchPhase::Stationary) m_Weapon->TryAttack();
}

#include "base/entity/Weapon.h"

#include "base/entity/BindingPoint.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/EntityManager.h"
#include "base/GameEntry.h"
#include "base/sound/SoundExtension.h"
#include "engine/scene/Node.h"

void Weapon::OnShow() {
    m_NextAttackTime = 0;
    const auto& data = DataAs<WeaponData>();
    const Entity* owner = GameEntry::Entity().GetEntity(data.OwnerEntityId);
    if (!owner) return;
    const auto* points = owner->GetNode().Get<BindingPoint>();
    Node* place = points ? points->GetBindingPoint(data.AttachPoint) : nullptr;
    GetNode().SetParent(place ? *place : owner->GetNode());
    GetNode().SetLocalPosition({});
}

void Weapon::TryAttack() {
    const double time = GameEntry::Base().Time().time;
    if (time < m_NextAttackTime) return;
    const auto& data = DataAs<WeaponData>();
    m_NextAttackTime = time + data.AttackInterval;
    std::unique_ptr<BulletData> bullet = BulletData::Create(data.BulletDataId);
    if (!bullet) return;
    bullet->Position = GetNode().Position();
    bullet->Direction = {0, 0, 1};
    const int soundId = bullet->SoundId;
    EntityExtension::ShowBullet(std::move(bullet));
    SoundExtension::PlaySound(soundId);
}

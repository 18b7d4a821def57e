#include "shell/entity/Weapon.h"

#include "engine/scene/Node.h"
#include "shell/entity/BindingPoint.h"
#include "shell/entity/EntityExtension.h"
#include "shell/entity/EntityManager.h"
#include "shell/GameEntry.h"
#include "shell/sound/SoundExtension.h"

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

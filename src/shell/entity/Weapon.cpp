#include "shell/entity/Weapon.h"

#include "engine/scene/Node.h"
#include "shell/entity/BindingPoint.h"
#include "shell/entity/EntityExtension.h"
#include "shell/entity/EntityManager.h"
#include "shell/GameEntry.h"
#include "shell/sound/SoundExtension.h"

void Weapon::OnShow() {
    m_Time = m_NextAttackTime = 0;
    const auto& data = DataAs<WeaponData>();
    const Entity* owner = GameEntry::Entity().GetEntity(data.OwnerEntityId);
    const auto* points = owner ? owner->GetNode().Get<BindingPoint>() : nullptr;
    if (!points) return;
    GameEntry::Entity().AttachEntity(*this, data.OwnerEntityId, points->ParentTransformPath(data.AttachPoint));
    GetNode().SetLocalPosition({});
}

void Weapon::TryAttack() {
    if (m_Time < m_NextAttackTime) return;
    const auto& data = DataAs<WeaponData>();
    m_NextAttackTime = m_Time + data.AttackInterval;
    std::unique_ptr<BulletData> bullet = BulletData::Create(data.BulletDataId);
    if (!bullet) return;
    bullet->Position = GetNode().Position();
    bullet->Direction = {0, 0, 1};
    const int soundId = bullet->SoundId;
    EntityExtension::ShowBullet(std::move(bullet));
    SoundExtension::PlaySound(soundId);
}

#include "base/entity/Entity.h"

#include "base/entity/EntityManager.h"
#include "base/entity/Layers.h"
#include "base/GameEntry.h"
#include "engine/data/TextFormat.h"
#include "engine/scene/Node.h"

void Entity::Show(std::unique_ptr<EntityData> data) {
    m_EntityData = std::move(data);
    Node& node = GetNode();
    node.SetName(Format("{0}@{1}", m_EntityData->AssetName, m_EntityData->EntityId));
    node.SetLocalScale(m_EntityData->LocalScale);
    node.Place(m_EntityData->Position, QQuaternion::fromEulerAngles(m_EntityData->EulerAngles));
    node.SetActive(true);
    OnShow();
}

void Entity::Hide() { GameEntry::Entity().HideEntity(EntityId()); }

void TargetableObject::OnShow() { GetNode().SetLayerOfTree(Layers::TargetableObject()); }

ImpactData TargetableObject::GetImpactData() const {
    const auto& data = DataAs<TargetableObjectData>();
    return {data.Camp, data.HP, 0, 0};
}

void TargetableObject::ApplyDamage(Entity* attacker, int damageHP) {
    DataAs<TargetableObjectData>().HP -= damageHP;
    if (IsDead()) OnDead(attacker);
}

void TargetableObject::OnDead(Entity*) { Hide(); }

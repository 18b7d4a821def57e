#pragma once
#include "base/entity/EntityData.h"
#include "engine/scene/Behaviour.h"

// A thing that a game shows and hides while it runs; hidden ones are kept and shown again. Derived classes say what
// data they are shown with.
class Entity : public Behaviour {
public:
    int EntityId() const { return m_EntityData ? m_EntityData->EntityId : 0; }
    const QString& GroupName() const { return m_GroupName; }
    void Hide();

    virtual void OnShow() {}
    virtual void OnHide() {}

protected:
    template <class Data>
    Data& DataAs() const {
        return static_cast<Data&>(*m_EntityData);
    }

private:
    friend class EntityManager;
    void Show(std::unique_ptr<EntityData> data);

    QString m_GroupName;
    QString m_AssetName;                       // of its template
    std::unique_ptr<EntityData> m_EntityData;  // while it is shown
};

struct ImpactData {
    CampType Camp;
    int HP, Attack, Defense;
};

// An entity that can be hit, and dies without HP.
class TargetableObject : public Entity {
public:
    void OnShow() override;
    bool IsDead() const { return DataAs<TargetableObjectData>().HP <= 0; }
    ImpactData GetImpactData() const;
    void ApplyDamage(Entity* attacker, int damageHP);

protected:
    virtual void OnDead(Entity* attacker);
};

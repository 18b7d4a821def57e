#pragma once
#include "base/entity/Entity.h"

// What a player fires with.
class Weapon : public Entity {
public:
    void OnShow() override;
    void TryAttack();

private:
    double m_NextAttackTime = 0;
};

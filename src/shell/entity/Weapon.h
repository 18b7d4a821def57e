#pragma once
#include "shell/entity/Entity.h"

// What a player fires with.
class Weapon : public Entity {
public:
    void OnShow() override;
    void OnUpdate(float deltaTime) override { m_Time += deltaTime; }
    void TryAttack();

private:
    float m_Time = 0;
    float m_NextAttackTime = 0;
};

#pragma once
#include "base/entity/Entity.h"

// A figure that fires its weapon while a finger is on the screen.
class Player : public TargetableObject {
public:
    void OnShow() override;
    void OnHide() override;
    void OnUpdate(float deltaTime) override;

private:
    int m_WeaponEntityId = 0;  // 0 without one
};

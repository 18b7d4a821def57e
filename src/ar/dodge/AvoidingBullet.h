#pragma once
#include "ar/dodge/VirtualDrone.h"
#include "base/entity/Bullet.h"

// A shot of the virtual drone. What stands on the track notices by itself that it was hit.
class AvoidingBullet : public Bullet {
public:
    static void Shoot(const VirtualDrone::Aim& aim);
    void OnUpdate(float deltaTime) override;
};

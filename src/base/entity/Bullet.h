#pragma once
#include "base/entity/Entity.h"

// A shot; it is gone after its time.
class Bullet : public Entity {
public:
    void OnShow() override { m_Duration = 0; }
    void OnUpdate(float deltaTime) override;

private:
    float m_Duration = 0;
};

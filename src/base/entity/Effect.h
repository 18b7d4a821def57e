#pragma once
#include "base/entity/Entity.h"

// A short show of light or smoke that ends by itself.
class Effect : public Entity {
public:
    void OnShow() override;
    void OnUpdate(float deltaTime) override;

private:
    float m_ElapseSeconds = 0;
};

#pragma once
#include "engine/scene/Behaviour.h"

// Turns its node towards whoever looks at it, such as a label.
class LookAtCamera : public Behaviour {
public:
    void OnLateUpdate(float deltaTime) override;
};

#pragma once
#include "engine/scene/Component.h"

// Switches a scene between day and night. It is a part of the scene's own node; what it changes are the nodes
// "Sky", "DirectionalLight", "SubDirectionalLight", "MechaFog", "Ground" (a grid), "MechaGround" and "Buildings" below.
class SkyboxComponent : public Component {
public:
    void SwitchToDayOrNight(bool night);
    void ShowOrHideGrid(bool active);
};

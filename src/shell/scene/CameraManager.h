#pragma once
#include "engine/scene/World.h"

// Sets up the camera that a scene is seen with. Screens always lie in front of it and need none.
class CameraManager {
public:
    explicit CameraManager(World& world) : m_World(world) {}

    // Makes one if the scene has none. With a white solid color it shows nothing else.
    Camera& InitMainCamera(bool useSkybox, bool orthographic, bool whiteSolidColor);

private:
    World& m_World;
};

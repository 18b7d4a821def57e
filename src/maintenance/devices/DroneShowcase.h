#pragma once
#include "engine/scene/World.h"
#include "engine/scene/WorldMirror.h"
#include "engine/ui/FormLogic.h"

class DeviceCamera;

// A model of the drone to look at from all around, in a small world of its own.
class DroneShowcase : public Panel {
public:
    explicit DroneShowcase(FormLogic& form);

protected:
    void OnEnable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    World m_World;
    DeviceCamera* m_DeviceCamera;
    WorldMirror m_Mirror;
};

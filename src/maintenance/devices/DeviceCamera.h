#pragma once
#include "base/scene/OrbitView.h"
#include "engine/scene/Behaviour.h"

// Shows a model of the drone, which the user looks at from all around.
class DeviceCamera : public Behaviour {
public:
    explicit DeviceCamera(Node& drone) : m_Drone(drone) {}

    void SwitchOn();  // with the view as it is at first
    void FollowFingers(bool follow) { m_FollowsFingers = follow; }
    void OnLateUpdate(float deltaTime) override;

private:
    Node& m_Drone;
    OrbitView m_View{.center = {0, 1, -0.44f}, .lowest = -0.5f, .highest = 0.7f};
    bool m_FollowsFingers = true;
};

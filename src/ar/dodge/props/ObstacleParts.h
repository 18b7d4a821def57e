#pragma once
#include "engine/scene/Behaviour.h"

// The part of an obstacle that swings from side to side.
class ObstacleSway : public Behaviour {
public:
    void OnUpdate(float deltaTime) override;
    void OnContactEnter(Collider& other) override;

private:
    static constexpr float LargestAngle = 35;
    float m_Angle = -LargestAngle;
    float m_Way = 1;
    float m_Wait = 0;
};

// A wall of the tunnel.
class Obstacle_Tunnel : public Behaviour {
public:
    void OnContactEnter(Collider& other) override;
};

// Gives the tunnel one of four colors.
class Obstacle_TunnelColor : public Behaviour {
public:
    void OnStart() override;
};

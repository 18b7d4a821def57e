#pragma once
#include "engine/frame/Tween.h"
#include "engine/scene/Behaviour.h"

// What the drone of the levels shoots with, and the light in which it reads cards. Turrets can shoot it down.
class DroneLaser : public Behaviour {
public:
    void RayEmitlaser();  // a shot, straight ahead
    void SaoMiao(float levelGameSpeed);
    void ShowCrash();
    void ResetInfo();                                     // as before it was hit
    bool DroneDestroy() const { return m_DroneDestroy; }  // it has been hit

    void OnUpdate(float deltaTime) override;
    void OnContactEnter(Collider& other) override;

private:
    void DroneFallingDown();
    void ShowFallen(float fallen) const;
    void Show(const char* part, bool shown) const;

    bool m_DroneDestroy = false;
    Tween m_Fall;
    float m_ScanSeconds = 0;  // that the light still sweeps
};

// A shot of the drone: straight on, for two seconds.
class DroneRayLaser : public Behaviour {
public:
    void OnUpdate(float deltaTime) override;

private:
    float m_Seconds = 0;
};

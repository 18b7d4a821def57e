#pragma once
#include "base/scene/OrbitView.h"
#include "engine/scene/Behaviour.h"

// Turns the menu's camera around the drone, its neighbour "Drone": one finger moves it, two or the wheel zoom.
class MenuCamera : public Behaviour {
public:
    void OnStart() override { InitMenuCamera(); }
    void OnLateUpdate(float deltaTime) override { UpdateCameraByViewMode(deltaTime); }

    Camera& MainCamera() const { return *m_MainCamera; }
    bool AllExist() const { return m_MainCamera && m_Manual; }  // the user may move it

    void DefaultView(bool manual);  // back to where the camera stood at first; `manual` lets the user move it
    void UpdateCameraByViewMode(float deltaTime);
    QVector3D GetLookPoint() const;  // on the camera's line of sight, as far away as the drone

private:
    void InitMenuCamera();

    Camera* m_MainCamera = nullptr;
    bool m_Manual = true;
    OrbitView m_View{.lowest = -0.2f, .highest = 0.97f};
    QVector3D m_DefaultOffset;
};

#pragma once
#include "base/scene/OrbitView.h"
#include "base/scene/ViewMode.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

class Camera;
class Drone;

// Keeps the scene's main camera on the drones of a show; its own node is always in the middle of them.
class SimulationCamera : public Behaviour {
public:
    void InitTeamCamera(const std::vector<Ref<Drone>>& drones, Camera& mainCamera);
    void UpdateViewMode(ViewMode viewMode);
    void DefaultView();

    void OnLateUpdate(float deltaTime) override;

private:
    QVector3D Middle() const;  // of the drones
    void LookFromAbove();
    void LookFromMiddle();
    void Orbit();
    void Zoom(float deltaTime);
    void Roam(float deltaTime);
    void ChooseRoamingDirection();

    const std::vector<Ref<Drone>>* m_Drones = nullptr;
    Ref<Camera> m_MainCamera;
    ViewMode m_ViewMode = ViewMode::Default;
    OrbitView m_View{.lowest = 0.1f, .highest = 0.97f, .degreesPerPixel = 0.2f};
    QVector3D m_RoamingDirection;
};

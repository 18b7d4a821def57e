#pragma once
#include "base/scene/ViewMode.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

#include <QVector3D>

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
    void LookAtMiddle();
    void Orbit();
    void Follow(float deltaTime);
    void Zoom(float deltaTime);
    void Roam(float deltaTime);
    void ChooseRoamingDirection();

    const std::vector<Ref<Drone>>* m_Drones = nullptr;
    Ref<Camera> m_MainCamera;
    ViewMode m_ViewMode = ViewMode::Default;
    QVector3D m_Offset;  // of the camera from the middle
    QVector3D m_RoamingDirection;
};

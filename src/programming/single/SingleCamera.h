#pragma once
#include "base/scene/OrbitView.h"
#include "base/scene/ViewMode.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

class Camera;

// Watches the drone of the scene that a program flies: from behind, from above, with its own eyes or from one place. A
// part of the camera's node. One finger turns the view, two zoom.
class SingleCamera : public Behaviour {
public:
    void InitSingleCamera(Node& drone, Camera& mainCamera);
    void UpdateViewMode(ViewMode viewMode);
    void OnLateUpdate(float deltaTime) override { UpdateCameraByViewMode(deltaTime); }

private:
    static constexpr float DegreesPerPixel = 0.2f;
    static constexpr float Steepest = 0.97f;  // sine of the angle at which the camera still knows where up is

    void UpdateCameraByViewMode(float deltaTime);
    void UpdateCameraRotationInRoamingViewMode();
    void UpdateCameraRotationInTrackingViewMode();
    void UpdateCameraFOV(float deltaTime);
    void LookFrom(const QVector3D& offset);  // from the drone
    void DefaultView();
    void FOVViewPositionAndRotation();
    void TopViewPositionAndRotation();

    Ref<Node> m_Drone;
    Camera* m_MainCamera = nullptr;
    ViewMode m_ViewMode = ViewMode::Default;
    OrbitView m_Tracking{.lowest = 0.1f, .highest = Steepest, .degreesPerPixel = DegreesPerPixel};
    QVector3D m_DefaultOffset;  // from the drone to the camera
    QVector3D m_RoamingOffset;
};

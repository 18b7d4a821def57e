#pragma once
#include "base/scene/ViewMode.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

#include <QVector2D>
#include <QVector3D>

class Camera;

// Watches the drone of the scene that a program flies: from behind, from above, with its own eyes or from one place. A
// part of the camera's node. One finger turns the view, two zoom.
class SingleCamera : public Behaviour {
public:
    void InitSingleCamera(Node& drone, Camera& mainCamera);
    void UpdateViewMode(ViewMode viewMode);
    void OnLateUpdate(float deltaTime) override { UpdateCameraByViewMode(deltaTime); }

private:
    void UpdateCameraByViewMode(float deltaTime);
    QVector2D UpdateCameraRotation() const;
    void UpdateCameraRotationInRoamingViewMode();
    void UpdateCameraRotationInTrackingViewMode();
    void CameraLookAtTarget(float deltaTime);
    void UpdateCameraFOV(float deltaTime);
    void LookFrom(const QVector3D& offset);  // from the drone
    void DefaultView();
    void FOVViewPositionAndRotation();
    void TopViewPositionAndRotation();

    Ref<Node> m_Drone;
    Camera* m_MainCamera = nullptr;
    ViewMode m_ViewMode = ViewMode::Default;
    bool m_IsTouchOnScene = false;  // the finger came down there, and not on a button
    // From the drone to the camera.
    QVector3D m_DefaultOffset;
    QVector3D m_TrackingOffset;  // where fingers have turned it
    QVector3D m_RoamingOffset;
};

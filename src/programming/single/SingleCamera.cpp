#include "programming/single/SingleCamera.h"

#include "base/utility/InputUtility.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"

#include <algorithm>
#include <cmath>

static constexpr float DefaultFOV = 60;
static constexpr QVector3D WorldUp(0, 1, 0);

void SingleCamera::InitSingleCamera(Node& drone, Camera& mainCamera) {
    m_Drone = &drone;
    m_MainCamera = &mainCamera;
    const auto behind = [&drone](float distance, float elevation) {
        return QQuaternion::fromEulerAngles(drone.Right() * elevation).rotatedVector(-drone.Forward()) * distance;
    };
    m_DefaultOffset = behind(5, 25);
    m_RoamingOffset = behind(10, 10);
    UpdateViewMode(ViewMode::Default);
}

void SingleCamera::UpdateViewMode(ViewMode viewMode) {
    if (!m_Drone) return;
    const bool wasClose = m_ViewMode == ViewMode::FPVView || m_ViewMode == ViewMode::TopView;
    m_ViewMode = viewMode;
    switch (viewMode) {
        case ViewMode::Roaming:
            return wasClose ? DefaultView() : LookFrom(m_RoamingOffset);
        case ViewMode::FPVView:
            return FOVViewPositionAndRotation();
        case ViewMode::TopView:
            return TopViewPositionAndRotation();
        default:
            return DefaultView();
    }
}

void SingleCamera::UpdateCameraByViewMode(float deltaTime) {
    if (!m_Drone) return;
    switch (m_ViewMode) {
        case ViewMode::Roaming:
            return UpdateCameraRotationInRoamingViewMode();
        case ViewMode::FPVView:
            FOVViewPositionAndRotation();
            break;
        case ViewMode::TopView:
            break;  // stays where it was when the view was chosen
        default:
            m_Tracking.center = m_Drone->Position();
            UpdateCameraRotationInTrackingViewMode();
            m_Tracking.Follow(*m_MainCamera, deltaTime);
    }
    UpdateCameraFOV(deltaTime);
}

void SingleCamera::UpdateCameraRotationInRoamingViewMode() {
    const QPointF movement = InputUtility::GetSceneDrag() * DegreesPerPixel;
    const QVector3D angles =
        GetNode().Rotation().toEulerAngles() + QVector3D(-float(movement.y()), float(movement.x()), 0);
    const QQuaternion rotation = QQuaternion::fromEulerAngles(angles);
    if (std::abs(rotation.rotatedVector({0, 0, 1}).y()) <= Steepest) GetNode().SetRotation(rotation);
}

void SingleCamera::UpdateCameraRotationInTrackingViewMode() {
    const QPointF movement = InputUtility::GetSceneDrag();
    if (!movement.isNull()) m_Tracking.Turn(*m_MainCamera, movement);
}

void SingleCamera::UpdateCameraFOV(float deltaTime) {
    static constexpr float DegreesPerPixelAndSecond = 5;
    if (!InputUtility::GetRaycastResults().empty()) return;
    const float closer = InputUtility::MultiFingersDistance() * DegreesPerPixelAndSecond * deltaTime;
    m_MainCamera->SetFieldOfView(std::clamp(m_MainCamera->FieldOfView() - closer, 45.f, 90.f));
}

void SingleCamera::LookFrom(const QVector3D& offset) {
    GetNode().SetPosition(m_Drone->Position() + offset);
    GetNode().LookAt(m_Drone->Position());
}

void SingleCamera::DefaultView() {
    m_Tracking.offset = m_DefaultOffset;
    LookFrom(m_Tracking.offset);
    m_MainCamera->SetFieldOfView(DefaultFOV);
}

void SingleCamera::FOVViewPositionAndRotation() {
    GetNode().Place(m_Drone->ToWorld({0, 0.116f, -0.072f}), m_Drone->Rotation());
}

void SingleCamera::TopViewPositionAndRotation() {
    GetNode().Place(m_Drone->Position() + WorldUp * 5, QQuaternion::fromEulerAngles(90, 0, 0));
}

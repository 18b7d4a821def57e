#include "levels/game/LevelCamera.h"

#include "base/utility/InputUtility.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"
#include "engine/ui/Input.h"

#include <algorithm>

static constexpr float FieldOfView = 30;
static constexpr float Nearest = 8, Farthest = 15;
static constexpr QVector3D Aside(-1.1f, 0, 1.1f);
static constexpr QVector3D WorldUp(0, 1, 0);

void LevelCamera::InitLevelCamera(Node& center, Camera& mainCamera) {
    m_Center = &center;
    m_MainCamera = &mainCamera;
    DefaultView();
}

void LevelCamera::DefaultView() {
    if (!m_Center) return;
    m_MainCamera->SetFieldOfView(FieldOfView);
    m_LookOffset = QQuaternion::fromEulerAngles(30, 45, 0).rotatedVector({0, 0, 1});
    m_CenterOffset = Aside - m_LookOffset * Nearest;
    PlaceCamera();
}

void LevelCamera::PlaceCamera() {
    GetNode().Place(m_Center->Position() + m_CenterOffset, QQuaternion::fromDirection(m_LookOffset, WorldUp));
}

void LevelCamera::OnLateUpdate(float deltaTime) {
    if (!m_Center || !InputUtility::GetRaycastResults().empty()) return;
    Turn();
    Zoom(deltaTime);
    PlaceCamera();
}

void LevelCamera::Turn() {
    static constexpr float DegreesPerPixel = 0.2f;
    static constexpr float Lowest = 0.1f, Highest = 0.9f;  // sines of the angles from which the island is seen
    const QPointF movement = InputUtility::GetSceneDrag() * DegreesPerPixel;
    if (movement.isNull()) return;

    const auto tilt = QQuaternion::fromAxisAndAngle(GetNode().Right(), -float(movement.y()));
    const QVector3D tilted = tilt.rotatedVector(m_CenterOffset);
    const float height = tilted.normalized().y();
    if (height >= Lowest && height <= Highest) {
        m_CenterOffset = tilted;
        m_LookOffset = tilt.rotatedVector(m_LookOffset);
    }
    const auto turn = QQuaternion::fromAxisAndAngle(WorldUp, float(movement.x()));
    m_CenterOffset = turn.rotatedVector(m_CenterOffset);
    m_LookOffset = turn.rotatedVector(m_LookOffset);
}

void LevelCamera::Zoom(float deltaTime) {
    static constexpr float UnitsPerPixelAndSecond = 5, UnitsPerNotch = 0.5f;
    const float closer = InputUtility::MultiFingersDistance() * UnitsPerPixelAndSecond * deltaTime +
                         Input::Current().ScrollDelta() * UnitsPerNotch;
    m_CenterOffset *= std::clamp(m_CenterOffset.length() - closer, Nearest, Farthest) / m_CenterOffset.length();
}

#include "play/menu/MenuCamera.h"

#include "base/utility/InputUtility.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"
#include "engine/ui/Input.h"

#include <algorithm>
#include <cmath>
#include <QtMath>

void MenuCamera::InitMenuCamera() {
    m_MainCamera = GetNode().Get<Camera>();
    m_MainCamera->SetFieldOfView(m_DefaultFOV);
    m_LookAtPosition = GetLookPoint();
    m_DefaultOffset = m_Offset = GetNode().Position() - m_LookAtPosition;
}

QVector3D MenuCamera::GetLookPoint() const {
    const QVector3D camera = GetNode().Position();
    QVector3D ahead = GetNode().Parent()->Find("Drone")->Position() - camera;
    ahead.setY(0);
    const float pitch = GetNode().Rotation().toEulerAngles().x();
    const QVector3D direction = QQuaternion::fromEulerAngles(-pitch, 0, 0).rotatedVector(ahead.normalized());
    return camera + direction * ahead.length() / std::cos(qDegreesToRadians(pitch));
}

void MenuCamera::DefaultView(bool menual) {
    m_Manual = menual;
    m_Offset = m_DefaultOffset;
    m_MainCamera->SetFieldOfView(m_DefaultFOV);
    FaceLookPoint();
}

void MenuCamera::FaceLookPoint() {
    GetNode().SetPosition(m_LookAtPosition + m_Offset);
    GetNode().LookAt(m_LookAtPosition);
}

void MenuCamera::UpdateCameraByViewMode(float deltaTime) {
    if (!AllExist()) return;
    GetNode().SetPosition(m_LookAtPosition + m_Offset);
    if (!InputUtility::GetRaycastResults().empty()) return;  // the finger is on a button or a form
    Zoom(deltaTime);
    const auto& touches = Input::Current().Touches();
    if (touches.size() == 1 && touches.front().phase == TouchPhase::Moved) Drag(touches.front().deltaPosition);
}

void MenuCamera::Zoom(float deltaTime) {
    const float degrees = m_MainCamera->FieldOfView() - InputUtility::GetZoomDegrees(deltaTime);
    m_MainCamera->SetFieldOfView(std::clamp(degrees, m_MinFov, m_MaxFov));
}

void MenuCamera::Drag(const QPointF& movement) {
    static constexpr float DegreesPerPixel = 0.1f;
    static constexpr float Lowest = -0.2f, Highest = 0.97f;  // sines of the angles at which the look point is seen
    const auto turn = [&](const QVector3D& axis, qreal pixels) {
        return QQuaternion::fromAxisAndAngle(axis, float(pixels) * DegreesPerPixel).rotatedVector(m_Offset);
    };
    const QVector3D tilted = turn(GetNode().Right(), -movement.y());
    const float before = m_Offset.normalized().y(), after = tilted.normalized().y();
    // The default view may lie beyond a limit: from there only the way back is open.
    if (after >= std::min(Lowest, before) && after <= std::max(Highest, before)) m_Offset = tilted;
    m_Offset = turn({0, 1, 0}, movement.x());
    FaceLookPoint();
}

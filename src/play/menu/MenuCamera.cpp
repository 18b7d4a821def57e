#include "play/menu/MenuCamera.h"

#include "base/utility/InputUtility.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"

#include <cmath>
#include <QtMath>

void MenuCamera::InitMenuCamera() {
    m_MainCamera = GetNode().Get<Camera>();
    m_MainCamera->SetFieldOfView(OrbitView::DefaultFOV);
    m_View.center = GetLookPoint();
    m_DefaultOffset = m_View.offset = GetNode().Position() - m_View.center;
}

QVector3D MenuCamera::GetLookPoint() const {
    const QVector3D camera = GetNode().Position();
    QVector3D ahead = GetNode().Parent()->Find("Drone")->Position() - camera;
    ahead.setY(0);
    const float pitch = GetNode().Rotation().toEulerAngles().x();
    const QVector3D direction = QQuaternion::fromEulerAngles(-pitch, 0, 0).rotatedVector(ahead.normalized());
    return camera + direction * ahead.length() / std::cos(qDegreesToRadians(pitch));
}

void MenuCamera::DefaultView(bool manual) {
    m_Manual = manual;
    m_View.offset = m_DefaultOffset;
    m_MainCamera->SetFieldOfView(OrbitView::DefaultFOV);
    m_View.Show(*m_MainCamera);
}

void MenuCamera::UpdateCameraByViewMode(float deltaTime) {
    if (!AllExist()) return;
    GetNode().SetPosition(m_View.center + m_View.offset);
    if (!InputUtility::GetRaycastResults().empty()) return;  // the finger is on a button or a form
    m_View.FollowFingers(*m_MainCamera, deltaTime);
}

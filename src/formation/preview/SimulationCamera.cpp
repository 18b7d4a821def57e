#include "formation/preview/SimulationCamera.h"

#include "base/entity/Drone.h"
#include "base/utility/InputUtility.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"
#include "engine/ui/Input.h"

#include <algorithm>

static constexpr float DefaultFOV = 60, MinFOV = 45, MaxFOV = 90;  // degrees
static constexpr float Distance = 5;                               // metres from the middle
static const QVector3D Up(0, 1, 0), Ahead(0, 0, 1);

void SimulationCamera::InitTeamCamera(const std::vector<Ref<Drone>>& drones, Camera& mainCamera) {
    m_Drones = &drones;
    m_MainCamera = mainCamera;
    DefaultView();
}

QVector3D SimulationCamera::Middle() const {
    std::optional<QVector3D> least, greatest;
    for (const Ref<Drone>& drone : *m_Drones) {
        if (!drone) continue;
        const QVector3D position = drone->GetNode().Position();
        if (!least) least = greatest = position;
        for (int axis = 0; axis < 3; ++axis) {
            (*least)[axis] = std::min((*least)[axis], position[axis]);
            (*greatest)[axis] = std::max((*greatest)[axis], position[axis]);
        }
    }
    return least ? (*least + *greatest) / 2 : QVector3D();
}

// ---- Views ----

void SimulationCamera::UpdateViewMode(ViewMode viewMode) {
    if (!m_MainCamera) return;
    const ViewMode before = std::exchange(m_ViewMode, viewMode);
    switch (viewMode) {
        case ViewMode::Roaming:
            if (before == ViewMode::FPVView || before == ViewMode::TopView) DefaultView();
            ChooseRoamingDirection();
            break;
        case ViewMode::FPVView:
            LookFromMiddle();
            break;
        case ViewMode::TopView:
            LookFromAbove();
            ChooseRoamingDirection();
            break;
        case ViewMode::Tracking:
        case ViewMode::Default:
            DefaultView();
            break;
    }
}

void SimulationCamera::DefaultView() {
    m_View.center = Middle();
    GetNode().SetPosition(m_View.center);
    m_View.offset = QQuaternion::fromEulerAngles(15, 0, 0).rotatedVector({0, 0, -Distance});
    m_MainCamera->SetFieldOfView(DefaultFOV);
    m_View.Show(*m_MainCamera);
}

void SimulationCamera::LookFromAbove() {
    Node& camera = m_MainCamera->GetNode();
    camera.SetPosition(GetNode().Position() + Distance * Up);
    camera.LookAt(GetNode().Position(), Ahead);
}

void SimulationCamera::LookFromMiddle() {
    const Node& middle = GetNode();
    m_MainCamera->GetNode().Place(middle.Position() + 0.116f * middle.Up() - 0.072f * middle.Forward(),
                                  middle.Rotation());
}

// ---- Every frame ----

void SimulationCamera::OnLateUpdate(float deltaTime) {
    if (!m_MainCamera) return;
    m_View.center = Middle();
    GetNode().SetPosition(m_View.center);
    switch (m_ViewMode) {
        case ViewMode::Roaming:
            return Roam(deltaTime);
        case ViewMode::FPVView:
            LookFromMiddle();
            break;
        case ViewMode::TopView:
            Roam(deltaTime);
            break;
        case ViewMode::Tracking:
        case ViewMode::Default:
            Orbit();
            m_View.Follow(*m_MainCamera, deltaTime);
            break;
    }
    Zoom(deltaTime);
}

void SimulationCamera::Orbit() {
    const QPointF movement = InputUtility::GetSceneDrag();
    if (!movement.isNull()) m_View.Turn(*m_MainCamera, movement);
}

void SimulationCamera::Zoom(float deltaTime) {
    if (!InputUtility::GetRaycastResults().empty()) return;  // the wheel scrolls the list of positions
    const float degrees = m_MainCamera->FieldOfView() - InputUtility::GetZoomDegrees(deltaTime);
    m_MainCamera->SetFieldOfView(std::clamp(degrees, MinFOV, MaxFOV));
}

// ---- Walking around ----

void SimulationCamera::ChooseRoamingDirection() {
    QVector3D ahead = GetNode().Position() - m_MainCamera->GetNode().Position();
    ahead.setY(0);
    m_RoamingDirection = ahead.length() < 0.001f ? Ahead : ahead.normalized();
}

void SimulationCamera::Roam(float deltaTime) {
    static constexpr float MetresPerSecond = 0.5f;
    const auto pressed = [](Qt::Key forth, Qt::Key back) {
        return float(Input::Current().GetKey(forth)) - float(Input::Current().GetKey(back));
    };
    Node& camera = m_MainCamera->GetNode();
    const QVector3D step = m_RoamingDirection * pressed(Qt::Key_W, Qt::Key_S) +
                           camera.Right() * pressed(Qt::Key_D, Qt::Key_A) + Up * pressed(Qt::Key_Q, Qt::Key_E);
    QVector3D position = camera.Position() + step * MetresPerSecond * deltaTime;
    if (m_ViewMode == ViewMode::TopView) position.setY(GetNode().Position().y() + Distance);
    camera.SetPosition(position);
}

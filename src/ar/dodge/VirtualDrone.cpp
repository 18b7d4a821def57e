#include "ar/dodge/VirtualDrone.h"

#include "base/GameEntry.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"
#include "engine/scene/SceneManager.h"

#include <algorithm>
#include <cmath>
#include <QRandomGenerator>

static constexpr float Pitch = -5;
static constexpr float LargestRoll = 10;
static constexpr float RollBackASecond = 10;
static constexpr float LateralOfAUnit = -12;  // the camera looks against the x axis of the world
static constexpr float ShakeDistance = 0.15f;
static constexpr float ShakeFadesASecond = 2;

Camera* VirtualDrone::ARCamera() const {
    if (!m_Camera) m_Camera = GameEntry::Scene().FindInScenes<Camera>();
    return m_Camera.Get();
}

Node* VirtualDrone::Drone() const {
    const Camera* camera = ARCamera();
    return camera ? camera->GetNode().Find("VirtualDrone") : nullptr;
}

Node* VirtualDrone::Part(const char* name) const {
    const Node* drone = Drone();
    return drone ? drone->Find(name) : nullptr;
}

void VirtualDrone::Show() {
    Node* drone = Drone();
    if (!drone) return;
    drone->SetActive(true);
    drone->SetLocalPosition({0, -0.8f, 3.6f});
    m_Roll = m_Shake = 0;
    DroneYPosition(0, 0);
}

void VirtualDrone::Hide() {
    if (Node* drone = Drone()) drone->SetActive(false);
    ShowShield(false);
}

void VirtualDrone::ShowShield(bool show) const {
    if (Node* shield = Part("Shield")) shield->SetActive(show);
}

void VirtualDrone::ShowHealing(bool show) const {
    if (Node* healing = Part("Healing")) healing->SetActive(show);
}

void VirtualDrone::ShowWorld(bool show) const {
    if (Camera* camera = ARCamera()) camera->SetPlanes(camera->NearPlane(), show ? 30 : 1);
}

void VirtualDrone::DroneYPosition(float, float y) {
    Node* drone = Drone();
    if (!drone) return;
    QVector3D place = drone->LocalPosition();
    place.setY(std::clamp(place.y() + y * 0.04f, -0.8f, 0.8f));
    drone->SetLocalPosition(place);
    drone->SetLocalRotation(QQuaternion::fromEulerAngles(Pitch, 0, -m_Roll));
}

void VirtualDrone::DroneZPosition(float, float y) {
    Node* drone = Drone();
    if (!drone) return;
    QVector3D place = drone->LocalPosition();
    place.setZ(std::clamp(place.z() + y * 0.018f, 2.61f, 4.61f));
    drone->SetLocalPosition(place);
}

void VirtualDrone::DroneAnimation(float x) {
    Node* drone = Drone();
    if (!drone) return;
    m_Roll = std::clamp(m_Roll + x, -LargestRoll, LargestRoll);
    if (x == 0 && std::abs(m_Roll) > 0.02f) {
        const float back = RollBackASecond * GameEntry::Base().Time().deltaTime;
        m_Roll -= std::clamp(m_Roll, -back, back);
    }
    drone->SetLocalRotation(QQuaternion::fromEulerAngles(Pitch, 0, -m_Roll));
    if (Node* shield = Part("Shield")) shield->SetLocalRotation(QQuaternion::fromEulerAngles(0, 0, m_Roll));
    if (Node* healing = Part("Healing")) healing->SetLocalRotation(QQuaternion::fromEulerAngles(-Pitch, 0, m_Roll));
}

void VirtualDrone::DroneXCamera(float lateral) {
    if (Camera* camera = ARCamera()) camera->GetNode().SetPosition({lateral / LateralOfAUnit, 0, 0});
}

static QVector3D PointInUnitSphere() {
    const auto part = [] { return float(QRandomGenerator::global()->generateDouble() * 2 - 1); };
    for (;;) {
        const QVector3D point(part(), part(), part());
        if (point.lengthSquared() <= 1) return point;
    }
}

void VirtualDrone::ShakeCamera(float lateral) {
    Camera* camera = ARCamera();
    if (!camera) return;
    if (m_Shake <= 0) {
        m_Shake = 0;
        return DroneXCamera(lateral);
    }
    Node& eye = camera->GetNode();
    eye.SetLocalPosition(eye.Position() + PointInUnitSphere() * ShakeDistance);
    m_Shake -= GameEntry::Base().Time().deltaTime * ShakeFadesASecond;
}

VirtualDrone::Aim VirtualDrone::GetAim() const {
    const Node* drone = Drone();
    if (!drone) return {};
    return {drone->Position(), ARCamera()->GetNode().Rotation().toEulerAngles()};
}

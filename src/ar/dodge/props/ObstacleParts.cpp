#include "ar/dodge/props/ObstacleParts.h"

#include "ar/dodge/props/ARAvoidingProp.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"
#include "engine/scene/Node.h"

#include <array>
#include <cmath>
#include <QRandomGenerator>

static constexpr float DegreesASecond = 40;
static constexpr float SecondsAtAnEnd = 2;
static constexpr int BulletStops = 76000;

void ObstacleSway::OnUpdate(float deltaTime) {
    if (m_Wait > 0) {
        m_Wait -= deltaTime;
        return;
    }
    m_Angle += m_Way * DegreesASecond * deltaTime;
    if (std::abs(m_Angle) >= LargestAngle) {
        m_Angle = m_Way * LargestAngle;
        m_Way = -m_Way;
        m_Wait = SecondsAtAnEnd;
    }
    GetNode().SetLocalRotation(QQuaternion::fromEulerAngles(0, 0, m_Angle));
}

void ObstacleSway::OnContactEnter(Collider& other) {
    if (PropContact::IsDrone(other)) return PropContact::HitObstacle(*this, other);
    if (!PropContact::IsBullet(other)) return;
    PropContact::ShowEffect(BulletStops, other.GetNode().Position());
    PropContact::HideBullet(other);
}

void Obstacle_Tunnel::OnContactEnter(Collider& other) {
    if (PropContact::IsDrone(other)) return PropContact::HitObstacle(*this, other);
    if (PropContact::IsBullet(other)) PropContact::HideBullet(other);
}

void Obstacle_TunnelColor::OnStart() {
    static const std::array colors{QColor("#f2545b"), QColor("#ffc83d"), QColor("#3ecf8e"), QColor("#4c93f2")};
    const int number = QRandomGenerator::global()->bounded(int(colors.size()));
    GetNode().Get<Look>()->GetMaterial().SetColor("_BaseColor", colors[number]);
}

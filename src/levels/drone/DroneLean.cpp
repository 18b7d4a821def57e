/*
 * Estimates the drone's velocity from the change of its position between two frames, turns it into
 * a tilt that is capped and smoothed, and hands that to the drone's Look as "lean".
 */
#include "levels/drone/DroneLean.h"

#include "engine/scene/Look.h"
#include "engine/scene/Node.h"

#include <algorithm>

// Nothing for one that was put elsewhere or turns a somersault.
static QVector3D Velocity(const Node& drone, const QVector3D& way, float seconds) {
    static constexpr float Fastest = 8, Upright = 0.9f;
    if (way.length() > Fastest * seconds || drone.Up().y() < Upright) return {};
    return drone.Rotation().conjugated().rotatedVector(way) / seconds;
}

void DroneLean::OnUpdate(float deltaTime) {
    static constexpr float DegreesPerSpeed = 22, Steepest = 12, SecondsToFollow = 0.15f;
    const Node& drone = GetNode();
    if (deltaTime <= 0) return;
    const QVector3D before = m_Before.value_or(drone.Position());
    m_Before = drone.Position();
    const QVector3D velocity = Velocity(drone, *m_Before - before, deltaTime);
    QVector2D lean = QVector2D(velocity.x(), velocity.z()) * DegreesPerSpeed;
    // The cap keeps the direction: a lean of (0, 44) is scaled by 12 / 44 to (0, 12). The inner
    // max avoids a division by zero when the drone stands still.
    lean *= std::min(1.f, Steepest / std::max(lean.length(), 1.f));
    m_Lean += (lean - m_Lean) * std::min(1.f, deltaTime / SecondsToFollow);
    if (m_Lean.length() < 0.05f) m_Lean = {};
    if (Look* look = drone.Get<Look>()) look->SetValue("lean", m_Lean);
}

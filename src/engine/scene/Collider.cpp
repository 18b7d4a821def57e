/*
 * Gives a collider's shape in world space and the way its center has moved between two calls. The
 * shape is cached and rebuilt when the node's pose revision differs from the stored one. Switching
 * or hiding the collider clears its way and its contacts.
 */
#include "engine/scene/Collider.h"

#include "engine/scene/Node.h"
#include "engine/scene/TemplateValues.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

void Collider::Read(const OrderedJson& values) {
    ReadValues(values, {{"box", &m_BoxSize},
                        {"sphere", &m_SphereRadius},
                        {"center", &m_Center},
                        {"trigger", &m_Trigger},
                        {"enabled", &m_Enabled}});
}

void Collider::SetEnabled(bool enabled) {
    // Without this, setting the same value again would end running contacts.
    if (enabled == m_Enabled) return;
    m_Enabled = enabled;
    OnActiveChanged(enabled);
}

void Collider::OnActiveChanged(bool) {
    ForgetWay();
    GetNode().GetWorld().m_Contacts.Forget(*this);
}

const Shape* Collider::WorldShape() const {
    const Node& node = GetNode();
    if (!m_Enabled || !node.ActiveInHierarchy()) return nullptr;
    const Pose& pose = node.WorldPose();
    // WorldPose() is asked before this comparison, because the revision goes up when a pose is
    // computed.
    if (m_ShapeRevision != node.PoseRevision()) {
        m_ShapeRevision = node.PoseRevision();
        const QVector3D scale(std::abs(pose.scale.x()), std::abs(pose.scale.y()), std::abs(pose.scale.z()));
        m_Shape.center = node.ToWorld(m_Center);
        m_Shape.axes = {node.Right(), node.Up(), node.Forward()};
        m_Shape.halfSize = m_BoxSize / 2 * scale;
        // A sphere stays round and takes the largest scale: radius 0.5 at a scale of (1, 3, 2)
        // becomes 1.5.
        m_Shape.radius = m_SphereRadius * std::max({scale.x(), scale.y(), scale.z()});
        m_Shape.reach = m_Shape.halfSize.length() + m_Shape.radius;
    }
    return m_Shape.reach > 0 ? &m_Shape : nullptr;
}

QVector3D Collider::TakeWay() {
    const QVector3D center = GetNode().ToWorld(m_Center);
    // The first call after ForgetWay has nothing to compare with and gives no way.
    const QVector3D way = m_CenterBefore ? center - *m_CenterBefore : QVector3D();
    m_CenterBefore = center;
    return way;
}

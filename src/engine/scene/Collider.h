#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Shape.h"

// The body of a node for rays and contacts, a box or a sphere: solid, or a trigger that only notices what touches it.
class Collider : public Component {
public:
    Collider() = default;
    explicit Collider(const QVector3D& boxSize, const QVector3D& center = {}) : m_BoxSize(boxSize), m_Center(center) {}
    explicit Collider(float sphereRadius, const QVector3D& center = {})
        : m_SphereRadius(sphereRadius), m_Center(center) {}
    void Read(const OrderedJson& values) override;  // "box" or "sphere", "center", "trigger", "enabled"

    bool Trigger() const { return m_Trigger; }
    void SetTrigger(bool trigger) { m_Trigger = trigger; }
    bool Enabled() const { return m_Enabled; }
    void SetEnabled(bool enabled);  // rays and contacts know it at once

    // Its shape in the world: none when it is switched off, on an inactive node, or shrunk to nothing.
    const Shape* WorldShape() const;

    QVector3D TakeWay();  // how far it has come since the last call, not counting jumps
    void ForgetWay() { m_CenterBefore.reset(); }

protected:
    void OnActiveChanged(bool active) override;

private:
    QVector3D m_BoxSize;
    float m_SphereRadius = 0;
    QVector3D m_Center;
    bool m_Trigger = false;
    bool m_Enabled = true;

    std::optional<QVector3D> m_CenterBefore;
    mutable Shape m_Shape;
    mutable quint32 m_ShapeRevision = 0;
};

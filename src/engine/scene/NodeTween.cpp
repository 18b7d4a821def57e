/*
 * Builds tweens that read and write a node's world position, world rotation or local scale through
 * a getter and a setter that hold the node by reference. Each tween therefore also gets the node's
 * Life, which ends with Destroy and so marks the moment from which that reference must not be
 * used.
 */
#include "engine/scene/NodeTween.h"

#include "engine/scene/Node.h"

Tween NodeTween::MoveTo(Node& node, const QVector3D& position, float duration) {
    return Tween::To<QVector3D>([&node] { return node.Position(); },
                                [&node](const QVector3D& p) { node.SetPosition(p); }, position, duration)
        .SetTarget(&node, node.Life());
}

Tween NodeTween::TurnTo(Node& node, const QQuaternion& rotation, float duration) {
    return Tween::To<QQuaternion>([&node] { return node.Rotation(); },
                                  [&node](const QQuaternion& r) { node.SetRotation(r); }, rotation, duration)
        .SetTarget(&node, node.Life());
}

// Works on the scale relative to the parent, whereas the other tweens here work on world values.
Tween NodeTween::ScaleTo(Node& node, const QVector3D& localScale, float duration) {
    return Tween::To<QVector3D>([&node] { return node.LocalScale(); },
                                [&node](const QVector3D& s) { node.SetLocalScale(s); }, localScale, duration)
        .SetTarget(&node, node.Life());
}

Tween NodeTween::FlyAlong(Node& node, std::vector<QVector3D> points, float duration) {
    return Tween::Path([&node] { return node.Position(); }, [&node](const QVector3D& p) { node.SetPosition(p); },
                       std::move(points), duration)
        .SetTarget(&node, node.Life());
}

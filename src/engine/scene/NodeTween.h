#pragma once
#include "engine/frame/Tween.h"

class Node;

// Motions of a node at constant speed. The node is their target: `Tween::KillAll(&node)` stops it where it is.
namespace NodeTween {
Tween MoveTo(Node& node, const QVector3D& position, float duration);
Tween TurnTo(Node& node, const QQuaternion& rotation, float duration);  // the shortest way
Tween ScaleTo(Node& node, const QVector3D& localScale, float duration);
Tween FlyAlong(Node& node, std::vector<QVector3D> points, float duration);
}  // namespace NodeTween

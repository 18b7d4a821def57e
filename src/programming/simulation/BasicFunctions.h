#pragma once
#include "programming/protocol/ProgrammingTypes.h"

#include <functional>
#include <QVector3D>

class Node;

// The motions of a simulated drone. Each starts at once, tells how many seconds it takes and calls `done` when it has
// ended by itself. Lengths are in metres, speeds in metres a second, angles in degrees. Whatever leads below the ground
// ends on it. `Tween::KillAll(&drone)` stops the drone where it is; `Tween::TogglePauseAll(&drone)` lets it wait.
namespace BasicFunctions {
using Callback = std::function<void()>;

float LaunchHeight(Node& drone, float height, float speed, Callback done);  // up to that height above the ground
float Land(Node& drone, const QVector3D& end, float speed, Callback done);
float Hovering(Node& drone, float duration, Callback done);

float MoveByDirection(Node& drone, Direction direction, float distance, float speed, Space space, Callback done);
// The offset is seen from the drone: right, ahead, up.
float MoveToPoint(Node& drone, const QVector3D& offset, float speed, Callback done);
// Clockwise, the way bulges to the left.
float MoveByEllipticCurve(Node& drone, const QVector3D& offset, float speed, bool clockwise, Callback done);

float RotateDegrees(Node& drone, float angle, bool clockwise, Space space, Callback done);
float RotateSelf(Node& drone, int loops, bool clockwise, Space space, Callback done);
// A circle around a point ahead, which the drone keeps looking at.
float RotateAroundPoint(Node& drone, float radius, float speed, bool clockwise, Space space, Callback done);

float Flip(Node& drone, Direction direction, float radius, float duration, bool clockwise, Callback done);
float BouncingFlight(Node& drone, float height, int loops, Space space, Callback done);
}  // namespace BasicFunctions

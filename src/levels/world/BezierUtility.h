#pragma once
#include "programming/protocol/ProgrammingTypes.h"

#include <QVector3D>
#include <vector>

class Node;

// The paths of figures that a drone flies in a level, as points in the world. Angles are in degrees.
namespace BezierUtility {

using Path = std::vector<QVector3D>;

// From where the drone is around a centre and back, in steps of `angle`.
Path CirclePath(const Node& drone, const QVector3D& axis, const QVector3D& centerPoint, float radius, float angle,
                bool clockWise);
// Up and over to the cell behind the next.
Path HalfCirclePath(const Node& drone, Direction direction, float radius, float angle, bool clockWise,
                    Space space = Space::Self);

struct FlipPath {
    Path points;
    QVector3D endValue;  // by how much the drone turns meanwhile: Euler angles of the world
};
// With one free cell the flip ends above it, at its highest point or as high as drones may fly.
FlipPath GetFlipPath(const Node& drone, Direction direction, float radius, int steps);

// To a point seen from the drone: right, ahead, up.
Path GetEllipticPath(const Node& drone, const QVector3D& offset, bool clockWise);

Path GetBezierPoints(const QVector3D& startPoint, const QVector3D& controlPoint, const QVector3D& endPoint,
                     int segmentNum);

}  // namespace BezierUtility

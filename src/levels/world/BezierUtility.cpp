/*
 * Turns a drone's pose and a few measures into lists of points: circles, half circles, flips and
 * curves. Circles and half circles rotate an arm about a centre in equal angles, a flip is a half
 * circle that may be cut short, and the elliptic path is a quadratic Bezier curve with its control
 * point set off to one side. The functions only read the drone and keep no state; moving it along
 * the points is left to the caller.
 */
#include "levels/world/BezierUtility.h"

#include "engine/scene/Node.h"
#include "levels/world/LevelGameUtility.h"

using namespace LevelGameUtility;

static const QVector3D WorldUp(0, 1, 0);

static QVector3D Turned(const QVector3D& vector, const QVector3D& axis, float angle) {
    return QQuaternion::fromAxisAndAngle(axis, angle).rotatedVector(vector);
}

static bool IsLevel(Direction direction) { return direction != Direction::Up && direction != Direction::Down; }

// The same direction, seen from the drone or along the axes of the world.
static QVector3D Vector(const Node& drone, Direction direction, Space space) {
    const QVector3D vector = GetDirection(drone, direction);
    // Undoing the drone's rotation turns its own direction into the matching axis of the world.
    return space == Space::Self ? vector : drone.Rotation().conjugated().rotatedVector(vector);
}

// The angle must be above 0. With 5 degrees there are 73 points: the start, 71 turned ones and the
// start again.
BezierUtility::Path BezierUtility::CirclePath(const Node& drone, const QVector3D& axis, const QVector3D& centerPoint,
                                              float radius, float angle, bool clockWise) {
    const QVector3D start = drone.Position();
    // The arm gets the given radius whatever the drone's real distance from the centre, so the
    // circle only joins up smoothly if the two agree.
    const QVector3D arm = (start - centerPoint).normalized() * radius;
    Path path{start};
    for (int i = 1; i < int(360 / angle); ++i) {
        path.push_back(centerPoint + Turned(arm, axis, clockWise ? i * angle : -i * angle));
    }
    // The start itself closes the circle, without rounding errors and also when the angle does not
    // divide 360.
    path.push_back(start);
    return path;
}

BezierUtility::Path BezierUtility::HalfCirclePath(const Node& drone, Direction direction, float radius, float angle,
                                                  bool clockWise, Space space) {
    const QVector3D start = drone.Position();
    // For Up and Down this is zero, which puts the centre on the drone and makes every point the
    // start.
    const QVector3D ahead = IsLevel(direction) ? Vector(drone, direction, space) : QVector3D();
    const QVector3D center = start + ahead * radius;
    // Up crossed with ahead gives the axis about which a positive angle first climbs and then
    // comes down ahead.
    const QVector3D axis = QVector3D::crossProduct(Vector(drone, Direction::Up, space), ahead);
    Path path{start};
    // Steps of 5 degrees give 36 turned points, the last of them two radii ahead of the start.
    for (int i = 1; i <= int(360 / angle) / 2; ++i) {
        path.push_back(center + Turned(start - center, axis, clockWise ? i * angle : -i * angle));
    }
    return path;
}

BezierUtility::FlipPath BezierUtility::GetFlipPath(const Node& drone, Direction direction, float radius, int steps) {
    // Without a free cell, or for a vertical direction, the drone turns over on the spot.
    if (steps == 0 || !IsLevel(direction)) return {{drone.Position()}, {360, 0, 0}};
    Path path = HalfCirclePath(drone, direction, radius, 5, true);
    if (steps == 1) {
        // Of 37 points 18 stay, the last at 85 degrees; it is then replaced by the exact top of
        // the arc, at 90.
        path.resize(path.size() / 2);
        path.back() = drone.Position() + (GetDirection(drone, direction) + drone.Up()) * radius;
        // Each point is capped, so an arc that would go too high runs level along the limit.
        for (QVector3D& point : path) point.setY(std::min(point.y(), HighestFlight));
    }
    switch (direction) {
        case Direction::Back:
            return {path, {-360, 0, 0}};
        case Direction::Left:
            return {path, {0, 0, 360}};
        case Direction::Right:
            return {path, {0, 0, -360}};
        default:
            return {path, {360, 0, 0}};
    }
}

BezierUtility::Path BezierUtility::GetEllipticPath(const Node& drone, const QVector3D& offset, bool clockWise) {
    const QVector3D start = drone.Position();
    const QVector3D chord = drone.Right() * offset.x() + drone.Forward() * offset.y() + drone.Up() * offset.z();
    QVector3D end = start + chord;
    end.setY(std::clamp(end.y(), LowestFlight, HighestFlight));

    const float quarterTurn = clockWise ? -90 : 90;
    // A vertical chord has no horizontal part to turn, so the side is then found by turning the
    // chord about the z axis.
    const bool isVertical = QVector3D::crossProduct(chord, WorldUp).length() < 1e-4f;
    const QVector3D aside =
        isVertical ? Turned(chord, {0, 0, 1}, quarterTurn) : Turned({chord.x(), 0, chord.z()}, WorldUp, quarterTurn);
    // The control point lies half a chord to the side and the curve goes half as far: a level
    // chord of length 2 bulges by 0.5.
    return GetBezierPoints(start, (start + end) / 2 + aside.normalized() * chord.length() / 2, end, 72);
}

BezierUtility::Path BezierUtility::GetBezierPoints(const QVector3D& startPoint, const QVector3D& controlPoint,
                                                   const QVector3D& endPoint, int segmentNum) {
    Path points;
    // Counting from 1 leaves out the start point, unlike the circles; the last point is exactly
    // the end.
    for (int k = 1; k <= segmentNum; ++k) {
        const float t = float(k) / segmentNum;
        points.push_back((1 - t) * (1 - t) * startPoint + 2 * (1 - t) * t * controlPoint + t * t * endPoint);
    }
    return points;
}

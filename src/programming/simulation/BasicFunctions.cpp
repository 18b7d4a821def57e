#include "programming/simulation/BasicFunctions.h"

#include "engine/scene/Node.h"
#include "engine/scene/NodeTween.h"

#include <algorithm>
#include <numbers>

static constexpr float SecondsADegree = 0.0083f;
static constexpr int DegreesAStep = 5;  // of a circle
static constexpr int CurveSteps = 72;

static const QVector3D WorldUp(0, 1, 0);

static QVector3D UpOf(const Node& drone, Space space) { return space == Space::Self ? drone.Up() : WorldUp; }

static QVector3D ToWorldVector(const Node& drone, const QVector3D& rightAheadUp) {
    return drone.Right() * rightAheadUp.x() + drone.Forward() * rightAheadUp.y() + drone.Up() * rightAheadUp.z();
}

static Tween BelongTo(Node& drone, const Tween& tween) { return tween.SetTarget(&drone, drone.Life()); }

// Adds a turn about an axis of the world, or of the drone itself.
static Tween Turn(Node& drone, const QVector3D& axis, float angle, Space space, float duration) {
    const QQuaternion start = drone.Rotation();
    return BelongTo(drone, Tween::Value(0.f, angle, duration, [&drone, start, axis, space](float turned) {
                        const QQuaternion turn = QQuaternion::fromAxisAndAngle(axis, turned);
                        drone.SetRotation(space == Space::Self ? start * turn : turn * start);
                    }));
}

// From where the drone is, around a centre.
static std::vector<QVector3D> Arc(const Node& drone, const QVector3D& centre, const QVector3D& axis, int degrees,
                                  bool clockwise) {
    const QVector3D arm = drone.Position() - centre;
    std::vector<QVector3D> points;
    for (int angle = DegreesAStep; angle <= degrees; angle += DegreesAStep) {
        points.push_back(centre + QQuaternion::fromAxisAndAngle(axis, clockwise ? angle : -angle).rotatedVector(arm));
    }
    return points;
}

static QVector3D Vector(const Node& drone, Direction direction, Space space) {
    const QQuaternion rotation = space == Space::Self ? drone.Rotation() : QQuaternion();
    switch (direction) {
        case Direction::Back:
            return rotation.rotatedVector({0, 0, -1});
        case Direction::Left:
            return rotation.rotatedVector({-1, 0, 0});
        case Direction::Right:
            return rotation.rotatedVector({1, 0, 0});
        case Direction::Up:
            return rotation.rotatedVector({0, 1, 0});
        case Direction::Down:
            return rotation.rotatedVector({0, -1, 0});
        default:
            return rotation.rotatedVector({0, 0, 1});
    }
}

// No way leads into the ground.
static QVector3D AboveGround(const QVector3D& target) { return {target.x(), std::max(0.f, target.y()), target.z()}; }

static float FlyTo(Node& drone, const QVector3D& target, float speed, BasicFunctions::Callback done) {
    const QVector3D end = AboveGround(target);
    const float duration = drone.Position().distanceToPoint(end) / speed;
    NodeTween::MoveTo(drone, end, duration).OnComplete(std::move(done));
    return duration;
}

float BasicFunctions::LaunchHeight(Node& drone, float height, float speed, Callback done) {
    const float duration = height / speed;
    const auto rise = [&drone](float y) {
        const QVector3D position = drone.Position();
        drone.SetPosition({position.x(), y, position.z()});
    };
    BelongTo(drone, Tween::To<float>([&drone] { return drone.Position().y(); }, rise, height, duration))
        .OnComplete(std::move(done));
    return duration;
}

float BasicFunctions::Land(Node& drone, const QVector3D& end, float speed, Callback done) {
    return FlyTo(drone, end, speed, std::move(done));
}

float BasicFunctions::Hovering(Node& drone, float duration, Callback done) {
    BelongTo(drone, Tween::Delay(duration)).OnComplete(std::move(done));
    return duration;
}

float BasicFunctions::MoveByDirection(Node& drone, Direction direction, float distance, float speed, Space space,
                                      Callback done) {
    return FlyTo(drone, drone.Position() + Vector(drone, direction, space) * distance, speed, std::move(done));
}

float BasicFunctions::MoveToPoint(Node& drone, const QVector3D& offset, float speed, Callback done) {
    return FlyTo(drone, drone.Position() + ToWorldVector(drone, offset), speed, std::move(done));
}

float BasicFunctions::MoveByEllipticCurve(Node& drone, const QVector3D& offset, float speed, bool clockwise,
                                          Callback done) {
    const QVector3D start = drone.Position();
    const QVector3D end = AboveGround(start + ToWorldVector(drone, offset));
    const QVector3D chord = end - start;
    QVector3D left = QVector3D::crossProduct(chord, WorldUp).normalized();
    if (left.isNull()) left = -drone.Right();  // straight up or down
    const float length = chord.length() / 2;   // half axes of the ellipse
    const float width = length / 2;
    const float duration = (std::numbers::pi_v<float> * width + 2 * (length - width)) / speed;

    const QVector3D control = start + chord / 2 + left * (clockwise ? length : -length);
    std::vector<QVector3D> points;
    for (int i = 1; i <= CurveSteps; ++i) {
        const float t = float(i) / CurveSteps;
        points.push_back((1 - t) * (1 - t) * start + 2 * t * (1 - t) * control + t * t * end);
    }
    NodeTween::FlyAlong(drone, std::move(points), duration).OnComplete(std::move(done));
    return duration;
}

float BasicFunctions::RotateDegrees(Node& drone, float angle, bool clockwise, Space space, Callback done) {
    const float duration = angle * SecondsADegree;
    Turn(drone, WorldUp, clockwise ? angle : -angle, space, duration).OnComplete(std::move(done));
    return duration;
}

float BasicFunctions::RotateSelf(Node& drone, int loops, bool clockwise, Space space, Callback done) {
    return RotateDegrees(drone, loops * 360.f, clockwise, space, std::move(done));
}

float BasicFunctions::RotateAroundPoint(Node& drone, float radius, float speed, bool clockwise, Space space,
                                        Callback done) {
    const QVector3D centre = drone.Position() + drone.Forward() * radius;
    const float duration = 2 * std::numbers::pi_v<float> * radius / speed;
    NodeTween::FlyAlong(drone, Arc(drone, centre, UpOf(drone, space), 360, clockwise), duration)
        .OnUpdate([&drone, centre] { drone.LookAt(centre); })
        .OnComplete(std::move(done));
    return duration;
}

float BasicFunctions::Flip(Node& drone, Direction direction, float radius, float duration, bool clockwise,
                           Callback done) {
    const bool isLevel = direction != Direction::Up && direction != Direction::Down;
    const QVector3D ahead = Vector(drone, isLevel ? direction : Direction::Forward, Space::Self);
    const QVector3D axis = QVector3D::crossProduct(drone.Up(), ahead);
    Turn(drone, axis, 360, Space::World, duration);
    NodeTween::FlyAlong(drone, Arc(drone, drone.Position() + ahead * radius, axis, 180, clockwise), duration)
        .OnComplete(std::move(done));
    return duration;
}

float BasicFunctions::BouncingFlight(Node& drone, float height, int loops, Space space, Callback done) {
    static constexpr float SecondsABounce = 0.5f;
    const QVector3D start = drone.Position();
    NodeTween::FlyAlong(drone, {start + UpOf(drone, space) * height, start}, SecondsABounce)
        .SetLoops(std::max(loops, 1))
        .OnComplete(std::move(done));
    return loops * SecondsABounce;
}

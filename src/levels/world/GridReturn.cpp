/*
 * Finds the place on the grid where the drone belongs and flies it there, at the end of a free
 * flight or when a tile takes over. TargetPoint and GetLookDirection work out the pose, and the
 * two TweenMoveAndRotate functions end running motions before they start new ones. The checks
 * probe beside the drone and below that spot, and send it back through the same functions as soon
 * as it cannot go on. State shared with the rest of the level, such as the flip's tweens and the
 * fruit basket, decides what is stopped and how low it flies.
 */
#include "levels/world/GridReturn.h"

#include "base/entity/Layers.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/scene/NodeTween.h"
#include "levels/world/Block.h"
#include "levels/world/LevelGameUtility.h"
#include "levels/world/SceneryBlocks.h"

#include <algorithm>
#include <array>

// How far from the drone the checks look for obstacles and for ground.
static constexpr float BesideDrone = 0.2f;

QVector3D LevelGameUtility::TargetPoint(const Node& drone) {
    // Other tiles and triggers are passed over, so the ray finds the ground even below a tile that
    // stands on it.
    const RayFilter ground{.layers = LayerMask::Only({Layers::Ground()}), .triggers = false};
    const auto below = drone.GetWorld().CastRay({ProbeOrigin(drone), {0, -1, 0}}, 500, ground);
    const Block* block = below ? below->node->Get<Block>() : nullptr;
    // With no ground tile below, the drone's own position is the target and it stays in place.
    if (!block) return drone.Position();
    float height = drone.Position().y();
    if (const auto* stairway = dynamic_cast<const LandStairwayBlock*>(block)) {
        // With a basket the drone aims 0.2 lower, but not below the limit of the stairs: from 1.6
        // with a limit of 1.5 it goes to 1.5, not 1.4.
        height = std::max(stairway->LowestDrone(), height - (GrabbingFruitBasket ? 0.2f : 0));
    }
    return {block->Position().x(), height, block->Position().z()};
}

QVector3D LevelGameUtility::GetLookDirection(const Node& drone) {
    // Halfway between +z and +x both score about 0.707; the margin keeps +z, so rounding cannot
    // make the result flicker.
    constexpr float Tolerance = 1e-4f;  // halfway between two, the first one counts
    QVector3D nearest;
    float best = -1;
    for (const QVector3D& axis : {QVector3D(0, 0, 1), QVector3D(0, 0, -1), QVector3D(-1, 0, 0), QVector3D(1, 0, 0)}) {
        const float likeness = QVector3D::dotProduct(drone.Forward(), axis);
        if (likeness <= best + Tolerance) continue;
        best = likeness;
        nearest = axis;
    }
    return nearest;
}

void LevelGameUtility::TweenMoveAndRotate(Node& drone, std::function<void()> callback) {
    constexpr float Duration = 0.5f;
    // This has to come first, or it would end the two tweens started below as well.
    Tween::KillAll(&drone);
    NodeTween::TurnTo(drone, QQuaternion::fromDirection(GetLookDirection(drone), {0, 1, 0}), Duration);
    // Turning and moving run side by side for the same time, and the callback waits for the move.
    NodeTween::MoveTo(drone, TargetPoint(drone), Duration).OnComplete(std::move(callback));
}

void LevelGameUtility::TweenMoveAndRotate(Node& drone, MoveCommandsFunctionName moveCommands,
                                          std::function<void()> callback) {
    using enum MoveCommandsFunctionName;
    constexpr float Duration = 0.5f, FallDuration = 2;
    // A circle also turns the drone, so it needs the full return that lines it up with the grid.
    if (moveCommands == RotateAroundPoint) return TweenMoveAndRotate(drone, std::move(callback));
    if (moveCommands == Flip) {
        // Only the flip's movement ends here; killing all tweens would leave the drone stuck
        // halfway through its turn.
        DroneFlipMoveTween.Kill();
    } else {
        Tween::KillAll(&drone);
    }
    switch (moveCommands) {
        case Flip:
        case MoveToPoint:
        case MoveByEllipticCurve:
        case EmitLaser:
            // After a laser shot the drone takes 2 seconds to its place instead of half a second.
            NodeTween::MoveTo(drone, TargetPoint(drone), moveCommands == EmitLaser ? FallDuration : Duration)
                .OnComplete(std::move(callback));
            return;
        default:
            // Other commands need no way back, so the callback runs before this function returns.
            // It must not be empty, since calling an empty std::function throws.
            return callback();
    }
}

// No hit, or a hit on something that is no tile, counts as not flyable.
static bool IsFlyable(const std::optional<RayHit>& below) {
    const Block* block = below ? below->node->Get<Block>() : nullptr;
    return block && block->Flyable();
}

void LevelGameUtility::CheckLeftOrRightBlock(Node& drone, bool clockWise,
                                             const std::function<void()>& interruptCallback,
                                             std::function<void()> completeCallback) {
    // A clockwise circle is checked on the drone's left, the other on its right.
    const QVector3D side = clockWise ? -drone.Right() : drone.Right();
    // While the way is free neither callback is called.
    if (!Probe(drone, {}, side, BesideDrone) && IsFlyable(ProbeDown(drone, side * BesideDrone))) return;
    // The caller hears of the interruption before the tweens of its circle are killed and the
    // return begins.
    if (interruptCallback) interruptCallback();
    TweenMoveAndRotate(drone, std::move(completeCallback));
}

static QString ToText(const QVector3D& v) { return Format("({0}, {1}, {2})", v.x(), v.y(), v.z()); }

// What keeps the drone from going on there; empty when nothing does.
static QString FindObstacle(const Node& drone, const QVector3D& direction) {
    using namespace LevelGameUtility;
    const QVector3D origin = ProbeOrigin(drone);
    if (const auto beside = Probe(drone, {}, direction, BesideDrone)) {
        return Format("向下检测到物体{0} droneCenterPoint:{1},direction:{2}", beside->node->Name(), ToText(origin),
                      ToText(direction));
    }
    // On a diagonal such as (1, 0, 1) this is 0.2 along both axes, about 0.28 in all.
    const QVector3D offset = direction * BesideDrone;
    const auto below = ProbeDown(drone, offset);
    if (IsFlyable(below)) return {};
    // Both texts take the same two arguments, so only the template depends on whether something
    // was hit.
    return Format(below ? "向下进行射线检测，检测到地图块且地图块不可飞跃 tempPosition:{0},direction:{1}"
                        : "向下进行射线检测，检测不到任何物体 tempPosition:{0},direction:{1}",
                  ToText(origin + offset), ToText(direction));
}

void LevelGameUtility::CheckDroneAround(Node& drone, const std::function<void()>& completeCallback) {
    // Eight directions along the axes of the world, whichever way the drone looks.
    constexpr std::array<QVector3D, 8> Around{
        {{-1, 0, 1}, {0, 0, 1}, {1, 0, 1}, {1, 0, 0}, {1, 0, -1}, {0, 0, -1}, {-1, 0, -1}, {-1, 0, 0}}};
    for (const QVector3D& direction : Around) {
        const QString obstacle = FindObstacle(drone, direction);
        if (obstacle.isEmpty()) continue;
        Log::Info(obstacle);
        // The first obstacle ends the search, so one call starts one return at most. A further
        // call near an obstacle starts it afresh, so the checks have to stop once the drone is on
        // its way.
        return TweenMoveAndRotate(drone, completeCallback);
    }
}

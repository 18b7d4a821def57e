/*
 * Turns the commands for a drone into tweens on its node. Moves on the grid ask KeepMoving for the
 * way, fly it at SecondsAUnit for each unit of length and then settle on TargetPoint; turns, flips
 * and circles build on Turn and BezierUtility. Run starts the usual motion at the level's speed
 * and keeps its handle in m_Tween, while a flip keeps its two tweens in DroneFlipMoveTween and
 * DroneFlipRotateTween. All of them work on the same node, so Stop ends them by that target and
 * not by their handles.
 */
#include "levels/drone/LevelDroneMotions.h"

#include "base/scene/EmissionComponent.h"
#include "engine/scene/Node.h"
#include "engine/scene/NodeTween.h"
#include "levels/protocol/ColorModeParse.h"
#include "levels/world/BezierUtility.h"
#include "levels/world/GridReturn.h"
#include "levels/world/LevelGameUtility.h"
#include "levels/world/MovePlanner.h"
#include "programming/protocol/ValueParsers.h"
#include "programming/simulation/LightEffect.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace LevelGameUtility;
using namespace NodeTween;

static constexpr float SettleSeconds = 0.3f;
static constexpr QVector3D WorldUp(0, 1, 0);

// Adds a turn about an axis of the drone. Quaternions alone would take the shortest way, which is none for a full turn.
static Tween Turn(Node& drone, const QVector3D& axis, float degrees, float duration) {
    // Each step sets the captured start rotation turned by the whole angle so far, so no rounding
    // adds up from frame to frame.
    return Tween::Value(0.f, degrees, duration,
                        [&drone, axis, start = drone.Rotation()](float turned) {
                            drone.SetRotation(start * QQuaternion::fromAxisAndAngle(axis, turned));
                        })
        .SetTarget(&drone, drone.Life());
}

LevelDroneMotions::LevelDroneMotions(Node& drone, float levelGameSpeed)
    : m_Drone(drone), m_Emission(drone.GetInChildren<EmissionComponent>()), m_LevelGameSpeed(levelGameSpeed) {}

void LevelDroneMotions::Run(const Tween& motion) { m_Tween = motion.SetTimeScale(m_LevelGameSpeed); }

void LevelDroneMotions::Settle(Callback done) {
    // Does not go through Run, so m_Tween keeps the motion before it and the level's speed is not
    // applied here. The durations that callers are told leave this time out.
    MoveTo(m_Drone, TargetPoint(m_Drone), SettleSeconds).OnComplete(std::move(done));
}

void LevelDroneMotions::MoveAndSettle(const QVector3D& target, float duration, Callback done) {
    Run(MoveTo(m_Drone, target, duration).OnComplete([this, done = std::move(done)] { Settle(done); }));
}

float LevelDroneMotions::Launch(float height, Callback done) {
    QVector3D target = m_Drone.Position();
    // The height comes in centimetres and a unit is a metre: 150 from the ground asks for y = 1.5,
    // which is then held between LowestFlight and HighestFlight.
    target.setY(std::clamp(target.y() + height / 100, LowestFlight, HighestFlight));
    const float duration = SecondsAUnit * target.y();
    Run(MoveTo(m_Drone, target, duration).OnComplete(std::move(done)));
    return duration;
}

float LevelDroneMotions::Apron() const {
    const auto below = ProbeDown(m_Drone);
    // With nothing below the drone there is no distance to measure, and one second is told.
    return below ? SecondsAUnit * m_Drone.Position().distanceToPoint(below->point) : 1;
}

float LevelDroneMotions::DroneHovering(float duration, Callback done) {
    // The delay moves nothing, but it has the drone as its target so that KillAll on the drone
    // ends a hover like any other motion.
    Run(Tween::Delay(duration).SetTarget(&m_Drone, m_Drone.Life()).OnComplete(std::move(done)));
    return duration;
}

float LevelDroneMotions::MoveByDirection(Direction direction, int allSteps, Callback done) {
    const QVector3D way = KeepMoving(m_Drone, direction, allSteps, true).way;
    // Only a plain descent may reach y = 0. With a basket below it the drone stays at LowestFlight
    // or higher.
    const bool mayTouchDown = direction == Direction::Down && !GrabbingFruitBasket;
    QVector3D target = m_Drone.Position() + way;
    target.setY(std::clamp(target.y(), mayTouchDown ? 0 : LowestFlight, HighestFlight));
    const float duration = SecondsAUnit * way.length();
    MoveAndSettle(target, duration, std::move(done));
    return duration;
}

float LevelDroneMotions::RotateDegrees(float angle, bool clockWise, Callback done) {
    static constexpr float DegreesASecond = 90;
    static constexpr float Briskness = 0.65f;  // the turn itself takes only this part of the time
    // For 90 degrees the caller is told 1 second, but the turn takes 0.65 seconds at normal speed
    // and `done` follows right after it.
    const float duration = std::abs(angle) / DegreesASecond;
    Run(Turn(m_Drone, WorldUp, clockWise ? angle : -angle, duration * Briskness).OnComplete(std::move(done)));
    return duration;
}

float LevelDroneMotions::RotateSelf(int loops, bool clockWise, Callback done) {
    static constexpr float SecondsADegree = 0.0083f;
    const float angle = loops * 360.f;
    const float duration = angle * SecondsADegree;
    Run(Turn(m_Drone, WorldUp, clockWise ? angle : -angle, duration).OnComplete(std::move(done)));
    return duration;
}

float LevelDroneMotions::DroneFlip(Direction direction, Callback done) {
    static constexpr float FlipSeconds = 1;
    static constexpr int LongestFlip = 2;  // cells
    const int steps = KeepMoving(m_Drone, direction, LongestFlip).moveSteps;
    if (steps == 0) {
        // Here `done` runs before the method returns, so a caller must have its own state ready
        // before it asks for a flip. The usual second is told all the same.
        done();
        return FlipSeconds;
    }
    const auto [points, turn] = BezierUtility::GetFlipPath(m_Drone, direction, HorizontalStep, steps);
    // One vector carries the whole turn: its direction is the axis and its length the degrees.
    DroneFlipRotateTween = Turn(m_Drone, turn.normalized(), turn.length(), FlipSeconds).SetTimeScale(m_LevelGameSpeed);
    // Turn and flight last equally long, so only the flight reports the end; giving `done` to both
    // would answer twice.
    DroneFlipMoveTween =
        FlyAlong(m_Drone, points, FlipSeconds).SetTimeScale(m_LevelGameSpeed).OnComplete(std::move(done));
    return FlipSeconds;
}

float LevelDroneMotions::BouncingFlight(float height, int loops, Callback done) {
    // A hover of no seconds still calls `done`, so a command with no loops gets its answer too.
    if (loops <= 0) return DroneHovering(0, std::move(done));
    const QVector3D start = m_Drone.Position();
    const float duration = SecondsAUnit * std::abs(height);
    // The duration covers one trip there and back: a height of 2 with 3 loops takes 6 times
    // SecondsAUnit. A negative height dips below the start first, and abs keeps its time positive.
    Run(FlyAlong(m_Drone, {start + WorldUp * height, start}, duration).SetLoops(loops).OnComplete(std::move(done)));
    return duration * loops;
}

// The circle leads through the drone. Its centre is ahead, so the drone looks there already and only takes a breath.
void LevelDroneMotions::RotateAroundPoint(float radius, bool clockWise, Callback done) {
    static constexpr float BreathSeconds = 0.3f;
    const float length = radius * HorizontalStep;
    const QVector3D centre = m_Drone.Position() + m_Drone.Forward() * length;
    DroneHovering(BreathSeconds, [=, this] { FlyCircle(centre, length, clockWise, done); });
}

void LevelDroneMotions::FlyCircle(const QVector3D& centre, float radius, bool clockWise, Callback done) {
    static constexpr float DegreesAPoint = 5;
    // LookAt overwrites the rotation in every step of the circle, so it is saved here for the turn
    // back at the end.
    const QQuaternion rotation = m_Drone.Rotation();
    const float duration = SecondsAUnit * 2 * std::numbers::pi_v<float> * radius;
    FlyAlong(m_Drone, BezierUtility::CirclePath(m_Drone, WorldUp, centre, radius, DegreesAPoint, clockWise), duration)
        .OnUpdate([=, this] {
            m_Drone.LookAt(centre);
            CheckLeftOrRightBlock(m_Drone, clockWise, {}, done);
        })
        .OnComplete([=, this] { TurnTo(m_Drone, rotation, SettleSeconds).OnComplete(done); });
}

void LevelDroneMotions::DroneMoveForward(int allSteps, Direction direction, Callback done) {
    const QVector3D way = KeepMoving(m_Drone, direction, allSteps, true).way;
    MoveAndSettle(m_Drone.Position() + way, SecondsAUnit * way.length(), std::move(done));
}

void LevelDroneMotions::DroneMoveHalfStep(Direction direction, Callback done) {
    static constexpr float SecondsAWay = 0.5f;
    // Earlier motions have to end first, or they would go on writing the position while this one
    // flies from the place where the push met the drone.
    Tween::KillAll(&m_Drone);
    const QVector3D start = m_Drone.Position();
    const QVector3D bump = start + GetDirection(m_Drone, direction) * HorizontalStep / 2;
    const Sequence thereAndBack = Sequence::Create();
    thereAndBack.Append(MoveTo(m_Drone, bump, SecondsAWay)).Append(MoveTo(m_Drone, start, SecondsAWay));
    Run(thereAndBack.SetTarget(&m_Drone, m_Drone.Life()).OnComplete([this, done = std::move(done)] { Settle(done); }));
}

void LevelDroneMotions::UpdateLightEffect(const LevelFunctionData& light) {
    const QColor color = GetDroneLight(ColorModeParse(light.ColorMode));
    // Thrown before UpdateDroneEmissionEffect is called, so a command without a mode leaves the
    // light as it was.
    if (light.LightEffectMode.isEmpty()) throw ValueError(light.LightEffectMode);
    UpdateDroneEmissionEffect(*m_Emission, color, light.Duration, LightEffectModeParse(light.LightEffectMode));
}

void LevelDroneMotions::StopLightEffect() { m_Emission->TogglePauseOrKillEmissionTween(true); }

void LevelDroneMotions::SetLevelGameSpeed(float speed) {
    m_LevelGameSpeed = speed;
    // Copies of the tweens are enough, as they are handles to the running motions. The flip has to
    // be named here because it does not pass through Run.
    for (const Tween& motion : {m_Tween, DroneFlipMoveTween, DroneFlipRotateTween}) motion.SetTimeScale(speed);
}

void LevelDroneMotions::Stop() {
    // The callbacks of the motions hold `this`, and the destructor relies on this call to end them
    // before the object is gone.
    Tween::KillAll(&m_Drone);
    StopLightEffect();
}

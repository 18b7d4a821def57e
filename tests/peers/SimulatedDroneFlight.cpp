/*
 * Flies a drone in steps of a hundredth of a second on four axes: x, y, height and heading. Orders
 * such as Move or Land only leave a target, a waiting time or a figure behind; StepOnce then lets
 * the sticks, else the figure, else the targets drive the axes. A new order calls HoldStill first,
 * which ends the one before it, and then sets its own values, which HoldStill would overwrite. On
 * the ground, or disarmed in the air, Fall takes over.
 */
#include "peers/SimulatedDroneFlight.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr double MaxSpeed = 200, MaxClimb = 100, MaxTurn = 120;
constexpr double LandingSpeed = 40, MinSpeed = 10;
constexpr double Ceiling = 1000, Fence = 10000;
constexpr double Gravity = 981;
constexpr double FlipSeconds = 1;
constexpr double CircleSpeed = 100, BounceSeconds = 2;
constexpr double SticksLastSeconds = 0.5;  // a pilot who falls silent has let go
constexpr double SecondsAStep = 0.01;

}  // namespace

// The heading has no limits and isn't wrapped to one turn, so an order for 720 degrees really goes
// round twice.
SimulatedDroneFlight::SimulatedDroneFlight()
    : m_Axes{Axis{.acceleration = 200, .lowest = -Fence, .highest = Fence},
             Axis{.acceleration = 200, .lowest = -Fence, .highest = Fence},
             Axis{.acceleration = 150, .lowest = 0, .highest = Ceiling},
             Axis{.acceleration = 360, .lowest = -HUGE_VAL, .highest = HUGE_VAL}} {}

void SimulatedDroneFlight::Arm() {
    if (!Airborne()) m_Phase = Phase::Ready;
}

// Standby in the air makes StepOnce call Fall. Fall leaves a figure alone, so without the reset
// Busy would stay true on the ground.
void SimulatedDroneFlight::Disarm() {
    m_Phase = Phase::Standby;
    m_Figure.reset();
}

void SimulatedDroneFlight::TakeOff(double height) {
    if (Airborne()) return;
    m_Start = Now();
    HoldStill();
    m_Axes[AxisZ].Aim(std::clamp(height, 20.0, Ceiling), MaxClimb);
    m_Phase = Phase::TakingOff;
}

void SimulatedDroneFlight::Land() {
    if (!Airborne()) return;
    // HoldStill aims every axis at its braking point, the height too, so the ground can only
    // become the target after it.
    HoldStill();
    m_Axes[AxisZ].Aim(0, LandingSpeed);
    m_Phase = Phase::Landing;
}

bool SimulatedDroneFlight::Move(double forward, double left, double up, double speed) {
    const double height = Height() + up;
    if (!Airborne() || height <= 0 || height > Ceiling) return false;
    HoldStill();
    m_Phase = Phase::Flying;
    const auto [x, y] = Turned(forward, left);
    // Each axis gets its share of the speed, so that the way is about straight: 300 ahead and 400
    // up at speed 100 is a distance of 500, thus 60 ahead and 80 up. At least 1, or a move by
    // nothing would divide by zero.
    const double distance = std::max(std::hypot(x, y, up), 1.0);
    speed = std::clamp(speed, MinSpeed, MaxSpeed);
    m_Axes[AxisX].Aim(X() + x, speed * std::abs(x) / distance);
    m_Axes[AxisY].Aim(Y() + y, speed * std::abs(y) / distance);
    m_Axes[AxisZ].Aim(height, std::min(speed * std::abs(up) / distance, MaxClimb));
    return true;
}

bool SimulatedDroneFlight::Turn(double degrees, double speed) {
    if (!Hold(0)) return false;
    m_Axes[AxisYaw].Aim(Heading() + degrees, std::clamp(speed, MinSpeed, MaxTurn));
    return true;
}

// Hold(0) is also how Turn and Fly begin: it refuses on the ground, ends the last order and sets
// Flying. A longer time keeps Busy true until StepOnce has counted it down.
bool SimulatedDroneFlight::Hold(double seconds) {
    if (!Airborne()) return false;
    HoldStill();
    m_Phase = Phase::Flying;
    m_Waiting = seconds;
    return true;
}

bool SimulatedDroneFlight::Flip() {
    if (!Hold(FlipSeconds)) return false;
    m_Phase = Phase::Stunt;
    return true;
}

std::pair<double, double> SimulatedDroneFlight::Turned(double forward, double left) const {
    const double heading = Heading() * std::numbers::pi / 180;
    return {forward * std::cos(heading) - left * std::sin(heading),
            forward * std::sin(heading) + left * std::cos(heading)};
}

// The reverse of Turned, with the heading at the start and right in place of left: after a start
// at heading 90, y 100 is 100 ahead and 0 to the right.
SimulatedDroneFlight::Way SimulatedDroneFlight::SeenFromStart(double x, double y) const {
    const double heading = m_Start[AxisYaw] * std::numbers::pi / 180;
    return {.right = x * std::sin(heading) - y * std::cos(heading),
            .ahead = x * std::cos(heading) + y * std::sin(heading)};
}

// Half way round an ellipse that is twice as long as it is wide.
bool SimulatedDroneFlight::Curve(double forward, double left, double up, double speed, bool clockwise) {
    const auto [x, y] = Turned(forward, left);
    const double level = std::hypot(x, y);
    const auto [asideX, asideY] = level > 0 ? std::pair(-y / level, x / level) : Turned(0, 1);
    const double half = std::hypot(level, up) / 2;
    const double bulge = clockwise ? half : -half;
    const Place start = Now();
    // The control point pulls the path aside: for 200 forward, clockwise, it lies 100 ahead and
    // 100 left, and at t = 0.5 the drone is 100 ahead and 50 left.
    const Place way{x, y, up, 0}, control{x / 2 + asideX * bulge, y / 2 + asideY * bulge, up / 2, 0};
    const auto at = [=](double t) {
        Place place = start;
        for (int i = 0; i < 4; ++i) place[i] += 2 * t * (1 - t) * control[i] + t * t * way[i];
        return place;
    };
    return Fly(at, half * (std::numbers::pi / 2 + 1) / std::clamp(speed, MinSpeed, MaxSpeed));
}

// The angle takes the sign of the radius, and the heading grows with it. From heading 0 with
// radius 100, a quarter of the way is at x 100, y -100 and heading 90.
bool SimulatedDroneFlight::Circle(double radius) {
    const auto [x, y] = Turned(std::abs(radius), 0);  // to the centre
    const auto at = [start = Now(), x = x, y = y, way = std::copysign(2 * std::numbers::pi, radius)](double part) {
        const double angle = way * part;
        return Place{start[AxisX] + x - x * std::cos(angle) + y * std::sin(angle),
                     start[AxisY] + y - x * std::sin(angle) - y * std::cos(angle), start[AxisZ],
                     start[AxisYaw] + angle * 180 / std::numbers::pi};
    };
    return Fly(at, 2 * std::numbers::pi * std::abs(radius) / CircleSpeed);
}

bool SimulatedDroneFlight::VerticalCircle(double radius) {
    const auto [x, y] = Turned(radius, 0);
    const auto at = [start = Now(), x = x, y = y, radius = std::abs(radius)](double part) {
        const double angle = 2 * std::numbers::pi * part;
        return Place{start[AxisX] + x * std::sin(angle), start[AxisY] + y * std::sin(angle),
                     start[AxisZ] + radius * (1 - std::cos(angle)), start[AxisYaw]};
    };
    return Fly(at, 2 * std::numbers::pi * std::abs(radius) / CircleSpeed);
}

bool SimulatedDroneFlight::Bounce(double height, int times) {
    const auto at = [start = Now(), height, times](double part) {
        Place place = start;
        place[AxisZ] += height * std::abs(std::sin(std::numbers::pi * times * part));
        return place;
    };
    return Fly(at, BounceSeconds * times);
}

bool SimulatedDroneFlight::Fly(std::function<Place(double part)> at, double seconds) {
    // Checked before Hold, so that a refused figure leaves the present order running.
    for (const double part : {0.25, 0.5, 0.75, 1.0}) {
        const double height = at(part)[AxisZ];
        if (height <= 0 || height > Ceiling) return false;
    }
    if (!Hold(0)) return false;
    m_Figure = {.at = std::move(at), .seconds = std::max(seconds, SecondsAStep)};
    return true;
}

void SimulatedDroneFlight::FollowFigure(double seconds) {
    m_Figure->passed += seconds;
    const double part = std::min(m_Figure->passed / m_Figure->seconds, 1.0);
    const Place place = m_Figure->at(part * part * (3 - 2 * part));  // gathers speed, and loses it again
    for (size_t i = 0; i < m_Axes.size(); ++i) {
        Axis& axis = m_Axes[i];
        // HoldStill brakes from this velocity if the figure is broken off. The target goes along,
        // or GoToTarget would fly to an old one afterwards.
        axis.velocity = part < 1 ? (place[i] - axis.position) / seconds : 0;
        axis.position = axis.target = place[i];
    }
    if (part == 1) m_Figure.reset();
}

void SimulatedDroneFlight::Steer(const Sticks& sticks) {
    m_Sticks = sticks;
    m_SticksAge = 0;
    // Both sticks down and outward start the motors, more throttle then lifts the drone off.
    if (sticks.forward < -600 && sticks.right > 600 && sticks.up < -600 && sticks.turnRight < -600) Arm();
    if (m_Phase == Phase::Ready && sticks.up > 0) {
        m_Start = Now();
        m_Phase = Phase::Flying;
    }
    // Centred sticks don't interrupt an order, and no sticks take over during a take-off, a
    // landing or a flip.
    if (m_Phase == Phase::Flying && sticks != Sticks{}) {
        m_Steered = true;
        m_Waiting = 0;
        m_Figure.reset();
    }
}

void SimulatedDroneFlight::Follow(const Place& place, std::chrono::milliseconds time) {
    constexpr double fastest = 300;
    const double seconds = time.count() / 1000.0;
    if (!Airborne()) m_Start = Now();
    HoldStill();
    m_Phase = Phase::Flying;
    Place next = place;
    // The short way round: from heading 350 to a place with 10 gives 370.
    next[AxisYaw] = Heading() + std::remainder(place[AxisYaw] - Heading(), 360);
    for (int i = AxisX; i <= AxisYaw; ++i) {
        Axis& axis = m_Axes[i];
        const double way = std::clamp(next[i] - axis.position, -fastest * seconds, fastest * seconds);
        axis.position += way;
        axis.velocity += (way / seconds - axis.velocity) / 10;  // the places come in steps
        axis.Aim(axis.position, MinSpeed);
    }
}

void SimulatedDroneFlight::Carry(double x, double y) {
    if (Airborne()) return;
    m_Axes[AxisX].position = x;
    m_Axes[AxisY].position = y;
}

void SimulatedDroneFlight::Face(double heading) {
    if (!Airborne()) m_Axes[AxisYaw].position = heading;
}

void SimulatedDroneFlight::Step(std::chrono::milliseconds time) {
    if (Airborne()) m_TimeInTheAir += time;
    const double seconds = time.count() / 1000.0;
    // Rounded to whole steps: 16 milliseconds make two, 4 make none.
    for (int steps = std::lround(seconds / SecondsAStep); steps > 0; --steps) StepOnce(SecondsAStep);
}

bool SimulatedDroneFlight::Busy() const {
    const bool underWay = std::ranges::any_of(m_Axes, [](const Axis& axis) { return axis.position != axis.target; });
    return !m_Steered && (m_Waiting > 0 || m_Figure || underWay);
}

void SimulatedDroneFlight::StepOnce(double seconds) {
    if (!Airborne()) return Fall(seconds);
    m_Waiting = std::max(0.0, m_Waiting - seconds);
    if (m_Steered) {
        FollowSticks(seconds);
    } else if (m_Figure) {
        FollowFigure(seconds);
    } else {
        for (Axis& axis : m_Axes) axis.GoToTarget(seconds);
    }
    if (m_Phase == Phase::Landing && Height() == 0) m_Phase = Phase::Standby;
    if ((m_Phase == Phase::TakingOff || m_Phase == Phase::Stunt) && !Busy()) m_Phase = Phase::Flying;
}

// Runs on the ground too, where the height sinks below zero and is put back in the same step,
// which clears velocities, targets and steering. In the air x and y stay as they are.
void SimulatedDroneFlight::Fall(double seconds) {
    Axis& z = m_Axes[AxisZ];
    z.velocity -= Gravity * seconds;
    z.position += z.velocity * seconds;
    if (z.position > 0) return;
    z.position = 0;
    for (Axis& axis : m_Axes) {
        axis.velocity = 0;
        axis.target = axis.position;
    }
    m_Steered = false;
    m_Waiting = 0;
}

void SimulatedDroneFlight::FollowSticks(double seconds) {
    m_SticksAge += seconds;
    if (m_SticksAge > SticksLastSeconds) m_Sticks = {};

    const double heading = Heading() * std::numbers::pi / 180;
    const double forward = m_Sticks.forward / 1000.0 * m_StickSpeed;
    // Sticks count to the right, but y and heading to the left, hence the minus here and for the
    // yaw. Half a stick at stick speed 200 is 100 a second.
    const double left = -m_Sticks.right / 1000.0 * m_StickSpeed;
    m_Axes[AxisX].Drive(forward * std::cos(heading) - left * std::sin(heading), seconds);
    m_Axes[AxisY].Drive(forward * std::sin(heading) + left * std::cos(heading), seconds);
    m_Axes[AxisZ].Drive(m_Sticks.up / 1000.0 * MaxClimb, seconds);
    m_Axes[AxisYaw].Drive(-m_Sticks.turnRight / 1000.0 * MaxTurn, seconds);

    if (m_Sticks == Sticks{}) HoldStill();
    if (Height() == 0 && m_Sticks.up < 0) m_Phase = Phase::Standby;
}

// Every axis comes to rest as soon as it can.
void SimulatedDroneFlight::HoldStill() {
    m_Steered = false;
    m_Waiting = 0;
    m_Figure.reset();
    for (Axis& axis : m_Axes) {
        // Multiplying by the absolute value keeps the sign: at velocity -200 and acceleration 200
        // the axis comes to rest 100 further back.
        const double stoppingDistance = axis.velocity * std::abs(axis.velocity) / (2 * axis.acceleration);
        axis.Aim(axis.position + stoppingDistance, std::abs(axis.velocity) + MinSpeed);
    }
}

void SimulatedDroneFlight::Axis::Drive(double wantedVelocity, double seconds) {
    const double change = acceleration * seconds;
    velocity += std::clamp(wantedVelocity - velocity, -change, change);
    position += velocity * seconds;
    if (position < lowest || position > highest) {
        position = std::clamp(position, lowest, highest);
        velocity = 0;
    }
}

void SimulatedDroneFlight::Axis::GoToTarget(double seconds) {
    const double distance = target - position;
    // The highest speed from which the axis can still stop in time: 25 left at acceleration 200
    // allows 100.
    const double stoppingSpeed = std::sqrt(2 * acceleration * std::abs(distance));
    Drive(std::copysign(std::min(speed, stoppingSpeed), distance), seconds);
    // The steps could otherwise carry the axis to and fro across its target, while Busy and the
    // end of a landing wait for exact equality.
    if (std::abs(target - position) < 0.1 && std::abs(velocity) < 4 * acceleration * seconds) {
        position = target;
        velocity = 0;
    }
}

void SimulatedDroneFlight::Axis::Aim(double newTarget, double newSpeed) {
    // Drive stops at the limits, so a target beyond them would never be reached and Busy would
    // stay true.
    target = std::clamp(newTarget, lowest, highest);
    speed = newSpeed;
}

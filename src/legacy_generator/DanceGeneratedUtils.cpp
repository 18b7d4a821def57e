/*
 * Each motion starts from Last(), works out the following frames and appends them with Add, so the
 * order of the calls is the order of the show. Straight motions share Advance, curves share Arc
 * and rotations share Turn. New frames are dark until Light colours them. The speed sets the
 * length of a step for flights along a line and the number of frames of flycurve; turns, jumps,
 * circles and take-off have a pace of their own. setInitPosition comes first, as waitSec adds
 * nothing without it.
 */
#include "legacy_generator/DanceGeneratedUtils.h"

#include "legacy_generator/UserUtils.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace Modules::Communication;
using std::numbers::pi;

// The room in which drones may fly, in metres.
static constexpr double LowestFlight = 1;
static constexpr double Border = 32;
static constexpr double DistanceToBorder = 0.5;  // added to both coordinates

static constexpr double RisePerFrame = 0.02223222330212593;  // of take-off and landing
static constexpr float EndOfGround = 0.4f;                   // below it a drone counts as taking off or landing
static constexpr double Degree = pi / 180;

double DanceGeneratedUtils::MaxHeight() { return UserUtils::getDroneType() == 3 ? 8 : 30; }

// Clearing control and colour keeps a flip or a light from spreading into the frames that a motion
// derives from this one.
Frame DanceGeneratedUtils::Last() const {
    Frame frame = m_Frames.empty() ? m_Start : m_Frames.back();
    frame.ctr = Control::Flight;
    frame.r = frame.g = frame.b = 0;
    return frame;
}

void DanceGeneratedUtils::Add(const Frame& frame) {
    constexpr size_t Hour = 60 * 60 * size_t(frequent);
    // At 30 frames a second the limit is 108000 frames. It also ends a motion whose loop would
    // otherwise go on without end.
    if (m_Frames.size() == Hour) throw DanceTooLong();
    m_Frames.push_back(frame);
}

void DanceGeneratedUtils::setInitPosition(double x, double y, double z) {
    m_Start.x = x / 100;
    m_Start.y = y / 100;
    m_Start.z = z / 100;
    m_IsSetPosition = true;
}

void DanceGeneratedUtils::take_off() {
    constexpr int Frames = 45;
    Frame frame = Last();
    frame.yaw = 0;
    frame.z = 0;
    for (int i = 0; i < Frames; ++i) {
        // The first frame stays on the ground, the next 43 rise to about 0.956 m, and the last is
        // set to exactly 1 m. Of these, frames 1 to 17 are below 0.4 m and carry TakeOff.
        if (i > 0) frame.z = i == Frames - 1 ? 1 : frame.z + RisePerFrame;
        frame.ctr = frame.z > 0 && frame.z < EndOfGround ? Control::TakeOff : Control::Flight;
        Add(frame);
    }
}

void DanceGeneratedUtils::landing() {
    Frame frame = Last();
    // Down to 1 m the drone sinks at its set speed and may pass that height by less than a step;
    // below, the rate is fixed.
    while (frame.z > 1) {
        frame.z -= step();
        Add(frame);
    }
    while (frame.z > 0) {
        // Ending on exactly 0 stops the loop and gives the last frame the control Flight.
        frame.z = frame.z > RisePerFrame ? frame.z - RisePerFrame : 0;
        frame.ctr = frame.z > 0 && frame.z < EndOfGround ? Control::Landing : Control::Flight;
        Add(frame);
    }
}

// Calls `move` for each frame with the length of its step; the last one is what remains.
template <class Move>
void DanceGeneratedUtils::Advance(double distance, const Move& move) {
    // A distance of 0 or less adds no frame, which the callers use at their limits. At speed 1 a
    // step is about 0.03334 m, so 0.1 m takes three frames, the last with the remaining 0.03331 m.
    for (double rest = distance; rest > 0; rest -= float(step())) {
        Frame frame = Last();
        move(frame, std::min(step(), rest));
        Add(frame);
    }
}

void DanceGeneratedUtils::move_up(double distance) {
    Advance(std::min(distance, MaxHeight() - Last().z), [this](Frame& frame, double length) {
        // As soon as a full step would reach the ceiling the height is set to it, so rounding
        // can't carry the drone beyond.
        frame.z = frame.z + step() >= MaxHeight() ? MaxHeight() : frame.z + length;
    });
}

void DanceGeneratedUtils::move_down(double distance) {
    // At or below 1 m the distance is 0 or less, and the drone stays where it is without a new
    // frame.
    Advance(std::min(distance, Last().z - LowestFlight), [this](Frame& frame, double length) {
        frame.z = frame.z - step() <= LowestFlight ? LowestFlight : frame.z - length;
    });
}

// A drone at the border waits there until its time is over.
void DanceGeneratedUtils::MoveAlong(double distance, double directionX, double directionY) {
    const auto isInside = [this](double place, double direction) {
        // With the added 0.5 m, the next place must stay below 31.5 m in a positive direction and
        // above -32.5 m in a negative one. signbit also counts -0.0 as negative.
        const double next = place + step() * direction + DistanceToBorder;
        return std::signbit(direction) ? next > -Border : next < Border;
    };
    Advance(distance, [&](Frame& frame, double length) {
        // Both coordinates must pass, so the drone doesn't slide along a border. Advance still
        // adds the unchanged frame, which keeps the duration the same.
        if (!isInside(frame.x, directionX) || !isInside(frame.y, directionY)) return;
        frame.x += length * directionX;
        frame.y += length * directionY;
    });
}

// The heading is read once, as the motion doesn't change it. A yaw of 0 gives the direction (0,
// 1), along y; a quarter turn clockwise gives (1, 0).
void DanceGeneratedUtils::move_front(double distance) {
    const double yaw = Last().yaw;
    MoveAlong(distance, std::sin(yaw), std::cos(yaw));
}

void DanceGeneratedUtils::move_back(double distance) {
    const double yaw = Last().yaw;
    MoveAlong(distance, -std::sin(yaw), -std::cos(yaw));
}

// A quarter turn anticlockwise from the front: a yaw of 0 gives (-1, 0).
void DanceGeneratedUtils::move_left(double distance) {
    const double yaw = Last().yaw;
    MoveAlong(distance, -std::cos(yaw), std::sin(yaw));
}

void DanceGeneratedUtils::move_right(double distance) {
    const double yaw = Last().yaw;
    MoveAlong(distance, std::cos(yaw), -std::sin(yaw));
}

void DanceGeneratedUtils::waitSec(int seconds) {
    if (!m_IsSetPosition) return;
    for (double frames = seconds * frequent; frames > 0; --frames) Add(Last());
}

void DanceGeneratedUtils::jump(double height) {
    constexpr double Lowest = 0.2, Highest = 2, SmallestRise = 0.25, RisePerFrame = 0.01;
    if (height < Lowest || height > Highest) return;
    const Frame ground = Last();
    height = std::min(height, MaxHeight() - ground.z);
    int framesUp = 0;
    // Height decides the time: one frame for each centimetre, so 0.2 m stays up for about 20
    // frames and then as long at the old height. The rise itself happens from one frame to the
    // next and is at least 0.25 m.
    for (double rest = height; rest > 0; rest -= RisePerFrame) ++framesUp;
    Frame top = ground;
    top.z += std::max(height, SmallestRise);
    for (int i = 0; i < framesUp; ++i) Add(top);
    for (int i = 0; i < framesUp; ++i) Add(ground);
}

void DanceGeneratedUtils::a2b(double x, double y, double z) {
    constexpr double Farthest = 5, Excess = 0.00001;
    Frame frame = Last();
    const double dx = std::clamp(x - frame.x, -Farthest, Farthest);
    const double dy = std::clamp(y - frame.y, -Farthest, Farthest);
    const double dz = std::clamp(z, LowestFlight, MaxHeight()) - frame.z;
    const double distance = std::hypot(dx, dy, dz);
    // Without a distance there is no direction, and the divisions below would be by 0.
    if (distance == 0) return;

    const auto add = [&](double part) {
        frame.x += part * (step() * dx / distance + Excess);
        frame.y += part * (step() * dy / distance + Excess);
        frame.z += part * (step() * dz / distance + Excess);
        Add(frame);
    };
    // Usually not whole: 0.05 m at speed 1 gives 1.5 frames, which is one full step and then one
    // of half the length.
    const double frames = distance / m_Speed * frequent;
    for (int i = 0; i < int(frames + Excess); ++i) add(1);
    const double rest = frames - std::trunc(frames);
    if (rest > 0) add(rest);
}

// Clockwise when the angle is positive. The circle's radius follows from where the drone is.
void DanceGeneratedUtils::Arc(double centreX, double centreY, double angle, double frames, const Frame& end) {
    const Frame start = Last();
    const double radius = std::hypot(start.x - centreX, start.y - centreY);
    // atan2 takes x before y, so the bearing counts clockwise from y, like the yaw.
    const double bearing = std::atan2(start.x - centreX, start.y - centreY);
    // The loop stops before the last frame, and `end` is added as given, so rounding doesn't move
    // the goal. A whole number of `frames` yields just that many; the height changes evenly and
    // the yaw stays.
    for (double i = 1; i < frames; ++i) {
        Frame frame = start;
        frame.x = centreX + radius * std::sin(bearing + angle * i / frames);
        frame.y = centreY + radius * std::cos(bearing + angle * i / frames);
        frame.z += (end.z - start.z) * i / frames;
        Add(frame);
    }
    Add(end);
}

void DanceGeneratedUtils::encircle(double radius, int direction) {
    constexpr double SecondsPerTurn = 6 * pi;
    const double side = direction == 0 ? 1 : -1;
    const Frame start = Last();
    // The centre lies on the x axis beside the drone whatever its yaw. A turn takes 566 frames for
    // each radius and speed: 6 * pi * 30 is 565.5, rounded up.
    Arc(start.x + side * radius, start.y, side * 2 * pi, std::ceil(SecondsPerTurn * frequent), start);
}

void DanceGeneratedUtils::flycurve(double x, double y, double z, int direction) {
    const Frame start = Last();
    Frame end = start;
    end.x = x;
    end.y = y;
    end.z = z;
    const double radius = std::hypot(x - start.x, y - start.y) / 2;
    // The centre is halfway between start and end, and the time follows from the length of the
    // arc: 2 m apart at speed 1 gives a radius of 1 and 95 frames. Without a change in x and y
    // there is one frame, the end itself.
    Arc((x + start.x) / 2, (y + start.y) / 2, direction == 0 ? pi : -pi,
        std::ceil(radius * pi / m_Speed * frequent + 0.00001), end);
}

void DanceGeneratedUtils::tumble(int flip) {
    constexpr int SecondsToCalm = 3;
    Frame frame = Last();
    frame.ctr = flip;
    // The flip is commanded in this one frame; the 90 waiting frames after it get the control
    // Flight from Last().
    Add(frame);
    waitSec(SecondsToCalm);
}

// The heading stays within half a turn to either side.
void DanceGeneratedUtils::Turn(double degrees, double degreesPerFrame) {
    const double change = degreesPerFrame * Degree;
    // The sign of degreesPerFrame alone decides the side: 360 degrees at -0.5 are 720 frames to
    // the left. Negative degrees add nothing.
    for (double frames = std::nearbyint(degrees / std::abs(degreesPerFrame)); frames > 0; --frames) {
        Frame frame = Last();
        // Checked before the step: at half a turn to the right, another degree to the right gives
        // -179 degrees.
        if (change < 0 && frame.yaw <= -pi) frame.yaw += 2 * pi;
        if (change > 0 && frame.yaw >= pi) frame.yaw -= 2 * pi;
        frame.yaw += change;
        Add(frame);
    }
}

void DanceGeneratedUtils::turnLeft(double degrees) { Turn(degrees, -1); }

void DanceGeneratedUtils::turnRight(double degrees) { Turn(degrees, 1); }

void DanceGeneratedUtils::selfRotate(int turns, int direction) { Turn(360. * turns, direction == 0 ? 1 : -1); }

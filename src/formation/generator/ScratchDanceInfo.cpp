#include "formation/generator/ScratchDanceInfo.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using std::numbers::pi;

// Where drones fly, in metres. The walls leave room for half a metre.
static constexpr double Height = 300, Low = 0;
static constexpr double Right = 32, Left = -32, Front = 32, Back = -32;
static constexpr double DistanceToWall = 0.5;

static constexpr size_t MaxFrames = 60 * 60 * 30;  // an hour
static constexpr double FramesPerMetre = 120;      // at speed 1
static constexpr double Surplus = 0.00001f;        // makes up for what rounding takes away

static double Step(double speed) { return speed / FramesPerMetre + Surplus; }  // metres a frame

// Takes steps until a distance is covered; the last one is as short as what remains.
template <class Take>
static void CoverDistance(double distance, double step, const Take& take) {
    for (; distance > 0; distance -= float(step)) take(std::min(step, distance));
}

DanceFrame ScratchDanceInfo::Last() const {
    if (m_Frames.empty()) return {.x = InitialInX, .y = InitialInY};
    const DanceFrame& last = m_Frames.back();
    return {.x = last.x, .y = last.y, .z = last.z, .yaw = last.yaw};
}

void ScratchDanceInfo::Add(const DanceFrame& frame) {
    if (m_Frames.size() == MaxFrames) throw DanceTooLong();
    m_Frames.push_back(frame);
}

void ScratchDanceInfo::Light(const DanceLight& light) {
    m_Lights.Paint(std::span(m_Frames).subspan(m_LitFrames), light);
    m_LitFrames = m_Frames.size();
}

void ScratchDanceInfo::SetInitialPosition(double x, double y) {
    InitialInX = x;
    InitialInY = y;
    m_SetPosition = true;
}

// Drones switch their own way of flying at this height when they take off and land.
static bool IsNearGround(double z) { return z > 0 && z < 0.4f; }

void ScratchDanceInfo::TakeOff() {
    constexpr double ClimbOfFrame = 0.0055655555553029345;
    for (int i = 0; i < TakeOffFrameRate; ++i) {
        DanceFrame frame = Last();
        frame.z = i == 0 ? 0 : i == TakeOffFrameRate - 1 ? 1 : frame.z + ClimbOfFrame;
        frame.yaw = 0;
        frame.ctr = IsNearGround(frame.z) ? 1 : 0;
        Add(frame);
    }
}

void ScratchDanceInfo::Landing() {
    constexpr double DescentOfFrame = 0.022232222221969602;
    while (!m_Frames.empty() && m_Frames.back().z > 0) {
        DanceFrame frame = Last();
        frame.z = frame.z > DescentOfFrame ? frame.z - DescentOfFrame : 0;
        frame.ctr = IsNearGround(frame.z) ? 4 : 0;
        Add(frame);
    }
}

void ScratchDanceInfo::WaitSeconds(float seconds) {
    if (!m_SetPosition) return;
    const float count = std::floor(seconds * 30);
    for (int i = 0; float(i) < count; ++i) Add(Last());
}

void ScratchDanceInfo::Move(Direction direction, double distance, double speed) {
    const double yaw = Last().yaw;
    const double x = std::sin(yaw), y = std::cos(yaw);  // ahead
    switch (direction) {
        case Direction::Up:
        case Direction::Down:
            return MoveVertically(distance, speed, direction == Direction::Up);
        case Direction::Left:
            return MoveSideways(distance, speed, -y, x);
        case Direction::Right:
            return MoveSideways(distance, speed, y, -x);
        case Direction::Forward:
            return MoveSideways(distance, speed, x, y);
        case Direction::Back:
            return MoveSideways(distance, speed, -x, -y);
    }
}

void ScratchDanceInfo::MoveVertically(double distance, double speed, bool isUp) {
    const double step = Step(speed);
    const double z = Last().z;
    CoverDistance(std::min(distance, isUp ? Height - z : z - Low), step, [&](double covered) {
        DanceFrame frame = Last();
        if (isUp) {
            frame.z = frame.z + step < Height ? frame.z + covered : Height;
        } else {
            frame.z = frame.z - step > Low ? frame.z - covered : Low;
        }
        Add(frame);
    });
}

// Whether a step stays clear of the wall that it leads to. A drone beyond a wall may come back.
static bool IsFree(double position, double step, double lowWall, double highWall) {
    const double next = position + step + DistanceToWall;
    return std::signbit(step) ? next > lowWall : next < highWall;
}

// At a wall the drone waits until the others have got as far.
void ScratchDanceInfo::MoveSideways(double distance, double speed, double directionX, double directionY) {
    const double step = Step(speed);
    CoverDistance(distance, step, [&](double covered) {
        DanceFrame frame = Last();
        if (IsFree(frame.x, step * directionX, Left, Right) && IsFree(frame.y, step * directionY, Back, Front)) {
            frame.x += covered * directionX;
            frame.y += covered * directionY;
        }
        Add(frame);
    });
}

void ScratchDanceInfo::MoveStraight(double x, double y, double z, double speed) {
    constexpr double Farthest = 5;  // on either axis
    const DanceFrame start = Last();
    const double dx = std::clamp(x - start.x, -Farthest, Farthest);
    const double dy = std::clamp(y - start.y, -Farthest, Farthest);
    const double dz = std::clamp(z, Low, Height) - start.z;
    const double distance = std::hypot(dx, dy, dz);
    if (distance == 0) return;

    const auto move = [&](double part) {
        const auto step = [&](double way) { return part * (Step(speed) * way / distance + Surplus); };
        DanceFrame frame = Last();
        frame.x += step(dx);
        frame.y += step(dy);
        frame.z += step(dz);
        Add(frame);
    };
    const double frames = distance / speed * FramesPerMetre;
    for (double i = 1; i <= std::trunc(frames + Surplus); ++i) move(1);
    if (const double rest = frames - std::trunc(frames); rest > 0) move(rest);
}

void ScratchDanceInfo::Bounce(int loops, double distance) {
    for (int i = 0; i < loops; ++i) {
        MoveVertically(distance, 1, true);
        MoveVertically(2 * distance, 1, false);
        MoveVertically(distance, 1, true);
    }
}

void ScratchDanceInfo::Surround(double radius, Turn turn) {
    const double side = turn == Turn::Right ? 1 : -1;
    const DanceFrame start = Last();
    const double count = std::ceil(radius * 2 * pi * FramesPerMetre + Surplus);
    for (double i = 1; i <= count; ++i) {
        const double angle = 2 * pi / count * i;
        DanceFrame frame = Last();
        frame.x = start.x + side * radius * (1 - std::cos(angle));
        frame.y = start.y + radius * std::sin(angle);
        Add(frame);
    }
}

void ScratchDanceInfo::Curve(double x, double y, double z, double speed, Turn turn) {
    const DanceFrame start = Last();
    const double centreX = (start.x + x) / 2, centreY = (start.y + y) / 2;
    const double radius = std::hypot(x - start.x, y - start.y) / 2;
    const double startAngle = std::atan2(start.x - centreX, start.y - centreY);
    const double count = std::ceil(radius * pi / speed * FramesPerMetre + Surplus);
    for (double i = 1; i < count; ++i) {
        const double angle = startAngle + (turn == Turn::Right ? 1 : -1) * pi / count * i;
        DanceFrame frame = Last();
        frame.x = centreX + radius * std::sin(angle);
        frame.y = centreY + radius * std::cos(angle);
        frame.z += (z - start.z) / count;
        Add(frame);
    }
    Add({.x = x, .y = y, .z = z, .yaw = start.yaw});
}

void ScratchDanceInfo::Rotate(float degrees, Turn turn) {
    constexpr double Degree = pi / 180;
    const float count = std::nearbyint(degrees);
    for (int i = 0; float(i) < count; ++i) {
        DanceFrame frame = Last();
        if (turn == Turn::Right) {
            frame.yaw += Degree - (frame.yaw >= pi ? 2 * pi : 0);
        } else {
            frame.yaw -= Degree - (frame.yaw <= -pi ? 2 * pi : 0);
        }
        Add(frame);
    }
}

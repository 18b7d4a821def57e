/*
 * Adds up the frames of a program block by block. For each block `Add` visits the action with a
 * new `Estimator`, which returns the frames and moves the drone's rough place along. That place
 * carries over to the next block, because the cost of climbing, landing and going somewhere
 * depends on where the drone is. Blocks therefore have to be added in the order in which they are
 * flown.
 */
#include "formation/generator/DanceEstimate.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace DanceAction;
using Direction = ScratchDanceInfo::Direction;

static constexpr float FramesPerSecond = 30;
static constexpr float HighestMove = 30;  // metres

namespace {

// How many frames each action takes, and where it leaves the drone.
struct Estimator {
    // A reference into the `DanceEstimate`, as the estimator itself lasts for one block only.
    DanceEstimate::Place& drone;

    double operator()(const std::monostate&) { return 0; }
    double operator()(const Repeat&) { return 0; }
    // 2.5 seconds are 75 frames; a negative time counts as none.
    double operator()(const Wait& wait) { return std::floor(std::max(0.f, wait.seconds) * FramesPerSecond); }
    double operator()(const Hovering& hovering) { return (*this)(Wait{hovering.seconds}); }
    double operator()(const Yaw& yaw) { return std::trunc(yaw.degrees); }
    // One frame for each degree: two circles are 720. The product is a double, so a huge number of
    // circles can't overflow an int.
    double operator()(const Rotate& rotate) { return 360. * std::max(0, rotate.circles); }
    // Only whole metres count: from 2.8 m it is 2 * 30 + 15 = 75 frames.
    double operator()(const Landing&) { return std::trunc(drone.height) * FramesPerSecond + 15; }

    double operator()(const Coordinate& coordinate) {
        if (coordinate.isKnown) {
            drone.x = coordinate.x;
            drone.y = coordinate.y;
        }
        return 0;
    }

    double operator()(const TakeOff&) {
        drone.height = 1;
        return ScratchDanceInfo::TakeOffFrameRate;
    }

    double operator()(const Move& move) {
        if (move.distance <= 0) return 0;
        float distance = move.distance;
        switch (move.direction) {
            case Direction::Up:
                // Climbing ends at the limit: 3 m up from 29 m is cut to 1 m and counts 30 frames.
                distance = std::min(distance, HighestMove - drone.height);
                drone.height += distance;
                break;
            case Direction::Down:
                if (drone.height - 1 < 1) distance = drone.height - 1;
                drone.height -= distance;
                break;
            case Direction::Left:
                drone.x -= distance;
                break;
            case Direction::Right:
                drone.x += distance;
                break;
            case Direction::Forward:
                drone.y -= distance;
                break;
            case Direction::Back:
                drone.y += distance;
                break;
        }
        return std::trunc(distance * FramesPerSecond);
    }

    // A circle takes six seconds, whatever its size.
    double operator()(const Surround& surround) {
        using std::numbers::pi;
        const double radius = surround.radius;
        // The radius cancels out, which leaves 6 * 30 = 180 frames, or one more if rounding pushes
        // `ceil` up. The test keeps 0 from being divided by 0.
        return radius > 0 ? std::ceil(radius * (2 * pi) / (radius * (pi / 3)) * FramesPerSecond) : 0;
    }

    double operator()(const Bounce& bounce) {
        if (bounce.height < 0.2f || bounce.height > 2) return 0;
        const float up = std::max(bounce.height, 0.25f);
        const bool isTooHigh = drone.height + up > HighestMove;
        // One centimetre a frame, up and down again: 0.5 m gives 2 * 50 = 100 frames.
        const double frames = 2 * std::trunc((isTooHigh ? HighestMove - drone.height : up) / 0.01f);
        drone.height += isTooHigh ? HighestMove : up;
        return frames;
    }

    double operator()(const GotoCoord& target) {
        constexpr double LargestRadius = 2.5;
        const double distance = std::hypot(target.x - drone.height, target.y - drone.y);
        MoveTo(target);
        // Half the distance is the radius of the half circle. With the radius held to 2.5 m, a
        // block counts 236 frames at most.
        return std::ceil(std::min(distance / 2, LargestRadius) * std::numbers::pi * FramesPerSecond);
    }

    double operator()(const GotoCoordX& target) {
        constexpr float Farthest = 5;
        GotoCoord nearer = target;
        // Each of x and y may change by 5 m at most, while z isn't limited. From x = 0 to x = 8 at
        // the same y and height this counts 5 m, 150 frames, and the next block starts from x = 5.
        nearer.x = std::clamp(target.x, drone.x - Farthest, drone.x + Farthest);
        nearer.y = std::clamp(target.y, drone.y - Farthest, drone.y + Farthest);
        const double distance = std::hypot(nearer.x - drone.x, nearer.y - drone.y, nearer.z - drone.height);
        MoveTo(nearer);
        return std::trunc(distance * FramesPerSecond);
    }

    void MoveTo(const GotoCoord& target) { drone = {target.x, target.y, target.z}; }
};

}  // namespace

void DanceEstimate::Add(const DanceBlock& block) {
    constexpr double Most = 1e12;  // a million of them can still be added up
    // Casting a double that doesn't fit into a `qint64` is undefined, so the clamp comes first. A
    // million blocks, as many as a `BlockBudget` allows, make 1e18 at most, which still fits.
    m_Frames += qint64(std::clamp(std::visit(Estimator{m_Drone}, block.action), -Most, Most));
}

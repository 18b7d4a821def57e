/*
 * Checks the flight and light frames of single drones. Flying gives a drone after its take-off,
 * 180 frames in and 1 m high; the tests then call actions, which append frames from where the
 * drone is, and look at the count and at chosen frames. DanceLights is tested apart on bare
 * frames: it paints over what they hold and remembers its place in the pattern between calls.
 */
#include "formation/generator/ScratchDanceInfo.h"

#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>
#include <numbers>

using Direction = ScratchDanceInfo::Direction;
using Turn = ScratchDanceInfo::Turn;

// A drone that has taken off at 0, 0.
static ScratchDanceInfo Flying() {
    ScratchDanceInfo drone(0);
    drone.SetInitialPosition(0, 0);
    drone.TakeOff();
    return drone;
}

static int Count(const ScratchDanceInfo& drone, quint8 ctr) {
    return int(std::ranges::count(drone.Frames(), ctr, &DanceFrame::ctr));
}

TEST(ScratchDanceInfo, TakesOffAndLands) {
    ScratchDanceInfo drone(0);
    drone.Landing();
    EXPECT_EQ(drone.Frames().size(), 0) << "it has not taken off";
    drone.SetInitialPosition(1.5, -2);
    drone.TakeOff();
    ASSERT_EQ(drone.Frames().size(), 180);
    EXPECT_EQ(drone.Frames()[0].z, 0);
    EXPECT_EQ(drone.Frames()[179].z, 1);
    EXPECT_EQ(drone.Frames()[179].x, 1.5);
    EXPECT_EQ(Count(drone, 1), 71);

    ScratchDanceInfo high = drone;
    drone.Landing();
    EXPECT_EQ(drone.Frames().size(), 180 + 45);
    EXPECT_EQ(drone.Frames().back().z, 0);
    EXPECT_EQ(Count(drone, 4), 18);

    // From 1 m the landing takes 45 frames, from 2 m it takes 90: the time grows with the height.
    high.Move(Direction::Up, 1, 1);
    const size_t before = high.Frames().size();
    high.Landing();
    EXPECT_EQ(high.Frames().size() - before, 90);
}

TEST(ScratchDanceInfo, EachActionHasItsLengthAndEnd) {
    struct Case {
        const char* name;
        std::function<void(ScratchDanceInfo&)> act;
        int frames;
        double x, y, z;
    };
    // One metre at 1 m/s takes 120 frames, and other counts follow from it. The circle of radius 1
    // takes 2 * 3.1416 * 120 = 754 frames, and the arc across 2 m is half of it. A bounce of 0.5 m
    // goes 0.5 m up, 1 m down and 0.5 m up. 0.03 s would be 0.9 of a frame and adds none. Going
    // down ends at the ground after 1 m, and the straight move after 5 m.
    const Case cases[] = {
        {"up", [](auto& drone) { drone.Move(Direction::Up, 1, 1); }, 120, 0, 0, 2},
        {"up slowly", [](auto& drone) { drone.Move(Direction::Up, 1, 0.5); }, 240, 0, 0, 2},
        {"down into the ground", [](auto& drone) { drone.Move(Direction::Down, 5, 1); }, 120, 0, 0, 0},
        {"nowhere", [](auto& drone) { drone.Move(Direction::Left, 0, 1); }, 0, 0, 0, 1},
        {"left", [](auto& drone) { drone.Move(Direction::Left, 1, 1); }, 120, -1, 0, 1},
        {"ahead", [](auto& drone) { drone.Move(Direction::Forward, 1, 1); }, 120, 0, 1, 1},
        {"wait", [](auto& drone) { drone.WaitSeconds(1); }, 30, 0, 0, 1},
        {"hardly wait", [](auto& drone) { drone.WaitSeconds(0.03f); }, 0, 0, 0, 1},
        {"straight", [](auto& drone) { drone.MoveStraight(1, 0, 1, 1); }, 120, 1, 0, 1},
        {"too far at once", [](auto& drone) { drone.MoveStraight(8, 0, 1, 1); }, 600, 5, 0, 1},
        {"stay", [](auto& drone) { drone.MoveStraight(0, 0, 1, 1); }, 0, 0, 0, 1},
        {"circle", [](auto& drone) { drone.Surround(1, Turn::Right); }, 754, 0, 0, 1},
        {"arc", [](auto& drone) { drone.Curve(2, 0, 1.5, 1, Turn::Left); }, 377, 2, 0, 1.5},
        {"arc upwards", [](auto& drone) { drone.Curve(0, 0, 2, 1, Turn::Left); }, 1, 0, 0, 2},
        {"half a degree is even", [](auto& drone) { drone.Rotate(90.5f, Turn::Left); }, 90, 0, 0, 1},
        {"half a degree is odd", [](auto& drone) { drone.Rotate(91.5f, Turn::Left); }, 92, 0, 0, 1},
        {"bounce", [](auto& drone) { drone.Bounce(2, 0.5); }, 2 * (60 + 120 + 60), 0, 0, 1},
    };
    for (const auto& [name, act, frames, x, y, z] : cases) {
        ScratchDanceInfo drone = Flying();
        act(drone);
        EXPECT_EQ(drone.Frames().size(), 180 + frames) << name;
        const DanceFrame& end = drone.Frames().back();
        EXPECT_LT(std::hypot(end.x - x, end.y - y, end.z - z), 0.02) << name;
    }
}

TEST(ScratchDanceInfo, GoesWhereItLooks) {
    ScratchDanceInfo drone = Flying();
    drone.Rotate(90, Turn::Right);
    // After a quarter turn to the right, forward leads along x and left along y. The full turn
    // below doesn't change that, but the yaw in the frames has to stay within half a turn either
    // way.
    drone.Move(Direction::Forward, 1, 1);
    EXPECT_NEAR(drone.Frames().back().x, 1, 1e-3);
    drone.Rotate(360, Turn::Left);
    drone.Move(Direction::Left, 1, 1);
    EXPECT_NEAR(drone.Frames().back().y, 1, 1e-3);
    for (const DanceFrame& frame : drone.Frames()) EXPECT_LT(std::abs(frame.yaw), std::numbers::pi + 0.02);
}

TEST(ScratchDanceInfo, WaitsAtAWallAndMayLeaveIt) {
    ScratchDanceInfo drone = Flying();
    drone.Move(Direction::Right, 40, 1);
    // The whole way would be about 40 * 120 = 4800 frames. The drone spends the rest of them at
    // the wall instead of ending early.
    EXPECT_EQ(drone.Frames().size(), 180 + 4795) << "others count on its time";
    const double atWall = drone.Frames().back().x;
    EXPECT_NEAR(atWall, 31.5, 0.01);
    drone.Move(Direction::Left, 1, 1);
    EXPECT_NEAR(drone.Frames().back().x, atWall - 1, 0.01);
}

TEST(ScratchDanceInfo, WaitsOnlyWhereItWasSetDown) {
    ScratchDanceInfo drone(0);
    // Without an initial position there is no place to wait at.
    drone.WaitSeconds(1);
    EXPECT_TRUE(drone.Frames().empty());
    drone.SetInitialPosition(0, 0);
    drone.WaitSeconds(1);
    EXPECT_EQ(drone.Frames().size(), 30);
}

// At 0.25 m/s a drone moves less than a centimetre a frame.
TEST(ScratchDanceInfo, ArcsOfAnyLengthHaveNoJumps) {
    for (const auto& [x, y] : {std::pair(2., 1.), {-9., 4.}, {20., -30.}}) {
        for (const Turn turn : {Turn::Left, Turn::Right}) {
            ScratchDanceInfo drone = Flying();
            drone.Curve(x, y, 2, 1, turn);
            // Starts from the last frame of the take-off, so the step into the arc is measured as
            // well.
            for (size_t i = 180; i < drone.Frames().size(); ++i) {
                const DanceFrame &from = drone.Frames()[i - 1], &to = drone.Frames()[i];
                ASSERT_LT(std::hypot(to.x - from.x, to.y - from.y), 0.01) << x << " at " << i;
            }
            const DanceFrame& middle = drone.Frames()[180 + (drone.Frames().size() - 180) / 2];
            // For the way to 2, 1 a middle at 0, 1 would give 2 * 1 - 1 * 0 = 2, which is to the
            // left. An arc that turns right bulges to that side.
            const double side = x * middle.y - y * middle.x;  // above 0: left of the way there
            EXPECT_EQ(side > 0, turn == Turn::Right) << x;
        }
    }
}

TEST(ScratchDanceInfo, ATypingErrorDoesNotFillTheMemory) {
    // Each of these would need billions of frames, so the length has to be refused before they are
    // stored.
    EXPECT_THROW(Flying().Surround(1e9, Turn::Left), DanceTooLong);
    EXPECT_THROW(Flying().Move(Direction::Left, 1e9, 1), DanceTooLong);
    EXPECT_THROW(Flying().Curve(1e7, 0, 1, 0.01, Turn::Left), DanceTooLong);
    EXPECT_THROW(Flying().WaitSeconds(1e30f), DanceTooLong);
}

TEST(DanceLights, PulseAndChangeColourFromBlockToBlock) {
    std::vector<DanceFrame> frames(45);
    DanceLights lights;
    // The pulse lasts 40 frames: up by 200 / 20 = 10 a frame until frame 20, then down to 0 at
    // frame 40.
    lights.Paint(frames, {DanceLight::Mode::Breathing, 200, 100, 0});
    EXPECT_EQ(frames[0].r, 0);
    EXPECT_EQ(frames[1].r, 10);
    EXPECT_EQ(frames[19].r, 190);
    EXPECT_EQ(frames[20].r, 200);
    EXPECT_EQ(frames[20].g, 100);
    EXPECT_EQ(frames[39].r, 10);
    EXPECT_EQ(frames[40].r, 0);
    lights.Paint(frames, {DanceLight::Mode::Breathing, 200, 100, 0});
    // The 45 frames before end 5 frames into the second pulse, hence 5 * 10 = 50.
    EXPECT_EQ(frames[0].r, 50) << "it goes on where it was";
    lights.Paint(frames, {DanceLight::Mode::Flicker, 200, 100, 0});
    EXPECT_EQ(frames[0].r, 0) << "another pulse";

    // Each colour lasts 15 frames, so 31 frames stop just after the third one has begun.
    const std::span first(frames.data(), 31);
    lights.Paint(first, {DanceLight::Mode::Colorful});
    const auto colour = [&](int i) { return std::tuple(frames[i].r, frames[i].g, frames[i].b); };
    EXPECT_EQ(colour(14), std::tuple(255, 140, 0));
    EXPECT_EQ(colour(29), std::tuple(255, 0, 0));
    EXPECT_EQ(colour(30), std::tuple(255, 255, 0));
    lights.Paint(first, {DanceLight::Mode::Colorful});
    // The first call used up 31 frames, so this one is 31 + 13 = 44, the last of the third colour;
    // the next begins the fourth.
    EXPECT_EQ(colour(13), std::tuple(255, 255, 0));
    EXPECT_EQ(colour(14), std::tuple(0, 191, 255));
}

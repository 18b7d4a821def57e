/*
 * Flies single motions from a hover and compares their number of frames, their end and the steps
 * between frames with fixed values. Flying supplies the hover, 1 m above the start after 45
 * frames, so the tests subtract or skip those 45. The lights are tested on a drone that just
 * waits.
 */
#include "legacy_generator/DanceGeneratedUtils.h"

#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>

using namespace Modules::Communication;
using std::numbers::pi;

namespace {

DanceGeneratedUtils Flying() {
    DanceGeneratedUtils drone;
    drone.setInitPosition(0, 0, 0);
    drone.take_off();
    return drone;
}

}  // namespace

TEST(DanceGeneratedUtilsTest, EachMotionTakesItsTimeAndEndsAtItsPlace) {
    struct Case {
        const char* name;
        std::function<void(DanceGeneratedUtils&)> fly;
        int frames;
        double x, y, z, yaw;
    };
    // Straight flight takes 30 frames a metre: up 50 stops at 30 m, and the 29 m from the hover
    // take 870. The border cuts only the way, not the time: 40 m to the right still take 1200
    // frames but end at 31.48. Turns take a frame a degree and the yaw wraps, so 270 to the right
    // ends like 90 to the left. What is too small or would end below the ground adds no frames.
    const Case cases[] = {{"landing", [](auto& d) { d.landing(); }, 45, 0, 0, 0, 0},
                          {"up", [](auto& d) { d.move_up(50); }, 870, 0, 0, 30, 0},
                          {"down", [](auto& d) { d.move_down(5); }, 0, 0, 0, 1, 0},
                          {"front", [](auto& d) { d.move_front(1); }, 30, 0, 1, 1, 0},
                          {"left", [](auto& d) { d.move_left(1); }, 30, -1, 0, 1, 0},
                          {"a border", [](auto& d) { d.move_right(40); }, 1200, 31.48, 0, 1, 0},
                          {"wait", [](auto& d) { d.waitSec(2); }, 60, 0, 0, 1, 0},
                          {"a small jump", [](auto& d) { d.jump(0.1); }, 0, 0, 0, 1, 0},
                          {"jump", [](auto& d) { d.jump(0.21); }, 42, 0, 0, 1, 0},
                          {"straight, 5 m at most", [](auto& d) { d.a2b(10, 0, 1); }, 150, 5, 0, 1, 0},
                          {"circle", [](auto& d) { d.encircle(3, 0); }, 566, 0, 0, 1, 0},
                          {"a wide arc", [](auto& d) { d.flycurve(8, 0, 2, 0); }, 377, 8, 0, 2, 0},
                          {"flip", [](auto& d) { d.tumble(Control::LeftFlip); }, 91, 0, 0, 1, 0},
                          {"turn", [](auto& d) { d.turnLeft(90); }, 90, 0, 0, 1, -pi / 2},
                          {"half a degree", [](auto& d) { d.turnLeft(0.5); }, 0, 0, 0, 1, 0},
                          {"far turn", [](auto& d) { d.turnRight(270); }, 270, 0, 0, 1, -pi / 2}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        DanceGeneratedUtils drone = Flying();
        c.fly(drone);
        EXPECT_EQ(drone.danceLen() - 45, c.frames);
        EXPECT_NEAR(drone.Last().x, c.x, 0.03);
        EXPECT_NEAR(drone.Last().y, c.y, 0.03);
        EXPECT_NEAR(drone.Last().z, c.z, 0.01);
        EXPECT_NEAR(drone.Last().yaw, c.yaw, 0.0001);
        // Begins at the seam, comparing the last frame of the take-off with the first of the
        // motion. Both jumps are left out by their names.
        for (size_t i = 45; i < drone.Frames().size() && !std::string(c.name).ends_with("jump"); ++i) {
            const Frame &a = drone.Frames()[i - 1], &b = drone.Frames()[i];
            ASSERT_LT(std::hypot(a.x - b.x, a.y - b.y, a.z - b.z), 0.05) << "it jumps in frame " << i;
        }
    }
}

TEST(DanceGeneratedUtilsTest, CirclesOnEitherSideBeginAhead) {
    for (const int side : {1, -1}) {
        DanceGeneratedUtils drone = Flying();
        drone.encircle(2, side == 1 ? 0 : 1);
        // 566 / 4 is 141, so this is a quarter of the circle after the take-off, whose last frame
        // is 44. The circle of 2 m has as many frames as the one of 3 m above.
        const Frame& quarter = drone.Frames()[44 + 566 / 4];
        EXPECT_NEAR(quarter.x, 2 * side, 0.03);
        EXPECT_NEAR(quarter.y, 2, 0.03);
    }
}

TEST(DanceGeneratedUtilsTest, SaysWhenItIsNearTheGround) {
    DanceGeneratedUtils drone = Flying();
    drone.landing();
    EXPECT_EQ(std::ranges::count(drone.Frames(), Control::TakeOff, &Frame::ctr), 17);
    EXPECT_EQ(std::ranges::count(drone.Frames(), Control::Landing, &Frame::ctr), 18);
}

TEST(DanceGeneratedUtilsTest, LightsGoOnWhereTheyWere) {
    DanceGeneratedUtils drone;
    drone.setInitPosition(0, 0, 0);
    drone.waitSec(1);
    drone.Light({200, 100, 0, "0"});
    // Light colours frames that are already there, hence the wait before it. Mode "0" climbs for
    // 20 frames and then falls as fast: 200 * 10 / 20 is 100 in frame 10, and 100 * 11 / 20 is 55
    // in frame 29.
    EXPECT_EQ(drone.Frames()[10].r, 100);
    EXPECT_EQ(drone.Frames()[20].r, 200);
    EXPECT_EQ(drone.Frames()[29].g, 55);
    drone.waitSec(1);
    drone.Light({0, 0, 0, "1"});
    EXPECT_EQ(drone.Frames()[44].g, 140);
    EXPECT_EQ(drone.Frames()[45].g, 0);
    drone.waitSec(1);
    drone.Light({9, 9, 9, "purple"});
    EXPECT_EQ(drone.Last().r + drone.Frames().back().r, 0) << "an unknown mode is off";
}

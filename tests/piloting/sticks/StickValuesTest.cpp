#include "piloting/sticks/StickValues.h"

#include <gtest/gtest.h>

TEST(StickValues, HaveADeadZoneAndAreCutOff) {
    for (const auto& [value, axis] :
         {std::pair(0.05, 0), {-0.05, 0}, {0.0501, 50}, {-0.5, -500}, {1.0, 1000}, {-1.0, -1000}}) {
        EXPECT_EQ(OnCountStickValue(value), axis) << value;
    }
}

TEST(StickValues, SnapToTheAxesThatAThumbMeans) {
    struct Case {
        bool useJapaneseHand;
        StickPair sticks;
        std::array<int, 4> axes;  // left and right stick, each to the right and up
    };
    const Case cases[] = {
        {false, {{}, {}}, {0, 0, 0, 0}},
        {false, {{}, {0.1, 0.9}}, {0, 0, 0, 905}},
        {false, {{}, {0.2588, 0.9659}}, {0, 0, 0, 999}},
        {false, {{}, {0.2756, 0.9613}}, {0, 0, 275, 961}},
        {false, {{0.1, 0.9}, {-0.9, 0.1}}, {100, 900, -905, 0}},
        {true, {{0.5, 0.5}, {0.1, 0.9}}, {500, 500, 0, 905}},
        {true, {{0.9, -0.1}, {0.9, 0.1}}, {905, 0, 900, 100}},
    };
    for (const auto& [useJapaneseHand, sticks, axes] : cases) {
        const auto [left, right] = SnapToAxes(sticks, useJapaneseHand);
        const std::array<int, 4> snapped{OnCountStickValue(left.x()), OnCountStickValue(left.y()),
                                         OnCountStickValue(right.x()), OnCountStickValue(right.y())};
        EXPECT_EQ(snapped, axes) << "right stick " << sticks.right.x() << ", " << sticks.right.y();
    }
}

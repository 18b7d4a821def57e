#include "engine/scene/World.h"
#include "levels/world/LevelGameUtility.h"
#include "programming/protocol/ValueParsers.h"

#include <gtest/gtest.h>

using namespace LevelGameUtility;

TEST(LevelGameUtilityTest, MeasuresStepsOfTheGrid) {
    const struct {
        const char* steps;
        QVector3D length;
    } cases[] = {{"2,1,-1", {1, 0.5f, -0.3f}}, {"0,4,0", {0, 2, 0}}, {"", {}}};
    for (const auto& [steps, length] : cases) {
        EXPECT_LT(LevelGameUtility::VectorParse(steps).distanceToPoint(length), 1e-6f) << steps;
    }
    EXPECT_THROW(LevelGameUtility::VectorParse("here,there,0"), ValueError);
}

TEST(LevelGameUtilityTest, SeesDirectionsFromTheDrone) {
    World world;
    Node& drone = world.Root().AddChild("Drone");
    drone.SetRotation(QQuaternion::fromEulerAngles(0, 90, 0));
    const struct {
        Direction direction;
        QVector3D way;
    } cases[] = {{Direction::Forward, {1, 0, 0}}, {Direction::Back, {-1, 0, 0}}, {Direction::Left, {0, 0, 1}},
                 {Direction::Right, {0, 0, -1}},  {Direction::Up, {0, 1, 0}},    {Direction::Down, {0, -1, 0}},
                 {Direction(9), {1, 0, 0}}};
    for (const auto& [direction, way] : cases) {
        EXPECT_LT(GetDirection(drone, direction).distanceToPoint(way), 1e-6f) << int(direction);
    }
}

TEST(LevelGameUtilityTest, ShinesRedUnlessToldOtherwise) {
    EXPECT_EQ(GetDroneLight(ColorMode::CyanColor), QColor(Qt::cyan));
    EXPECT_EQ(GetDroneLight(ColorMode::None), QColor(Qt::red));
    EXPECT_EQ(GetDroneLight(ColorMode(99)), QColor(Qt::red));
}

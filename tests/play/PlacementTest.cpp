#include "play/Placement.h"

#include "engine/data/Log.h"

#include <gtest/gtest.h>

TEST(Placement, AllowsEachDroneAFifthOfAMetre) {
    const std::map<int, QVector3D> startPoints{{0, {0, 0, 0}}, {1, {1, 0, 2}}};
    struct Case {
        int planeId;
        QVector3D position;
        bool isInPlace;
    };
    const Case cases[] = {{1, {1, 0, 2}, true},          {1, {1.2f, 5, 1.8f}, true},
                          {0, {0.21f, 0, -0.21f}, true}, {0, {0.22f, 0, 0}, false},
                          {0, {0, 0, -0.22f}, false},    {2, {0, 0, 0}, false}};  // the show has no such drone
    for (const auto& [planeId, position, isInPlace] : cases) {
        EXPECT_EQ(DronesOutOfPlace({{1, {1, 0, 2}}, {planeId, position}}, startPoints),
                  isInPlace ? std::set<int>() : std::set{planeId});
    }
    EXPECT_TRUE(DronesOutOfPlace({}, {}).empty());
}

TEST(Placement, LogsEachDroneThatIsOutOfPlace) {
    const LogCapture log;
    DronesOutOfPlace({{0, {0.5f, 0, 0}}, {1, {9, 0, 0}}}, {{0, {0, 0, 0}}});
    ASSERT_EQ(log.Lines().size(), 2);
    EXPECT_EQ(log.Lines()[0].text, "摆放位置有误 id = 0:心跳坐标:(0.50, 0.00, 0.00)!=舞步坐标:(0.00, 0.00, 0.00)");
}

#include "levels/LevelWorldTest.h"
#include "levels/tiles/ApronBlock.h"
#include "levels/world/MovePlanner.h"

using MovePlannerTest = LevelWorldTest;

TEST_F(MovePlannerTest, FliesOnUntilSomethingIsInTheWay) {
    const OrderedJson flyable = {{"flyable", true}};
    const auto land = [&](int x) { Put<LandBlock>(QVector3D(x, 0, 1), flyable); };
    const struct {
        const char* name;
        int x;  // of the row to fly along
        std::function<void(int x)> putAhead;
        int free;
    } cases[] = {
        {"land all the way", 0, [&](int x) { land(x); }, 3},
        {"nothing below", 1, [](int) {}, 0},
        {"a river", 2, [&](int x) { Put<RiverBlock>(QVector3D(x, 0, 1)); }, 0},
        {"a house", 3, [&](int x) { land(x), Put<HouseBlock>(QVector3D(x, 1, 1), flyable); }, 0},
        {"a haystack", 4, [&](int x) { land(x), Put<HaystackBlock>(QVector3D(x, 1, 1)); }, 0},
        {"a thin haystack", 5, [&](int x) { land(x), Put<HaystackBlock>(QVector3D(x, 1, 1), flyable); }, 3},
        {"a low haystack", 6, [&](int x) { land(x), Put<HaystackBlock>(QVector3D(x, 0.5f, 1), flyable); }, 3},
        {"higher ground", 7, [&](int x) { Put<LandBlock>(QVector3D(x, 1, 1), flyable); }, 0},
        {"a step up", 8, [&](int x) { Put<LandStairwayBlock>(QVector3D(x, 1, 1), flyable); }, 0},
        {"a step down", 9, [&](int x) { Put<LandStairwayBlock>(QVector3D(x, -1, 1), flyable); }, 3},
        {"a step just below", 10, [&](int x) { Put<LandStairwayBlock>(QVector3D(x, 0.3f, 1), flyable); }, 0},
        {"an apron", 11, [&](int x) { land(x), Put<ApronBlock>(QVector3D(x, 0.1f, 1), flyable); }, 3},
        {"a thing without a tile", 12,
         [&](int x) {
             m_Map.AddChild("Rock").Add<Collider>(QVector3D(0.5f, 0.02f, 0.5f), QVector3D(x * 0.5f, 0, 0.5f));
         },
         0},
    };
    for (const auto& [name, x, putAhead, free] : cases) {
        putAhead(x);
        for (const int z : {0, 2, 3}) Put<LandBlock>(QVector3D(x, 0, z), flyable);
    }
    Begin();
    for (const auto& [name, x, putAhead, free] : cases) {
        m_Drone.Place({x * 0.5f, 0.2f, 0}, {});
        const PlannedMove move = KeepMoving(m_Drone, Direction::Forward, 3);
        EXPECT_EQ(move.moveSteps, free) << name;
        ExpectNear(move.way, {0, 0, 0.5f * free}, name);
    }
}

TEST_F(MovePlannerTest, GoesWhereTheDroneLooksAndNoFurtherThanAsked) {
    PutLand(-3, 3);
    m_Drone.Place({0, 0.2f, 0}, QQuaternion::fromEulerAngles(0, 90, 0));
    ExpectNear(KeepMoving(m_Drone, Direction::Left, 2).way, {0, 0, 1});
    ExpectNear(KeepMoving(m_Drone, Direction::Right, 9).way, {0, 0, -1.5f});
    ExpectNear(KeepMoving(m_Drone, Direction::Forward, 1).way, {});
    ExpectNear(KeepMoving(m_Drone, Direction::Left, 0).way, {});
    ExpectNear(KeepMoving(m_Drone, Direction::Left, -2).way, {});
}

TEST_F(MovePlannerTest, ClimbsAndDescendsToWhatLiesBelow) {
    PutLand(0, 0);
    Put<LandStairwayBlock>({0, 1, 1}, {{"flyable", true}});
    const struct {
        QVector3D from;
        Direction direction;
        int steps;
        bool basket;
        float way;
    } cases[] = {
        {{0, 0.2f, 0}, Direction::Up, 2, false, 0.6f},   {{0, 0.4f, 0}, Direction::Down, 3, false, -0.4f},
        {{0, 1, 0}, Direction::Down, 1, false, -0.3f},   {{0, 1, 0.5f}, Direction::Down, 3, false, -0.55f},
        {{0, 1, 0.5f}, Direction::Down, 3, true, -0.4f}, {{5, 1, 5}, Direction::Down, 2, false, 0},
    };
    for (const auto& [from, direction, steps, basket, way] : cases) {
        m_Drone.Place(from, {});
        LevelGameUtility::GrabbingFruitBasket = basket;
        ExpectNear(KeepMoving(m_Drone, direction, steps).way, {0, way, 0}, Format("to {0}", way).toStdString());
    }
}

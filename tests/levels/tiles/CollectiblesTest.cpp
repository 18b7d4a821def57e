#include "engine/scene/Camera.h"
#include "levels/LevelWorldTest.h"
#include "levels/tiles/CountedBlocks.h"
#include "levels/tiles/StockBlocks.h"

namespace {
class CollectiblesTest : public LevelWorldTest {
protected:
    const QVector3D m_Ahead{0, 0.2f, 1};
    TileEvents m_Events;
};
}  // namespace

TEST_F(CollectiblesTest, EachThingCountsOnceARun) {
    auto& diamond = PutTrigger<DiamondBlock>({0, 0.7f, 1});
    auto& backpack = PutTrigger<BackpackBlock>({0, 0.7f, 2});
    Begin();
    m_Drone.Place({0, 0.2f, 0}, {});
    for (int run = 1; run <= 2; ++run) {
        Fly(m_Ahead, 0.2f);
        EXPECT_TRUE(diamond.InteractComplete() && backpack.InteractComplete());
        EXPECT_EQ(m_Events.diamonds, run - 1) << "it is still on its way";
        Play(1.5);
        Fly({0, 0.2f, 0});
        Fly(m_Ahead);
        Play(2);
        EXPECT_EQ(m_Events.diamonds, run);
        EXPECT_EQ(m_Events.backpacks, run);
        EXPECT_FALSE(diamond.GetNode().Active() || backpack.GetNode().Active());

        m_Drone.Place({0, 0.2f, 0}, {});
        m_Manager.ResetBlocksProperties();
        EXPECT_TRUE(diamond.GetNode().Active() && backpack.GetNode().Active());
    }
}

TEST_F(CollectiblesTest, AReplayWhileAThingFliesOffBringsItBackUntouched) {
    auto& diamond = PutTrigger<DiamondBlock>({0, 0.7f, 1});
    Node& camera = m_World.Root().AddChild("Camera");
    camera.SetTag("MainCamera");
    camera.Add<Camera>();
    camera.SetPosition({0, 0.2f, -4});
    Begin();
    m_Drone.Place({0, 0.2f, 0}, {});
    Fly(m_Ahead, 0.4f);
    const QVector3D onItsWay = diamond.Position();
    EXPECT_GT(onItsWay.distanceToPoint({0, 0.21f, 0.5f}), 0.3f) << "it flies to its counter";
    m_Drone.Place({0, 0.2f, 0}, {});
    m_Manager.ResetBlocksProperties();
    Play(2);
    ExpectNear(diamond.Position(), {0, 0.21f, 0.5f});
    EXPECT_EQ(diamond.GetNode().LocalScale(), QVector3D(1, 1, 1));
    EXPECT_FALSE(diamond.InteractComplete());
    EXPECT_EQ(m_Events.diamonds, 0);
    Fly(m_Ahead, 0.4f);
    ExpectNear(diamond.Position(), onItsWay, "it takes its time again");
}

TEST_F(CollectiblesTest, OnlyTheDroneCollectsAndOnlyInPlay) {
    auto& diamond = PutTrigger<DiamondBlock>({0, 0.7f, 1});
    m_Drone.Place({0, 0.2f, 0}, {});
    Fly(m_Ahead);
    EXPECT_FALSE(diamond.InteractComplete());
    m_Drone.Place({0, 0.2f, 0}, {});
    Begin();
    Node& ball = m_World.Root().AddChild("Ball");
    ball.Add<Collider>(0.1f);
    Play(0.1);
    ball.SetPosition(m_Ahead);
    Play(0.1);
    EXPECT_FALSE(diamond.InteractComplete());
}

TEST_F(CollectiblesTest, TheStockGrowsAtOnceAndThingsLeaveAtTheSpeedOfTheLevel) {
    auto& first = PutTrigger<DropBlock>({0, 0.7f, 1});
    PutTrigger<DropBlock>({0, 0.7f, 2});
    PutTrigger<ManureBlock>({0, 0.7f, 2});
    Begin();
    m_Drone.Place({0, 0.2f, 0}, {});
    Fly(m_Ahead, 0.2f);
    EXPECT_EQ(LevelGameUtility::CurrentDropNumbers, 2);
    EXPECT_EQ(LevelGameUtility::CurrentManureNumbers, 1);
    EXPECT_TRUE(first.GetNode().Active());
    SetGameSpeed(2);
    Play(0.7);
    EXPECT_FALSE(first.GetNode().Active()) << "1.4 s at twice the speed";
    m_Manager.ResetBlocksProperties();
    EXPECT_EQ(LevelGameUtility::CurrentDropNumbers + LevelGameUtility::CurrentManureNumbers, 0);
}

#include "levels/LevelWorldTest.h"
#include "levels/world/MovePlanner.h"

using testing::ElementsAre;

namespace {

class BlockManagerTest : public LevelWorldTest {};

class Door : public BlockGroup {
public:
    void OnEditorInitBlockGroup(BlockGroup* centerBlock, BlockGroup* endBlock) override {
        center = centerBlock;
        end = endBlock;
    }
    BlockGroup *center = nullptr, *end = nullptr;
};
struct TripleDoor : Door {
    ::BlockGroupType BlockGroupType() const override { return ::BlockGroupType::ThreeGroups; }
};

TEST_F(BlockManagerTest, StartsTheDroneAndLeavesTheGroundAlone) {
    PutLand(0, 1);
    Put<GrassBlock>({1, 0, 0});
    Put<RiverFallsBlock>({2, 0, 0});
    auto& house = Put<HouseBlock>({0, 2, 1});
    auto& born = PutBodiless<BornBlock>({0, 0, 0});
    auto& second = PutBodiless<BornBlock>({1, 0, 0});
    auto& center = PutBodiless<CenterBlock>({1, 0, 1});
    Node& marker = born.GetNode().AddChild("Marker");
    Node& sign = born.GetNode().AddChild("Sign");
    born.GetNode().SetRotation(QQuaternion::fromEulerAngles(0, 90, 0));
    LevelGameUtility::CurrentDropNumbers = 3;
    LevelGameUtility::GrabbingFruitBasket = true;
    m_Drone.Place({5, 1, 5}, {});

    m_Manager.OnEditorUpdateBlockManager();
    EXPECT_EQ(m_Manager.BornBlock(), &born);
    EXPECT_EQ(m_Manager.CenterBlock(), &center);
    EXPECT_EQ(m_Map.Children().front()->Name(), "Tile@Block10000");
    EXPECT_EQ(center.GetNode().Name(), "Tile@Block10007");
    m_Manager.OnEditorUpdateBlockManager();
    EXPECT_EQ(center.GetNode().Name(), "Tile@Block10007");

    m_Manager.Initialize(m_Drone);
    EXPECT_THAT(m_Manager.Blocks(), ElementsAre(&house, &born, &second, &center));
    ExpectNear(m_Drone.Position(), {0, 0, 0});
    ExpectNear(m_Drone.Forward(), {1, 0, 0});
    EXPECT_FALSE(marker.Active());
    EXPECT_TRUE(sign.Active());
    EXPECT_EQ(LevelGameUtility::CurrentDropNumbers, 0);
    EXPECT_FALSE(LevelGameUtility::GrabbingFruitBasket);
}

TEST_F(BlockManagerTest, LinksTheMembersOfAGroup) {
    const auto values = [](int group, const char* type) {
        return OrderedJson{{"groupId", group}, {"interactionType", type}};
    };
    auto& start = PutBodiless<Door>({0, 0, 0}, values(1, "StartPoint"));
    auto& end = PutBodiless<Door>({1, 0, 0}, values(1, "EndPoint"));
    PutBodiless<Door>({2, 0, 0}, values(1, "EndPoint"));
    auto& alone = PutBodiless<Door>({3, 0, 0}, values(2, "StartPoint"));
    auto& two = PutBodiless<TripleDoor>({4, 0, 0}, values(3, "StartPoint"));
    PutBodiless<TripleDoor>({5, 0, 0}, values(3, "EndPoint"));
    auto& free = PutBodiless<Door>({6, 0, 0});
    m_Manager.OnEditorUpdateBlockManager();

    EXPECT_THAT(m_Manager.BlockGroupDict().at(1), ElementsAre(&start, &end)) << "the first of each type counts";
    EXPECT_FALSE(m_Manager.BlockGroupDict().contains(0));
    for (const Door* member : {&start, &end}) {
        EXPECT_EQ(member->end, &end);
        EXPECT_EQ(member->center, nullptr);
    }
    for (const Door* member : {&alone, static_cast<Door*>(&two), &free}) EXPECT_EQ(member->end, nullptr);
    EXPECT_FALSE(m_Manager.OnEditorGetOtherBlockGroupPoint(7, BlockGroupType::TwoGroups));
    EXPECT_THROW(PutBodiless<Door>({7, 0, 0}, values(4, "Middle")), std::invalid_argument);
}

TEST_F(BlockManagerTest, TilesReturnToWhereTheyStood) {
    auto& stone = Put<StoneBlock>({0, 0, 1});
    Begin();
    stone.GetNode().SetPosition({3, 3, 3});
    stone.GetNode().SetRotation(QQuaternion::fromEulerAngles(0, 90, 0));
    stone.GetNode().SetLocalScale({2, 2, 2});
    LevelGameUtility::CurrentManureNumbers = 2;
    m_Manager.ResetBlocksProperties();
    ExpectNear(stone.Position(), {0, 0, 0.5f});
    ExpectNear(stone.GetNode().Forward(), {0, 0, 1});
    EXPECT_EQ(stone.GetNode().LocalScale(), QVector3D(1, 1, 1));
    EXPECT_EQ(LevelGameUtility::CurrentManureNumbers, 0);
}

TEST_F(BlockManagerTest, AsksTheTileBelowTheDrone) {
    struct Listener : LandBlock {
        void UpdateInteractionPerformance(Direction direction, bool&) override { asked.push_back(direction); }
        std::vector<Direction> asked;
    };
    auto& below = Put<Listener>({0, 0, 0});
    auto& next = Put<Listener>({0, 0, 1});
    m_Drone.Place({0, 1, 0}, {});
    CheckDownBlock(m_Drone);
    EXPECT_THAT(below.asked, ElementsAre(Direction::Down));
    EXPECT_TRUE(next.asked.empty());
}

TEST_F(BlockManagerTest, TilesKnowOnWhichSideOfTheDroneTheyAre) {
    struct Beholder : StoneBlock {
        using Block::Facing;
    };
    auto& flat = Put<Beholder>({0, 0, 1});
    auto& high = Put<Beholder>({1, 1, 0});
    Begin();
    m_Drone.Place({0, 0.2f, 0}, {});
    EXPECT_TRUE(flat.Facing(flat.GetNode(), Direction::Forward));
    EXPECT_TRUE(high.Facing(high.GetNode(), Direction::Right));
    EXPECT_FALSE(flat.Facing(high.GetNode(), Direction::Forward));
    LogCapture log;
    EXPECT_FALSE(flat.Facing(flat.GetNode(), Direction::Left));
    EXPECT_TRUE(log.Contains(LogLevel::Info, "检测结果为空值"));
}

}  // namespace

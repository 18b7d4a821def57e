#include "engine/scene/Look.h"
#include "levels/LevelWorldTest.h"
#include "levels/tiles/ApronBlock.h"
#include "levels/tiles/GuidepostBlock.h"
#include "levels/tiles/TagCardBlock.h"
#include "levels/world/MovePlanner.h"

namespace {

class GuidingTilesTest : public LevelWorldTest {
protected:
    // What the engine tells the tiles when the drone begins a command.
    void Command(MoveCommandsFunctionName command, const LevelFunctionData& data = {},
                 LevelEmbedCommandsFunctionName embedded = LevelEmbedCommandsFunctionName::None) {
        GameEntry::Event().FireNow(this, EmbedCommandEventArgs(command, embedded, data));
    }
    void Land() { Command(MoveCommandsFunctionName::Apron); }
    void Guide(const GuidepostBlock& guidepost, const QString& steps, bool clockWise = false,
               MoveCommandsFunctionName command = MoveCommandsFunctionName::MoveToPoint) {
        LevelFunctionData data{.Position = steps, .ClockWise = clockWise};
        data.BlockHashCode = LevelGameUtility::BlockHashCode(guidepost.GetNode());
        Command(command, data, LevelEmbedCommandsFunctionName::ActivateGuidepost);
    }
    // Frames until it is so, in seconds.
    double Until(const std::function<bool()>& isSo) {
        int frames = 0;
        while (!isSo() && frames < 60 * 60) m_Application.Frame(), ++frames;
        return frames / 60.0;
    }

    FrameLoop::Connection m_Below =
        GameEntry::Base().Add(FrameStage::ApplicationState, [this](const FrameTime&) { CheckDownBlock(m_Drone); });
    TileEvents m_Events;
};

TEST_F(GuidingTilesTest, LandingOnTheApronEndsTheRun) {
    PutLand(0, 0);
    Put<ApronBlock>({0, 0.1f, 0}, {{"flyable", true}});
    Begin();
    m_Drone.Place({0.03f, 1.03f, 0}, {});
    Land();
    Play(3);
    EXPECT_EQ(m_Events.completed, 1) << "beside it, the command is over and the drone stays";
    ExpectNear(m_Drone.Position(), {0.03f, 1.03f, 0});

    for (const float speed : {1.f, 2.f}) {
        SetGameSpeed(speed);
        m_Drone.Place({0, 1.06f, 0}, {});
        m_Events.landed = 0;
        Land();
        EXPECT_NEAR(Until([&] { return m_Events.landed > 0; }), 2 / speed, 0.1);
        ExpectNear(m_Drone.Position(), {0, 0.06f, 0});
        m_Manager.ResetBlocksProperties();
    }
    LevelGameUtility::GrabbingFruitBasket = true;
    m_Drone.Place({0, 1, 0}, {});
    Land();
    Play(3);
    ExpectNear(m_Drone.Position(), {0, 0.26f, 0}, "with a basket below");
    EXPECT_EQ(m_Events.completed, 1);
}

TEST_F(GuidingTilesTest, AReplayStopsALanding) {
    PutLand(0, 0);
    Put<ApronBlock>({0, 0.1f, 0}, {{"flyable", true}});
    Begin();
    m_Drone.Place({0, 1, 0}, {});
    Land();
    Play(0.5);
    m_Manager.ResetBlocksProperties();
    m_Drone.Place({0, 1, 0}, {});
    Play(3);
    EXPECT_EQ(m_Events.landed, 0);
    ExpectNear(m_Drone.Position(), {0, 1, 0});
}

TEST_F(GuidingTilesTest, AGuidepostFliesTheDroneToAPoint) {
    PutLand(-1, 6);
    for (int x = -1; x <= 1; x += 2) {
        for (int z = -1; z <= 6; ++z) Put<LandBlock>(QVector3D(x, 0, z), {{"flyable", true}});
    }
    auto& guidepost = PutBodiless<GuidepostBlock>({0, 0, 0});
    auto& other = PutBodiless<GuidepostBlock>({0, 0, 3});
    Begin();
    for (const float speed : {1.f, 2.f}) {
        SetGameSpeed(speed);
        m_Drone.Place({0, 0.2f, 0}, {});
        EXPECT_EQ(LevelGameUtility::HasNearestGuidepost(m_Drone), &guidepost);
        m_Events.completed = 0;
        Guide(guidepost, "0,4,0");
        EXPECT_NEAR(Until([&] { return m_Events.completed > 0; }), 4 / speed, 0.1);
        ExpectNear(m_Drone.Position(), {0, 0.2f, 2});
    }
    SetGameSpeed(1);
    EXPECT_EQ(LevelGameUtility::HasNearestGuidepost(m_Drone), nullptr);
    m_Drone.Place({0, 0.5f, 1.5f}, {});
    EXPECT_EQ(LevelGameUtility::HasNearestGuidepost(m_Drone), nullptr) << "too high";

    m_Drone.Place({0, 0.2f, 0}, {});
    Guide(guidepost, "0,2,9");
    Play(6);
    ExpectNear(m_Drone.Position(), {0, 1.8f, 1}, "no higher than drones fly");
    Guide(guidepost, "0,1,0", false, MoveCommandsFunctionName::MoveByEllipticCurve);
    Guide(other, "");
    Play(1);
    ExpectNear(m_Drone.Position(), {0, 1.8f, 1}, "another kind of flight, and none at all");
    EXPECT_EQ(m_Events.completed, 4);
}

TEST_F(GuidingTilesTest, ACurveKeepsTheHeadingAndEndsAtAnObstacle) {
    for (int x = -1; x <= 3; ++x) {
        for (int z = -1; z <= 5; ++z) Put<LandBlock>(QVector3D(x, 0, z), {{"flyable", true}});
    }
    auto& guidepost = PutBodiless<GuidepostBlock>({0, 0, 0}, {{"moveCommands", "MoveByEllipticCurve"}});
    Begin();
    const auto guide = [&] { Guide(guidepost, "0,4,0", false, MoveCommandsFunctionName::MoveByEllipticCurve); };
    guide();
    Play(2);
    ExpectNear(m_Drone.Forward(), {0, 0, 1});
    EXPECT_GT(m_Drone.Position().x(), 0.4f);
    Play(2.1);
    ExpectNear(m_Drone.Position(), {0, 0.2f, 2});
    EXPECT_EQ(m_Events.completed, 1);

    Put<HouseBlock>({1, 1, 3});
    m_Drone.Place({0, 0.2f, 0}, {});
    guide();
    Play(6);
    ExpectNear(m_Drone.Position(), {0.5f, 0.2f, 1}, "before the house, on the grid");
    EXPECT_EQ(m_Events.completed, 2);
}

TEST_F(GuidingTilesTest, TheCardShowsThatItIsRead) {
    auto& card = Put<TagCardBlock>({0, 2, 1}, {{"direction", "Right"}});
    card.GetNode().SetRotation(QQuaternion::fromEulerAngles(0, 180, 0));
    Look& look = card.GetNode().Add<Look>();
    Node& wall = card.GetNode().AddChild("Wall");
    Begin();
    Play(0.1);
    EXPECT_EQ(look.Value("direction"), "Right");
    EXPECT_TRUE(wall.Active());
    EXPECT_EQ(look.Value("scanning"), false);
    card.CodeTagcard = true;
    Play(0.3);
    EXPECT_EQ(look.Value("scanning"), true);
    Play(0.3);
    EXPECT_EQ(look.Value("scanning"), false);
    m_Drone.Place({0, 0.2f, -0.5f}, {});
    Play(0.1);
    EXPECT_FALSE(wall.Active());
}

TEST_F(GuidingTilesTest, CardsFaceADroneHoweverTheTwoWereTurned) {
    auto& card = Put<TagCardBlock>({0, 2, 1});
    for (int quarters = -4; quarters <= 4; ++quarters) {
        m_Drone.SetRotation(QQuaternion::fromEulerAngles(0, quarters * 90, 0));
        for (int others = -4; others <= 4; ++others) {
            card.GetNode().SetRotation(QQuaternion::fromEulerAngles(0, others * 90, 0));
            const bool opposite = (quarters - others + 8) % 4 == 2;
            EXPECT_EQ(card.Faces(m_Drone), opposite) << quarters << " and " << others << " quarters";
        }
    }
    card.GetNode().SetRotation(QQuaternion::fromEulerAngles(0, 182, 0));
    m_Drone.SetRotation({});
    EXPECT_FALSE(card.Faces(m_Drone));
}

TEST_F(GuidingTilesTest, ABridgeIsCrossedFromAbove) {
    Put<BridgeBlock>({0, 0, 1}, {{"minInteractionHeight", 0.3}});
    Begin();
    for (const float height : {0.2f, 0.3f, 0.31f}) {
        m_Drone.Place({0, height, 0}, {});
        EXPECT_EQ(KeepMoving(m_Drone, Direction::Forward, 1).moveSteps, height > 0.3f) << height;
    }
}

}  // namespace

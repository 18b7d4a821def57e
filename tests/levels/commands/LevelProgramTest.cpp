#include "levels/commands/LevelProgramTest.h"

#include "engine/scene/Look.h"
#include "levels/world/GridReturn.h"

using testing::ElementsAre;

namespace {

constexpr float CompleteDelay = 0.3f, Settle = 0.3f, AFrame = 0.06f;

TEST_F(LevelProgramTest, FliesAProgramAndLandsOnTheApron) {
    PutShipped("Apron", 2, 2);
    Begin();
    TakeOff();
    EXPECT_TRUE(IsAt({0, 0.2f, 0})) << Place();
    Run({.FuncType = HorizontalMovement, .Direction = "Forward", .Distance = 2.9f});
    EXPECT_TRUE(IsAt(Cell(0, 2, 0.2f))) << Place();
    Run({.FuncType = RotateDegrees, .ClockWise = true, .Angle = 90});
    EXPECT_TRUE(LooksTo({1, 0, 0})) << Place();
    Run({.FuncType = HorizontalMovement, .Distance = 2});
    Send({.FuncType = Apron});
    EXPECT_TRUE(Until([this] { return m_HasLanded; }));
    m_Application.Frames(1);
    EXPECT_TRUE(IsAt(Cell(2, 2, 0.03f))) << Place();
    EXPECT_THAT(Received(),
                ElementsAre(int(Launch), int(HorizontalMovement), int(RotateDegrees), int(HorizontalMovement), 1002));
    EXPECT_EQ(m_Settlements, 0);
}

// The drone flies over the fifth cell; a ditch lies behind it. What takes its own time at any speed counts apart.
TEST_F(LevelProgramTest, FliesEveryFigureAtEverySpeed) {
    const struct {
        const char* name;
        LevelFunctionData block;
        float seconds, atAnySpeed;
        QVector3D end, ahead = {0, 0, 1};
    } cases[] = {
        {"as far as there is land", {.FuncType = HorizontalMovement, .Distance = 9}, 4, Settle, Cell(0, 8, 0.2f)},
        {"aside", {.FuncType = HorizontalMovement, .Direction = "Left", .Distance = 1}, 1, Settle, Cell(-1, 4, 0.2f)},
        {"nowhere", {.FuncType = HorizontalMovement, .Distance = 0}, 0, Settle, Cell(0, 4, 0.2f)},
        {"up", {.FuncType = VerticalMovement, .Direction = "Up", .Distance = 2}, 1.2f, Settle, Cell(0, 4, 0.8f)},
        {"to the top",
         {.FuncType = VerticalMovement, .Direction = "Up", .Distance = 9},
         5.4f,
         Settle,
         Cell(0, 4, 1.8f)},
        {"down", {.FuncType = VerticalMovement, .Direction = "Down", .Distance = 2}, 0.4f, Settle, Cell(0, 4, 0)},
        {"left about", {.FuncType = RotateDegrees, .Angle = 180}, 1.3f, 0, Cell(0, 4, 0.2f), {0, 0, -1}},
        {"backwards",
         {.FuncType = RotateDegrees, .ClockWise = true, .Angle = -90},
         0.65f,
         0,
         Cell(0, 4, 0.2f),
         {-1, 0, 0}},
        {"no turn", {.FuncType = RotateDegrees, .Angle = 0}, 0, 0, Cell(0, 4, 0.2f)},
        {"spins", {.FuncType = RotateSelf, .ClockWise = true, .Loops = 2}, 5.976f, 0, Cell(0, 4, 0.2f)},
        {"no spin", {.FuncType = RotateSelf, .Loops = 0}, 0, 0, Cell(0, 4, 0.2f)},
        {"bounces", {.FuncType = BouncingFlight, .Height = 50, .Loops = 2}, 2, 0, Cell(0, 4, 0.2f)},
        {"no bounce", {.FuncType = BouncingFlight, .Height = 50, .Loops = 0}, 0, 0, Cell(0, 4, 0.2f)},
        {"flip", {.FuncType = Flip, .Direction = "Back"}, 1, 0, Cell(0, 2, 0.2f)},
        {"flip to the edge", {.FuncType = Flip, .Direction = "Right"}, 1, 0, Cell(2, 4, 0.2f)},
        {"flip up", {.FuncType = Flip, .Direction = "Up"}, 0, 0, Cell(0, 4, 0.2f)},
        {"circle",
         {.FuncType = RotateAroundPoint, .ClockWise = true, .Radius = 1},
         0.3f,
         6.283f + 0.3f,
         Cell(0, 4, 0.2f)},
        {"hovers", {.FuncType = Hovering, .Duration = 1.5f}, 1.5f, 0, Cell(0, 4, 0.2f)},
        {"no guidepost", {.FuncType = MoveToPoint, .Position = "0,1,0"}, 0, 0, Cell(0, 4, 0.2f)},
    };
    Begin();
    for (const float speed : {1.f, 2.f}) {
        Fire<UpdateLevelGameSpeedEventArgs>(speed);
        for (const auto& [name, block, seconds, atAnySpeed, end, ahead] : cases) {
            SCOPED_TRACE(Format("{0} at speed {1}", name, speed).toStdString());
            Fire<RunningLevelButtonClickEventArgs>(false, false);
            Fire<RunningLevelButtonClickEventArgs>(true, false);
            m_Application.Frame();
            TakeOff();
            m_Drone.Place(Cell(0, 4, 0.2f), {});
            EXPECT_NEAR(Run(block), seconds / speed + atAnySpeed + CompleteDelay, AFrame);
            EXPECT_TRUE(IsAt(end) && LooksTo(ahead)) << Place();
        }
    }
}

TEST_F(LevelProgramTest, EndsAFigureWhereThereIsNoRoom) {
    Dig(0, 6);
    PutShipped("House", 1, 4);
    Begin();
    TakeOff();
    m_Drone.Place(Cell(0, 4, 0.2f), {});
    EXPECT_NEAR(Run({.FuncType = Flip}), 1 + CompleteDelay, AFrame);
    EXPECT_TRUE(IsAt(Cell(0, 5, 0.7f))) << Place();
    m_Drone.Place(Cell(0, 4, 1.5f), {});
    Run({.FuncType = Flip});
    EXPECT_TRUE(IsAt(Cell(0, 5, 1.8f))) << "it stays below the highest flight: " << Place();

    m_Drone.Place(Cell(0, 2, 0.2f), {});
    m_Received.clear();
    EXPECT_LT(Run({.FuncType = RotateAroundPoint, .Radius = 1}), 6);
    EXPECT_EQ(m_Drone.Position(), LevelGameUtility::TargetPoint(m_Drone));
    m_Application.Frames(7);
    EXPECT_THAT(Received(), ElementsAre(int(RotateAroundPoint)));
}

TEST_F(LevelProgramTest, LeansWhereItFlies) {
    Begin();
    TakeOff();
    Run({.FuncType = RotateDegrees, .ClockWise = true, .Angle = 90});
    const auto lean = [this] { return m_Drone.Get<Look>()->Value("lean").value<QVector2D>(); };
    for (const auto& [direction, expected] : {std::pair("Forward", QVector2D(0, 11)), {"Left", QVector2D(-11, 0)}}) {
        Send({.FuncType = HorizontalMovement, .Direction = direction, .Distance = 2});
        m_Application.Frames(1);
        EXPECT_LT((lean() - expected).length(), 0.5f) << direction;
        m_Application.Frames(3);
        EXPECT_TRUE(lean().isNull()) << "it hovers again";
    }
}

TEST_F(LevelProgramTest, TakesOffByTwentyCentimetresFromWhereItIs) {
    Begin();
    EXPECT_NEAR(Run({.FuncType = Launch}), 0.4 + CompleteDelay, AFrame);
    Fire<RunningLevelButtonClickEventArgs>(false, false);
    Fire<RunningLevelButtonClickEventArgs>(true, false);
    m_Application.Frame();
    m_Drone.SetPosition({0, 1.7f, 0});
    EXPECT_NEAR(Run({.FuncType = Launch}), 3.6 + CompleteDelay, AFrame);
    EXPECT_TRUE(IsAt({0, 1.8f, 0})) << Place();
}

TEST_F(LevelProgramTest, FollowsTheSpeedInTheMiddleOfAMove) {
    Begin();
    TakeOff();
    const double start = m_Application.clock.Seconds();
    Send({.FuncType = HorizontalMovement, .Distance = 4});
    m_Application.Frames(2);
    Fire<UpdateLevelGameSpeedEventArgs>(2.f);
    EXPECT_TRUE(Until([this] { return m_Received.size() == 2; }));
    EXPECT_NEAR(m_Application.clock.Seconds() - start, 2 + 1 + Settle + CompleteDelay, AFrame);
}

// Blocks that stop the page are in the wrong order: the run ends without stars, and nothing else would tell so.
TEST_F(LevelProgramTest, ChecksTheOrderOfTheBlocks) {
    constexpr int Stop = 1002;
    const struct {
        std::vector<MoveCommandsFunctionName> blocks;
        std::vector<int> received;
        QVector3D end;
    } cases[] = {
        {{HorizontalMovement}, {Stop}, {}},
        {{Apron}, {Stop}, {}},
        {{Launch, Launch}, {int(Launch), int(Launch)}, {0, 0.2f, 0}},
        {{Launch, HorizontalMovement, Launch}, {int(Launch), int(HorizontalMovement), Stop}, Cell(0, 1, 0.2f)},
        {{Launch, Apron, HorizontalMovement, Apron},
         {int(Launch), int(Apron), int(HorizontalMovement), int(Apron)},
         {0, 0.2f, 0}},
    };
    PutShipped("Apron", 3, 8);
    Begin();
    for (const auto& [blocks, received, end] : cases) {
        SCOPED_TRACE(testing::PrintToString(received));
        Fire<RunningLevelButtonClickEventArgs>(false, false);
        Fire<RunningLevelButtonClickEventArgs>(true, false);
        m_Application.Frame();
        m_Received.clear();
        m_Settlements = 0;
        for (const auto block : blocks) {
            const size_t before = m_Received.size();
            Send({.FuncType = block, .Distance = 1});
            EXPECT_TRUE(Until([&] { return m_Received.size() > before; }));
        }
        m_Application.Frames(1);
        EXPECT_EQ(Received(), received);
        EXPECT_TRUE(IsAt(end)) << Place();
        EXPECT_EQ(m_Settlements, received.back() == Stop);
    }
}

TEST_F(LevelProgramTest, AnswersEachBlockOnce) {
    Begin();
    TakeOff();
    m_Received.clear();

    // A tile is done with the block before the drone is.
    Send({.FuncType = Hovering, .Duration = 1});
    m_Application.Frames(0.5);
    Fire<InteractiveCompleteEventArgs>(false, false);
    Fire<InteractiveCompleteEventArgs>(false, false);
    m_Application.Frames(2);
    EXPECT_THAT(Received(), ElementsAre(int(Hovering)));

    // A block is still on its way when the next comes: each motion answers its own.
    m_Received.clear();
    Send({.FuncType = Hovering, .Duration = 1});
    Send({.FuncType = BouncingFlight, .Height = 10, .Loops = 1});
    m_Application.Frames(2);
    EXPECT_THAT(Received(), ElementsAre(int(BouncingFlight), int(Hovering)));
}

TEST_F(LevelProgramTest, AResetReturnsTheDroneAndDropsAnswers) {
    Begin();
    TakeOff();
    Run({.FuncType = HorizontalMovement, .Distance = 1});
    m_Received.clear();
    for (const float moment : {0.1f, 0.5f}) {  // in the middle of the motion, and while the answer waits
        Send({.FuncType = RotateDegrees, .Angle = 45});
        m_Application.Frames(moment);
        Send({.FuncType = Hovering});
        Fire<RunningLevelButtonClickEventArgs>(false, false);
        Fire<InteractiveCompleteEventArgs>(false, false);
        m_Application.Frames(1);
        EXPECT_TRUE(IsAt({}) && LooksTo({0, 0, 1})) << Place();
        EXPECT_THAT(Received(), ElementsAre(1002));
        Fire<RunningLevelButtonClickEventArgs>(true, false);
        m_Application.Frame();
        TakeOff();
        m_Received.clear();
    }
}

TEST_F(LevelProgramTest, AnswersBlocksThatMakeNoSense) {
    Begin();
    TakeOff();
    LogCapture log;
    m_ToApplication("garbage");
    m_ToApplication(R"({"ClassType":501,"FuncType":{}})");
    m_ToApplication(R"({"ClassType":101,"FuncType":1010001})");
    m_ToApplication(R"({"ClassType":501,"FuncType":5019999})");
    const LevelFunctionData senseless[] = {
        {.FuncType = HorizontalMovement, .Direction = "Sideways", .Distance = 1},
        {.FuncType = MoveToPoint, .Position = "a,b,c"},
        {.FuncType = UpdateDroneLightEffect},
        {.FuncType = UpdateDroneLightEffect, .ColorMode = "Beige", .LightEffectMode = "LightOn"},
        {.FuncType = VerticalMovement, .Direction = "Down", .Distance = -1e9f},
        {.FuncType = HorizontalMovement, .Distance = 1e30f},
        {.FuncType = Apron, .EmbedId = LevelEmbedCommandsFunctionName::TagCard},
    };
    for (const LevelFunctionData& block : senseless) Run(block);
    EXPECT_TRUE(log.Contains(LogLevel::Error, "Sideways"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "积木指令类型101转换失败!"));
    EXPECT_EQ(m_Received.size(), 1 + std::size(senseless));
}

TEST_F(LevelProgramTest, ShinesBesideAMoveAndByItself) {
    const auto glow = [this] { return m_Drone.Get<Look>()->GetMaterial().ShownColors().at("_EmissionColor"); };
    Begin();
    TakeOff();
    Send({.FuncType = HorizontalMovement,
          .Distance = 2,
          .EmbedId = LevelEmbedCommandsFunctionName::UpdateDroneLightEffect,
          .ColorMode = "BlueColor",
          .LightEffectMode = "LightOn"});
    m_Application.Frames(1.9);
    EXPECT_GT(glow().blueF(), 0.5f);
    EXPECT_TRUE(Until([this] { return m_Received.size() == 2; }));
    EXPECT_EQ(glow().blueF(), 0);

    Run({.FuncType = UpdateDroneLightEffect, .Duration = 2, .ColorMode = "RedColor", .LightEffectMode = "LightOn"});
    m_Application.Frames(1);
    EXPECT_GT(glow().redF(), 0.2f);
}

TEST_F(LevelProgramTest, ReadsTheCardInFrontOfIt) {
    const struct {
        float turn;  // of the whole scene
        const char* asked;
        float distance;
        const char* value;
    } cases[] = {{0, "Left", 1, "1"},   {30, "Left", 1, "1"}, {90, "Left", 1, "1"}, {210, "Left", 1, "1"},
                 {270, "Left", 1, "1"}, {0, "Right", 1, "0"}, {0, "Left", 2, "0"}};
    Node& card = PutShipped("TagCard", 0, 1);
    Begin();
    TakeOff();
    for (const auto& [turn, asked, distance, value] : cases) {
        SCOPED_TRACE(Format("{0}°, {1}, {2} cells", turn, asked, distance).toStdString());
        const QQuaternion rotation = QQuaternion::fromEulerAngles(0, turn, 0);
        m_Drone.Place(Cell(0, 4, 0.2f), rotation);
        card.Place(Cell(0, 4) + rotation.rotatedVector(Cell(0, distance)),
                   QQuaternion::fromEulerAngles(0, turn + 180, 0));
        Run({.FuncType = TagCard, .Direction = asked});
        EXPECT_EQ(m_Received.back().FuncReturnValue, value);
    }
    m_Drone.Place(Cell(0, 4, 0.2f), {});
    card.Place(Cell(0, 5), {});  // its back
    Run({.FuncType = TagCard, .Direction = "Left"});
    EXPECT_EQ(m_Received.back().FuncReturnValue, "0");
}

TEST_F(LevelProgramTest, SeesTheApronBelow) {
    PutShipped("Apron", 0, 1);
    Begin();
    TakeOff();
    Run({.FuncType = OpticalFlowLandingPoint});
    EXPECT_EQ(m_Received.back().FuncReturnValue, "0");
    Run({.FuncType = HorizontalMovement, .Distance = 1});
    EXPECT_TRUE(m_Received.back().FuncReturnValue.isNull());
    Run({.FuncType = OpticalFlowLandingPoint});
    EXPECT_EQ(m_Received.back().FuncReturnValue, "1");
}

TEST_F(LevelProgramTest, LetsAGuidepostFlyTheDrone) {
    Node& guidepost = PutShipped("Guidepost", 0, 0);
    Begin();
    TakeOff();
    const LevelFunctionData flight{
        .FuncType = MoveToPoint, .Position = "2,4,1", .EmbedId = LevelEmbedCommandsFunctionName::ActivateGuidepost};
    EXPECT_NEAR(Run(flight), 4 + CompleteDelay, AFrame);
    EXPECT_TRUE(IsAt(Cell(2, 4, 0.5f))) << Place();
    EXPECT_EQ(m_Heard.back().BlockHashCode, LevelGameUtility::BlockHashCode(guidepost));
    m_Application.Frames(1);
    EXPECT_THAT(Received(), ElementsAre(int(Launch), int(MoveToPoint)));
}

TEST_F(LevelProgramTest, TellsTheTilesWhatTheDroneDoes) {
    Begin();
    TakeOff();
    Run({.FuncType = Flip, .Direction = "Left"});
    EXPECT_EQ(m_Heard.back().DronePosition.y(), 0.2f);
    Run({.FuncType = HorizontalMovement, .Distance = 3, .EmbedId = LevelEmbedCommandsFunctionName::Irrigating});
    EXPECT_EQ(m_Heard.back().Duration, 3);
    const size_t heard = m_Heard.size();
    Run({.FuncType = TagCard, .EmbedId = LevelEmbedCommandsFunctionName::TagCard});
    EXPECT_EQ(m_Heard.size(), heard);
}

TEST_F(LevelProgramTest, GoesWhereATilePushesIt) {
    Begin();
    TakeOff();
    m_Received.clear();
    Send({.FuncType = Hovering, .Duration = 100});
    m_Application.Frames(0.1);
    Fire<DroneMoveStepsEventArgs>(0, true, Direction::Forward);
    m_Application.Frames(0.5);
    EXPECT_NEAR(m_Drone.Position().z(), 0.25f, 0.02f);
    EXPECT_TRUE(Until([this] { return !m_Received.empty(); }));
    EXPECT_TRUE(IsAt({0, 0.2f, 0})) << Place();

    Send({.FuncType = Hovering});
    Fire<DroneMoveStepsEventArgs>(2, false, Direction::Right);
    m_Application.Frames(3);
    EXPECT_TRUE(IsAt(Cell(2, 0, 0.2f))) << Place();
    EXPECT_THAT(Received(), ElementsAre(int(Hovering), int(Hovering)));
}

TEST_F(LevelProgramTest, ServesThePage) {
    Begin();
    Send({.FuncType = Connected});
    EXPECT_TRUE(Until([this] { return !m_Received.empty(); }));
    const LevelHtmlInfos first = m_Received.back();
    EXPECT_EQ(first.ClassType, 0);
    EXPECT_EQ(first.FuncType, 1004);
    EXPECT_EQ(first.Language, "en");
    EXPECT_EQ(first.WebPageScale, "1");

    Send({.FuncType = MoveCommandsFunctionName::BlockJsonData, .BlockJsonData = R"({\"a\":\'b\'})"});
    EXPECT_TRUE(Until([this] { return !m_Adapter.BlockJsonData().isEmpty(); }));
    EXPECT_EQ(m_Adapter.BlockJsonData(), R"({"a":'b'})");

    Send({.FuncType = AllCommandClear});
    EXPECT_TRUE(Until([this] { return m_Settlements == 1; }));
}

}  // namespace

/*
 * Checks the tiles that can cost the drone its run: coloured cubes with a bomb and ground that
 * breaks, with an electric field as the harmless contrast. Most tests fly towards the tile, then
 * look at where the drone stopped and whether a loss was counted. Waiting a few seconds before
 * expecting no loss matters, because a bomb or breaking ground takes its time.
 */
#include "levels/fortress/FortressTest.h"

namespace {

using TweakCubeTest = FortressTest;

TEST_F(TweakCubeTest, ADroneInTheColourOfTheCubePasses) {
    Node& cube = PutWith("TweakCube", 0, 3, {{"colorMode", "YellowColor"}});
    Begin();
    for (int run = 0; run < 2; ++run) {
        TakeOff();
        // Five steps would lead to the fifth cell, but the cube in the third stops the drone in
        // the second. The matching light makes the cube vanish, so three more steps reach the
        // fifth.
        Ahead(5, "YellowColor");
        EXPECT_TRUE(IsAt(Cell(0, 2, 0.2f))) << Place();
        EXPECT_TRUE(cube.Find("Cube")->LocalScale().isNull());
        Ahead(3);
        EXPECT_TRUE(IsAt(Cell(0, 5, 0.2f))) << Place();
        m_Application.Frames(3);
        EXPECT_EQ(m_Lost, 0);
        Replay();
        EXPECT_EQ(cube.Find("Cube")->LocalScale(), QVector3D(1, 1, 1));
    }
}

TEST_F(TweakCubeTest, AnyOtherLightSetsOffTheBomb) {
    Node& cube = PutWith("TweakCube", 0, 3, {{"colorMode", "RedColor"}});
    Begin();
    const struct {
        QString color;
        float speed;
        double seconds;  // from 0.75 before the cube to the bang
    } cases[] = {{"", 1, 1.7}, {"GreenColor", 1, 1.7}, {"GreenColor", 2, 0.85}};
    for (const auto& [color, speed, seconds] : cases) {
        SCOPED_TRACE(color.toStdString());
        SetGameSpeed(speed);
        TakeOff();
        // Sent without waiting, because the time to the bang is measured while the block may still
        // be running.
        Send({.FuncType = HorizontalMovement,
              .Distance = 5,
              .EmbedId = color.isEmpty() ? LevelEmbedCommandsFunctionName::None : Shining,
              .ColorMode = color,
              .LightEffectMode = "LightOn"});
        // The cube in the third cell is at z 1.5, so the clock starts 0.75 before it. At speed 2
        // the bang comes after 0.85 seconds, half of 1.7.
        Until([&] { return m_Drone.Position().z() > 0.75f; });
        EXPECT_NEAR(UntilLost(), seconds, 0.1);
        EXPECT_TRUE(cube.Find("Exploded")->Active());
        EXPECT_TRUE(m_Drone.Find("CrashSmoke")->Active());
        Replay();
        EXPECT_FALSE(m_Drone.Find("CrashSmoke")->Active());
        EXPECT_FALSE(cube.Find("Exploded")->Active() || cube.Find("Bomb")->Active() || cube.Find("Smoke")->Active());
        EXPECT_EQ(cube.Find("Cube")->LocalScale(), QVector3D(1, 1, 1));
    }
}

TEST_F(TweakCubeTest, WhoLeavesInTimeIsSafe) {
    PutWith("TweakCube", 0, 4, {{"colorMode", "GreenColor"}});
    Begin();
    TakeOff();
    SetGameSpeed(1);
    // Ends in the third cell, right before the cube, and without a light, which sets off the bomb.
    Ahead(3);
    // Moved at once instead of flown, so that the drone is away before the bang. From here five
    // steps cross the fourth cell, where the cube was, and end in the sixth.
    m_Drone.Place(Cell(0, 1, 0.2f), {});
    m_Application.Frames(3);
    EXPECT_EQ(m_Lost, 0);
    Ahead(5);
    EXPECT_TRUE(IsAt(Cell(0, 6, 0.2f))) << "nothing is left of the cube, " << Place();
}

TEST_F(TweakCubeTest, AReplayDefusesTheBomb) {
    PutWith("TweakCube", 0, 3, {{"colorMode", "RedColor"}});
    Begin();
    TakeOff();
    Ahead(5);
    Replay();
    // Longer than the 1.7 seconds that a bomb needs, so one still running would be noticed.
    m_Application.Frames(3);
    EXPECT_EQ(m_Lost, 0);
}

TEST_F(TweakCubeTest, ABlueCubeOnlyStandsInTheWay) {
    PutWith("TweakCube", 0, 3, {{"colorMode", "BlueColor"}});
    Begin();
    TakeOff();
    // Neither a wrong light nor its own colour changes anything: the cube stays, and so does the
    // drone, in the cell before it.
    Ahead(5, "RedColor");
    Ahead(1, "BlueColor");
    m_Application.Frames(3);
    EXPECT_EQ(m_Lost, 0);
    EXPECT_TRUE(IsAt(Cell(0, 2, 0.2f))) << Place();
}

class LandShatteredTest : public FortressTest {
protected:
    LandShatteredTest() {
        // Dig first: it would destroy the breaking ground too if that were already there.
        Dig(0, 2);
        m_Ground = &PutShipped("LandShattered", 0, 2);
        Begin();
        TakeOff();
        Ahead(1);
    }
    void Flip() { Run({.FuncType = MoveCommandsFunctionName::Flip, .Direction = "Forward"}); }
    Node* m_Ground;
};

TEST_F(LandShatteredTest, AFlipCrossesIt) {
    // A flip covers two cells, from the first to the third, and so passes over the broken ground
    // in the second.
    Flip();
    EXPECT_TRUE(IsAt(Cell(0, 3, 0.2f))) << Place();
    m_Application.Frames(2);
    EXPECT_EQ(m_Lost, 0);
}

TEST_F(LandShatteredTest, AFlipCrossesItRightAfterALight) {
    Run({.FuncType = MoveCommandsFunctionName::UpdateDroneLightEffect,
         .Duration = 3,
         .ColorMode = "RedColor",
         .LightEffectMode = "LightOn"});
    Flip();
    m_Application.Frames(2);
    EXPECT_EQ(m_Lost, 0);
}

TEST_F(LandShatteredTest, ItBreaksUnderAnyOtherFlight) {
    for (int run = 0; run < 2; ++run) {
        Send({.FuncType = HorizontalMovement, .Distance = 3});
        Until([&] { return m_Ground->Find("GroundImpact")->Active(); });
        // The ground in the second cell has its middle at z 1 and is half a unit wide, so its edge
        // is at 0.75.
        EXPECT_NEAR(m_Drone.Position().z(), 0.75f, 0.05f) << "at its edge";
        EXPECT_NEAR(UntilLost(), 0.5, 0.1);
        EXPECT_LT(m_Drone.Position().z(), 0.85f) << "the drone has stopped";
        Replay();
        EXPECT_FALSE(m_Ground->Find("GroundImpact")->Active());
        // The breaking ground of the old run must not count as a loss in the new one.
        m_Application.Frames(2);
        EXPECT_EQ(m_Lost, 0);
        TakeOff();
        Ahead(1);
    }
}

TEST_F(LandShatteredTest, ItBreaksUnderAFlipThatEndsOnIt) {
    // From the start cell the same flip ends in the second cell, on the ground itself.
    Run({.FuncType = HorizontalMovement, .Direction = "Back", .Distance = 1});
    Send({.FuncType = MoveCommandsFunctionName::Flip, .Direction = "Forward"});
    UntilLost();
}

TEST_F(FortressTest, AnElectroFieldIsGroundLikeAnyOther) {
    PutShipped("ElectroField", 0, 2);
    Begin();
    TakeOff();
    Ahead(2);
    Run({.FuncType = Hovering, .Duration = 2});
    Ahead(2);
    EXPECT_TRUE(IsAt(Cell(0, 4, 0.2f))) << Place();
    EXPECT_EQ(m_Lost, 0);
}

}  // namespace

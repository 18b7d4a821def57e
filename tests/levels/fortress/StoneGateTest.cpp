/*
 * Checks that hovering on a flagstone lights its marks one by one, and that five marks open the
 * door with the same groupId. The drone meets the stone in the first cell and the door in the
 * third, so where a flight ends tells whether the door is open.
 */
#include "engine/scene/Look.h"
#include "levels/fortress/FortressTest.h"

namespace {

// A flagstone in the next cell, and its door two cells behind.
class StoneGateTest : public FortressTest {
protected:
    // Both tiles are members with initialisers and so are made before this body runs, in time for
    // the level to begin with them.
    StoneGateTest() { Begin(); }
    void Hover(float seconds, int loops = 0) {
        Run({.FuncType = Hovering, .Duration = seconds, .Loops = loops, .EmbedId = ActivateStoneGate});
    }
    int Marks() const {
        int shown = 0;
        for (const Node* mark : m_Flagstone.Children()) shown += mark->Active();
        return shown;
    }

    Node& m_Flagstone = PutWith("Flagstone", 0, 1, {{"groupId", 1}});
    Node& m_Door = PutWith("StoneDoor", 0, 3, {{"groupId", 1}});
};

TEST_F(StoneGateTest, TheDoorOpensWhenAllMarksShine) {
    for (int run = 0; run < 2; ++run) {
        TakeOff();
        Ahead(1);
        // Three steps from the first cell would lead to the fourth, but the closed door in the
        // third stops the drone in the second.
        Ahead(3);
        EXPECT_TRUE(IsAt(Cell(0, 2, 0.2f))) << "before the door, " << Place();
        Run({.FuncType = HorizontalMovement, .Direction = "Back", .Distance = 1});
        Hover(3);
        EXPECT_EQ(Marks(), 3);
        // Two loops of one second add two marks to the three that shine already.
        Hover(1, 2);
        EXPECT_EQ(Marks(), 5) << "they go on where the last hover ended";
        // Gives the door a second to change its glow and its wind before they are read.
        m_Application.Frames(1);
        const Material& body = m_Door.Get<Look>()->GetMaterial();
        const Material& wind = m_Door.Find("WindWall")->Get<Look>()->GetMaterial();
        EXPECT_GT(body.ShownColors().at("_EmissionColor").blueF(), 0.5f);
        EXPECT_EQ(wind.Color("_TintColor").alphaF(), 0);
        Ahead(3);
        EXPECT_TRUE(IsAt(Cell(0, 4, 0.2f))) << "through the door, " << Place();

        Replay();
        EXPECT_EQ(Marks(), 0);
        EXPECT_EQ(body.ShownColors().at("_EmissionColor").blueF(), 0);
        EXPECT_GT(wind.Color("_TintColor").alphaF(), 0.5f);
    }
}

TEST_F(StoneGateTest, MarksKeepTheSpeedOfTheLevel) {
    TakeOff();
    Ahead(1);
    SetGameSpeed(2);
    Send({.FuncType = Hovering, .Duration = 4, .EmbedId = ActivateStoneGate});
    // At speed 2, 1.1 seconds count as 2.2, enough for two marks but not for a third.
    m_Application.Frames(1.1);
    EXPECT_EQ(Marks(), 2);
}

TEST_F(StoneGateTest, OnlyAHoverOnTheStoneThatAsksForItCounts) {
    TakeOff();
    // Each attempt lacks one thing: this hover isn't on the stone, the next has no action, and the
    // turn has the action but is no hover.
    Hover(2);
    Ahead(1);
    Run({.FuncType = Hovering, .Duration = 2});
    Run({.FuncType = RotateSelf, .Loops = 1, .EmbedId = ActivateStoneGate});
    EXPECT_EQ(Marks(), 0);
    Hover(0.9f);
    EXPECT_EQ(Marks(), 0) << "a mark takes a second";
}

}  // namespace

/*
 * Checks how trees, a crop and a fruit basket respond to the actions that hovers and circles
 * carry. A tree counts as tended when the action, the hover time or circle, and the stock of drops
 * or manure suit it; the tests read this from the counters in m_Tiles and from the look of the
 * tree. The stocks and the grabbing flag are static members of LevelGameUtility, so the tests set
 * the stocks once a run has begun. Replay() gives a fresh run on the same tiles, but leaves the
 * counters to the test.
 */
#include "engine/scene/Look.h"
#include "levels/commands/LevelProgramTest.h"
#include "levels/farm/FruitBasketBlock.h"
#include "levels/farm/FruitTreeBlock.h"

namespace {

using Action = LevelEmbedCommandsFunctionName;

// A farm of shipped tiles. Trees are tended by blocks of the page.
class FarmTest : public LevelProgramTest {
protected:
    // The returned time shows whether an action ended the hover early: a grab that succeeds is
    // answered after about 1.3 seconds, although three were asked for.
    double Hover(Action action, float seconds = 3) {
        return Run({.FuncType = Hovering, .Duration = seconds, .EmbedId = action});
    }
    double Circle(Action action, float radius = 1) {
        return Run({.FuncType = RotateAroundPoint, .ClockWise = true, .Radius = radius, .EmbedId = action});
    }
    // The tiles are reset between the end of the old run and the start of the new one. Messages
    // are cleared last, so whatever the restart posts isn't taken for an answer to a block.
    void Replay() {
        Fire<RunningLevelButtonClickEventArgs>(false, false);
        m_Manager.ResetBlocksProperties();
        Fire<RunningLevelButtonClickEventArgs>(true, false);
        m_Application.Frame();
        m_Received.clear();
    }
    // One sum over the five kinds lets a single table of cases mix different trees.
    int Tended() const {
        return m_Tiles.saplings + m_Tiles.treelets + m_Tiles.bigTrees + m_Tiles.florescences + m_Tiles.fruiters;
    }
    static bool LooksTended(const Node& tree) { return tree.Get<Look>()->Value("tended").toBool(); }

    TileEvents m_Tiles;
};

TEST_F(FarmTest, AHoverHelpsATreeThatWantsJustThat) {
    // The rows for the big tree enclose the hover time that helps: 3 and 3.9 seconds do, 2.5 and 4
    // don't. The stock has to match as well: a big tree gets nothing from manure alone, a
    // Florescence nothing from drops alone, and a Fruiter needs neither.
    const struct {
        const char* tree;
        Action action;
        float seconds;
        int drops, manure;
        bool helps;
    } cases[] = {
        {"BigTree", Action::Irrigating, 3, 1, 0, true},      {"BigTree", Action::Irrigating, 3.9f, 2, 0, true},
        {"BigTree", Action::Irrigating, 2.5f, 1, 0, false},  {"BigTree", Action::Irrigating, 4, 1, 0, false},
        {"BigTree", Action::Irrigating, 3, 0, 1, false},     {"BigTree", Action::None, 3, 1, 0, false},
        {"Florescence", Action::Fertilizing, 3, 0, 1, true}, {"Florescence", Action::Fertilizing, 3, 1, 0, false},
        {"Florescence", Action::Irrigating, 3, 1, 1, false}, {"Fruiter", Action::PickingFruit, 3, 0, 0, true}};
    Begin();
    for (const auto& [name, action, seconds, drops, manure, helps] : cases) {
        SCOPED_TRACE(Format("{0}, {1}, {2} s", name, int(action), seconds).toStdString());
        Node& tree = PutShipped(name, 1, 0);
        // The level has already begun, so the manager has to take in the new tree and be
        // initialised with the drone again before the run starts. The tree is in the cell to the
        // right of the start, so no flight is needed.
        m_Manager.OnEditorUpdateBlockManager();
        m_Manager.Initialize(m_Drone);
        Replay();
        LevelGameUtility::CurrentDropNumbers = drops;
        LevelGameUtility::CurrentManureNumbers = manure;
        const int before = Tended();
        TakeOff();
        // A block is answered about 0.3 seconds after its own time, so a hover of 3.9 seconds
        // takes about 4.2.
        EXPECT_NEAR(Hover(action, seconds), seconds + 0.3, 0.1);
        EXPECT_EQ(Tended() - before, int(helps));
        EXPECT_EQ(LooksTended(tree), helps);
        // For a tree that was helped, the second hover must not count again. For the row with 2.5
        // seconds it also shows that two short hovers don't add up to a long one.
        Hover(action, seconds);
        EXPECT_EQ(Tended() - before, int(helps)) << "once is enough";
        // The manager is shut down before the tree is destroyed, and the next case initialises it
        // anew.
        m_Manager.Shutdown();
        tree.Destroy();
    }
}

TEST_F(FarmTest, ACircleWeedsTheTreeInItsMiddle) {
    Node& tree = PutShipped("Sapling", 0, 2);
    Begin();
    TakeOff();
    // The drone stops one cell before the tree, so a circle of radius 1 has the tree as its
    // centre.
    Run({.FuncType = HorizontalMovement, .Distance = 1});
    for (const float speed : {1.f, 2.f}) {
        SetGameSpeed(speed);
        // Resetting the tiles doesn't clear the counter, so each speed starts it from zero.
        m_Tiles.saplings = 0;
        // Another action, then the right one, then one that comes too late and is a plain circle.
        for (const Action action : {Action::Deworming, Action::Weeding, Action::Weeding}) {
            const double seconds = Circle(action);
            // Only the circle with the wrong action is timed, as the tree is tended after the next
            // one. The game speed shortens the flight but not the 0.3 seconds: at speed 2 it is
            // 3.44 + 0.3.
            if (!LooksTended(tree)) {
                EXPECT_NEAR(seconds, 6.88 / speed + 0.3, 0.15);
            }
            EXPECT_TRUE(IsAt(Cell(0, 1, 0.2f))) << Place();
            EXPECT_TRUE(LooksTo({0, 0, 1})) << Place();
            // Expects 0 after Deworming, 1 after the first Weeding and still 1 after the second.
            EXPECT_EQ(m_Tiles.saplings, action == Action::Weeding);
        }
        // Resets the tiles without a new run, so the drone stays where it is and the second speed
        // begins from the same cell.
        m_Manager.ResetBlocksProperties();
        EXPECT_FALSE(LooksTended(tree));
    }
}

TEST_F(FarmTest, ACircleLeadsAroundTheTreeWhereverTheDroneLooks) {
    PutShipped("Treelet", 1, 3);
    Begin();
    TakeOff();
    Run({.FuncType = HorizontalMovement, .Distance = 3});
    Send({.FuncType = RotateAroundPoint, .Radius = 1, .EmbedId = Action::Deworming});
    // The tree at (1, 3) is to the right of the drone at (0, 3), so halfway round the circle the
    // drone is on the far side, at (2, 3).
    EXPECT_TRUE(Until([this] { return m_Drone.Position().distanceToPoint(Cell(2, 3, 0.2f)) < 0.03f; })) << Place();
    // The last message is still the answer to the flight ahead, so its kind has to be compared;
    // that there is a message proves nothing.
    EXPECT_TRUE(Until([this] { return !m_Received.empty() && m_Received.back().FuncType == int(RotateAroundPoint); }));
    EXPECT_TRUE(IsAt(Cell(0, 3, 0.2f))) << Place();
    EXPECT_TRUE(LooksTo({0, 0, 1})) << Place();
    EXPECT_EQ(m_Tiles.treelets, 1);
}

TEST_F(FarmTest, ACircleThatIsBlockedHelpsNobody) {
    PutShipped("Sapling", 0, 2);
    // The stone lies on the circle of radius 1 around the sapling at (0, 2), just opposite the
    // drone at (0, 1).
    PutShipped("Stone", 0, 3);
    Begin();
    TakeOff();
    Run({.FuncType = HorizontalMovement, .Distance = 1});
    // A whole circle would take about 7.2 seconds, so less than 6 means that it was broken off.
    EXPECT_LT(Circle(Action::Weeding), 6);
    m_Application.Frames(8);
    EXPECT_EQ(m_Tiles.saplings, 0);
    EXPECT_EQ(m_Received.size(), 3u) << "one answer for each block";
    EXPECT_GT(m_Drone.Position().distanceToPoint(Cell(0, 3, 0.2f)), 0.4f) << Place();
}

// The nine trees fill the cells from (-1, 2) to (1, 4). From (0, 1) a circle of radius 1 has its
// centre at (0, 2), and even the tree there gets nothing. Radius 2 moves the centre to (0, 3), the
// middle of the orchard, and the corner trees, about 1.41 cells away, lie inside.
TEST_F(FarmTest, AnOrchardIsWeededByOneWideCircle) {
    std::vector<Node*> trees;
    for (int x = -1; x <= 1; ++x) {
        for (int z = 2; z <= 4; ++z) trees.push_back(&PutShipped("Sapling", x, z));
    }
    Begin();
    TakeOff();
    Run({.FuncType = HorizontalMovement, .Distance = 1});
    Circle(Action::Weeding, 1);
    EXPECT_EQ(m_Tiles.saplings, 0) << "too narrow";
    Replay();
    TakeOff();
    Run({.FuncType = HorizontalMovement, .Distance = 1});
    EXPECT_NEAR(Circle(Action::Weeding, 2), 13.17 + 0.3, 0.15);
    EXPECT_EQ(m_Tiles.saplings, 9);
    for (const Node* tree : trees) EXPECT_TRUE(LooksTended(*tree));
}

TEST_F(FarmTest, CropsAreWateredInFrontOfTheDroneAndEndNoBlock) {
    Node& crop = PutShipped("Crop", 0, 1);
    Begin();
    // Read afresh at each call, since the crop goes on growing between the checks.
    const auto growth = [&] { return crop.Get<Look>()->Value("growth").toFloat(); };
    TakeOff();
    Hover(Action::None);
    EXPECT_EQ(growth(), 0) << "without water";

    LevelGameUtility::CurrentDropNumbers = 1;
    Run({.FuncType = RotateDegrees, .ClockWise = true, .Angle = 90});
    Hover(Action::Irrigating);
    EXPECT_EQ(growth(), 0) << "beside the drone";
    // Without ClockWise the drone turns back, so the crop is in front of it again and the height
    // alone decides the next check.
    Run({.FuncType = RotateDegrees, .Angle = 90});
    Run({.FuncType = VerticalMovement, .Direction = "Up", .Distance = 2});
    Hover(Action::Irrigating);
    EXPECT_EQ(growth(), 0) << "far below it";
    Run({.FuncType = VerticalMovement, .Direction = "Down", .Distance = 2});

    Run({.FuncType = VerticalMovement, .Direction = "Up", .Distance = 1});
    // One step up is still near enough, and the hover needs no action to water the crop. The
    // growth begins here and is completed during the next block, whose time it doesn't change.
    EXPECT_NEAR(Hover(Action::None, 1), 1.3, 0.1);
    EXPECT_GT(growth(), 0.5f);
    EXPECT_NEAR(Run({.FuncType = RotateSelf, .Loops = 1}), 2.99 + 0.3, 0.1) << "the next block takes its time";
    EXPECT_EQ(growth(), 1);
    EXPECT_EQ(m_Tiles.completed, 0);
}

TEST_F(FarmTest, TheBasketRidesAlongToTheApron) {
    Node& basket = PutShipped("FruitBasket", 0, 2);
    // The basket stands a little above the land, and a replay has to bring back this very
    // position.
    basket.SetPosition(Cell(0, 2, 0.1f));
    PutShipped("Apron", 0, 5);
    Begin();
    for (const bool putsDown : {true, false}) {
        SCOPED_TRACE(putsDown);
        TakeOff();
        Hover(Action::Grabbing);
        EXPECT_FALSE(LevelGameUtility::GrabbingFruitBasket) << "out of reach";
        Run({.FuncType = HorizontalMovement, .Distance = 2});
        // The drone is now right above the basket. The grab ends the hover early, after 1.3
        // seconds instead of about 3.3.
        EXPECT_NEAR(Hover(Action::Grabbing), 1.3, 0.1);
        EXPECT_TRUE(LevelGameUtility::GrabbingFruitBasket);
        Run({.FuncType = VerticalMovement, .Direction = "Up", .Distance = 1});
        Hover(Action::PutDown);
        EXPECT_TRUE(LevelGameUtility::GrabbingFruitBasket) << "only onto the apron";
        Run({.FuncType = HorizontalMovement, .Distance = 3});
        // The basket has come along, both up and ahead, from the second cell to the fifth.
        ExpectNear(basket.Position(), Cell(0, 5, 0.4f));
        if (putsDown) {
            Hover(Action::PutDown);
            EXPECT_FALSE(basket.Active());
        }
        // The flag would still be set from the first pass, and the wait below would then end at
        // once.
        m_HasLanded = false;
        Send({.FuncType = Apron});
        EXPECT_TRUE(Until([this] { return m_HasLanded; }));
        // With the basket still held, the drone comes to rest 0.2 higher: 0.23 instead of 0.03.
        EXPECT_TRUE(IsAt(Cell(0, 5, putsDown ? 0.03f : 0.23f))) << Place();
        Replay();
        EXPECT_FALSE(LevelGameUtility::GrabbingFruitBasket);
        EXPECT_TRUE(basket.Active());
        ExpectNear(basket.Position(), Cell(0, 2, 0.1f));
    }
}

TEST_F(FarmTest, AReplayEndsWhatATreeIsDoing) {
    Node& tree = PutShipped("Sapling", 0, 2);
    Begin();
    TakeOff();
    Run({.FuncType = HorizontalMovement, .Distance = 1});
    // Sent without waiting, so that the replay comes in the middle of a circle of about seven
    // seconds.
    Send({.FuncType = RotateAroundPoint, .Radius = 1, .EmbedId = Action::Weeding});
    m_Application.Frames(3);
    EXPECT_TRUE(tree.Find("Canvas/Prop")->Active());
    Replay();
    // Longer than the rest of the circle, so a late answer, movement or count from the old run
    // would show.
    m_Application.Frames(8);
    EXPECT_TRUE(IsAt({})) << Place();
    EXPECT_EQ(m_Tiles.saplings, 0);
    EXPECT_TRUE(m_Received.empty());
    EXPECT_TRUE(tree.Find("Canvas/Bubble")->Active());
    EXPECT_FALSE(tree.Find("Canvas/Prop")->Active());
}

}  // namespace

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TestScreen.h"

#include <gtest/gtest.h>

struct ScrollViewTest : testing::Test {
    TestScreen screen;
    ScrollView* view = screen.Show<ScrollView>(R"(ScrollView { sizeDelta: "600x400"
        Column { Repeater { model: 20; ButtonBase { width: 600; height: 100 } } } })");
    void WaitForRest() {
        for (int frame = 0; frame < 600 && view->IsMoving(); ++frame) screen.Frame();
        ASSERT_FALSE(view->IsMoving());
    }
};

TEST_F(ScrollViewTest, GlidesOnAfterAFlickAndStopsWhenHeld) {
    screen.Drag({960, 700}, {960, 500});
    screen.Release({960, 500});
    const qreal released = view->Offset().y();
    screen.Frames(0.2);
    EXPECT_GT(view->Offset().y(), released + 100);
    int clicks = 0;
    for (Button* row : view->Descendants<Button>()) row->onClick.ListenTo([&] { ++clicks; });
    screen.Press({960, 500});  // catches it
    const qreal caught = view->Offset().y();
    screen.Frames(0.2);
    screen.Release({960, 500});
    EXPECT_EQ(view->Offset().y(), caught);
    EXPECT_FALSE(view->IsMoving());
    EXPECT_EQ(clicks, 0);
    screen.Click({960, 500});
    EXPECT_EQ(clicks, 1);

    screen.Drag({960, 700}, {960, 600});
    screen.Frames(0.5);  // the finger rests before it lifts
    screen.Release({960, 600});
    const qreal rested = view->Offset().y();
    screen.Frames(0.5);
    EXPECT_NEAR(view->Offset().y(), rested, 2);
}

TEST_F(ScrollViewTest, GivesWayBeyondItsEndsAndSpringsBack) {
    screen.Drag({960, 500}, {960, 700});
    EXPECT_LT(view->Offset().y(), -50);
    EXPECT_GT(view->Offset().y(), -180);  // less than the finger
    screen.Release({960, 700});
    WaitForRest();
    EXPECT_EQ(view->Offset(), QPointF(0, 0));

    view->ScrollToEnd();
    EXPECT_EQ(view->Offset(), QPointF(0, 1600));
    EXPECT_EQ(view->Position(), 1);
    for (int flick = 0; flick < 3; ++flick) {
        screen.Drag({960, 700}, {960, 400}, 4);
        screen.Release({960, 400});
    }
    WaitForRest();
    EXPECT_EQ(view->Offset(), QPointF(0, 1600));
}

TEST_F(ScrollViewTest, TheWheelMovesItToAnEndAndNoFurther) {
    screen.Wheel({0, -2});
    WaitForRest();
    EXPECT_EQ(view->Offset(), QPointF(0, 240));
    screen.Wheel({0, 50});
    WaitForRest();
    EXPECT_EQ(view->Offset(), QPointF(0, 0));
    screen.Frame();
    EXPECT_EQ(screen.input.ScrollDelta(), 0);
    screen.Wheel({0, 1});
    screen.Frame();
    EXPECT_EQ(screen.input.ScrollDelta(), 1);
}

TEST_F(ScrollViewTest, StaysWithinContentThatShrinks) {
    view->ScrollToEnd();
    const auto rows = view->Descendants<Button>();
    for (size_t i = 6; i < rows.size(); ++i) rows[i]->SetActive(false);
    screen.Picture();
    EXPECT_EQ(view->Offset(), QPointF(0, 200));
    view->SetSizeDelta({600, 500});
    screen.Picture();
    EXPECT_EQ(view->Offset(), QPointF(0, 100));
}

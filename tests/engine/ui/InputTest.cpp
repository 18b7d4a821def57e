#include "engine/ui/Button.h"
#include "engine/ui/TestScreen.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

static std::vector<TouchPhase> Phases(const TestScreen& screen) {
    std::vector<TouchPhase> phases;
    for (const Touch& touch : screen.input.Touches()) phases.push_back(touch.phase);
    return phases;
}

TEST(Input, BothEndsOfATapBetweenTwoFramesShow) {
    TestScreen screen;
    auto* button = screen.Show<Button>("ButtonBase { sizeDelta: '200x100' }");
    bool isClicked = false;
    button->onClick.ListenTo([&] { isClicked = true; });
    screen.Touch().press(9, {960, 540});
    screen.Touch().release(9, {960, 540});
    EXPECT_TRUE(isClicked);
    screen.Frame();
    EXPECT_THAT(Phases(screen), ElementsAre(TouchPhase::Began));
    EXPECT_TRUE(screen.input.GetMouseButtonDown(Qt::LeftButton));
    screen.Frame();
    EXPECT_THAT(Phases(screen), ElementsAre(TouchPhase::Ended));
    EXPECT_TRUE(screen.input.GetMouseButtonUp(Qt::LeftButton));
    screen.Frame();
    EXPECT_THAT(Phases(screen), ElementsAre());
    EXPECT_FALSE(screen.input.GetMouseButtonUp(Qt::LeftButton));
}

TEST(Input, FollowsEveryFingerByASmallId) {
    TestScreen screen;
    screen.Touch().press(70, {100, 1000}).press(71, {500, 1000});
    screen.Frame();
    screen.Touch().move(70, {110, 990}).stationary(71);
    screen.Touch().move(70, {130, 970}).stationary(71);  // moves add up
    screen.Frame();
    const auto& touches = screen.input.Touches();
    EXPECT_THAT(Phases(screen), ElementsAre(TouchPhase::Moved, TouchPhase::Stationary));
    EXPECT_EQ(touches[0].deltaPosition, QPointF(30, 30));
    EXPECT_EQ(touches[1].position, QPointF(500, 80));

    screen.Touch().release(70, {130, 970}).stationary(71);
    screen.Frame();
    screen.Touch().press(72, {900, 1000}).stationary(71);
    screen.Frame();
    EXPECT_EQ(touches[0].fingerId, 0);  // free again
    EXPECT_EQ(touches[0].phase, TouchPhase::Began);
    EXPECT_EQ(touches[1].fingerId, 1);
}

TEST(Input, TheLeftButtonIsTouchZero) {
    TestScreen screen;
    screen.Press({300, 80});
    screen.Frame();
    ASSERT_EQ(screen.input.Touches().size(), 1u);
    EXPECT_EQ(screen.input.Touches()[0].fingerId, 0);
    EXPECT_EQ(screen.input.Touches()[0].position, QPointF(300, 1000));
    EXPECT_EQ(screen.input.MousePosition(), QPointF(300, 1000));
    screen.MoveTo({310, 80});
    screen.Frame();
    EXPECT_EQ(screen.input.MouseDelta(), QPointF(10, 0));
    EXPECT_TRUE(screen.input.GetMouseButton(Qt::LeftButton));
    EXPECT_FALSE(screen.input.GetMouseButtonDown(Qt::LeftButton));
    screen.Release({310, 80});
}

TEST(Input, KeysGoDownForOneFrame) {
    TestScreen screen;
    const auto state = [&] {
        screen.Frame();
        return std::pair(screen.input.GetKeyDown(Qt::Key_W), screen.input.GetKey(Qt::Key_W));
    };
    QTest::keyPress(&screen.window, Qt::Key_W);
    EXPECT_EQ(state(), std::pair(true, true));
    EXPECT_EQ(state(), std::pair(false, true));
    QTest::keyRelease(&screen.window, Qt::Key_W);
    EXPECT_EQ(state(), std::pair(false, true)) << "it may only repeat";
    EXPECT_EQ(state(), std::pair(false, false));
}

TEST(Input, FindsLatinKeysInARussianLayout) {
    TestScreen screen;
    constexpr int Tse = 0x426, CodeOfW = 25;
    QKeyEvent press(QEvent::KeyPress, Tse, Qt::NoModifier, CodeOfW, 0, 0);
    QCoreApplication::sendEvent(&screen.window, &press);
    screen.Frame();
    EXPECT_TRUE(screen.input.GetKeyDown(Qt::Key_W));
    QTest::keyRelease(&screen.window, Qt::Key_W);  // the layout was changed meanwhile
    screen.Frame();
    screen.Frame();
    EXPECT_FALSE(screen.input.GetKey(Qt::Key_W));
}

TEST(Input, NothingStaysHeldWhenTheWindowLosesTheUser) {
    TestScreen screen;
    Widget* stick = screen.Show("Widget { sizeDelta: '400x400' }");
    bool isReleased = false;
    stick->AddEventTriggerEvent(PointerTrigger::Up, [&](const PointerEvent&) { isReleased = true; });
    QTest::keyPress(&screen.window, Qt::Key_W);
    screen.Touch().press(1, {960, 540});
    screen.Frame();
    QWindow other;
    other.show();
    other.requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&other));
    screen.Frame();
    EXPECT_TRUE(isReleased);
    EXPECT_FALSE(screen.input.GetKey(Qt::Key_W));
    EXPECT_THAT(Phases(screen), ElementsAre(TouchPhase::Canceled));
}

TEST(Input, FindsWidgetsUnderAPointFromTheFront) {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        Widget { objectName: "raised"; sizeDelta: "400x400"; takesTouches: true; z: 1 }
        Widget { objectName: "back"; sizeDelta: "400x400"; takesTouches: true
            Widget { objectName: "turned"; sizeDelta: "400x100"; rotation: 90; takesTouches: true }
            Widget { sizeDelta: "400x400" }
        }
    })");
    const auto names = [&](QPointF point) {
        QStringList names;
        for (const Widget* widget : screen.input.WidgetsAt(point)) names += widget->objectName();
        return names.join(' ');
    };
    EXPECT_EQ(names({960, 540}), "raised turned back");
    EXPECT_EQ(names({960, 700}), "raised turned back");
    EXPECT_EQ(names({1100, 540}), "raised back");
    EXPECT_EQ(names({100, 100}), "");
    EXPECT_FALSE(screen.input.IsPointerOverWidget());
    screen.MoveTo({960, 540});
    screen.Frame();
    EXPECT_TRUE(screen.input.IsPointerOverWidget());

    const Widget& turned = *form->Find<Widget>("turned");
    EXPECT_EQ(Input::ScreenPointToLocal(turned, {960, 560}), QPointF(-20, 0));
    EXPECT_EQ(Input::LocalPointToScreen(turned, {-20, 0}), QPointF(960, 560));
}

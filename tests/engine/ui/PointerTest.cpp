#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TestScreen.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"

#include <gmock/gmock.h>
#include <QStyleHints>

using testing::ElementsAre;

static constexpr PointerTrigger AllTriggers[] = {PointerTrigger::Down,  PointerTrigger::Up,
                                                 PointerTrigger::Click, PointerTrigger::BeginDrag,
                                                 PointerTrigger::Drag,  PointerTrigger::EndDrag};

TEST(Pointer, SeveralFingersWorkOnSeveralWidgetsAtOnce) {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        Widget { objectName: "left"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "300,300"; sizeDelta: "400x400" }
        Widget { objectName: "right"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-300,300"; sizeDelta: "400x400" }
        ButtonBase { objectName: "button"; sizeDelta: "200x100" }
    })");
    std::map<QString, PointerEvent> last;
    for (const char* name : {"left", "right"}) {
        const auto note = [&last, name](const PointerEvent& event) { last[name] = event; };
        form->Find<Widget>(name)->AddEventTriggerEvent(PointerTrigger::Drag, note);
    }
    auto* button = form->Find<Button>("button");
    int clicks = 0;
    button->onClick.ListenTo([&] { ++clicks; });

    screen.Touch().press(11, {300, 780}).press(12, {1620, 780});
    screen.Touch().move(11, {310, 700}).move(12, {1700, 780});
    screen.Touch().stationary(11).stationary(12).press(13, screen.Centre(*button));
    screen.Touch().move(11, {320, 690}).move(12, {1710, 790}).release(13, screen.Centre(*button));

    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(last["left"].pointerId, 0);
    EXPECT_EQ(last["left"].position, QPointF(320, 390));  // y from below
    EXPECT_EQ(last["left"].delta, QPointF(10, 10));
    EXPECT_EQ(last["right"].pointerId, 1);
    EXPECT_EQ(last["right"].pressPosition, QPointF(1620, 300));
}

TEST(Pointer, QtTakesTheFirstFingerForTheMouse) {
    TestScreen screen;
    const Widget* form = screen.Show(R"(Widget {
        property real dragged: 0
        sizeDelta: "400x400"
        MouseArea { anchors.fill: parent; onPositionChanged: parent.dragged = mouseX }
    })");
    screen.Touch().press(1, {900, 540});
    screen.Touch().stationary(1).press(2, {1100, 540});
    screen.Touch().stationary(1).move(2, {1120, 540});
    EXPECT_EQ(form->property("dragged"), 0);
    screen.Touch().stationary(1).release(2, {1120, 540});
    screen.Touch().move(1, {920, 540});
    EXPECT_EQ(form->property("dragged"), 160);
}

TEST(Pointer, AThumbThatHoldsATabletLeavesAPageToTheOtherFingers) {
    TestScreen screen;
    const Widget* form = screen.Show(R"(Widget {
        property string told
        sizeDelta: "400x400"
        MouseArea {
            anchors.fill: parent
            onPressed: parent.told += " down " + mouseX
            onPositionChanged: parent.told += " to " + mouseX
            onReleased: parent.told += " up " + mouseX
        }
    })");
    QStyleHints& hints = *QGuiApplication::styleHints();
    const auto reset =
        qScopeGuard([&, usual = hints.mousePressAndHoldInterval()] { hints.setMousePressAndHoldInterval(usual); });
    hints.setMousePressAndHoldInterval(0);

    screen.Touch().press(1, {800, 540});
    screen.Touch().move(1, {815, 540});  // it rolls
    screen.Touch().stationary(1).press(2, {900, 540});
    screen.Touch().move(1, {805, 540}).move(2, {950, 540});
    screen.Touch().stationary(1).press(3, {1000, 540}).stationary(2);
    screen.Touch().stationary(1).release(2, {950, 540}).release(3, {1000, 540});
    EXPECT_EQ(form->property("told"), " down 40 to 55 up 55 down 140 to 190 up 190") << "who drags is not at rest";
    screen.Touch().move(1, {700, 540});
    screen.Touch().release(1, {700, 540});
    screen.Touch().press(4, {1000, 540});
    EXPECT_EQ(form->property("told"), " down 40 to 55 up 55 down 140 to 190 up 190 down 240");
}

TEST(Pointer, MouseAndFingerAreTheSameToAWidget) {
    TestScreen screen;
    Widget* pad = screen.Show("Widget { sizeDelta: '400x400' }");
    std::vector<std::pair<PointerTrigger, QPointF>> told;
    for (const PointerTrigger trigger : AllTriggers) {
        pad->AddEventTriggerEvent(trigger, [&, trigger](const PointerEvent& event) {
            told.push_back({trigger, event.position});
        });
    }
    screen.Press({900, 500});
    screen.MoveTo({950, 500});
    screen.Release({950, 500});
    const auto byMouse = std::exchange(told, {});
    screen.Touch().press(5, {900, 500});
    screen.Touch().move(5, {950, 500});
    screen.Touch().release(5, {950, 500});
    EXPECT_EQ(told, byMouse);
    EXPECT_EQ(told.size(), 6u);
}

TEST(Pointer, MouseAndFingerAtOnceLeaveNothingPressed) {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        ButtonBase { objectName: "button0"; sizeDelta: "200x100"; anchoredPosition: "-300,0" }
        ButtonBase { objectName: "button1"; sizeDelta: "200x100"; anchoredPosition: "300,0" }
    })");
    const auto buttons = form->FindAll<Button>("button");
    const QPoint finger = screen.Centre(*buttons[0]), mouse = screen.Centre(*buttons[1]);
    const auto pressed = [&] { return std::pair(buttons[0]->Pressed(), buttons[1]->Pressed()); };

    screen.Touch().press(1, finger);
    screen.Press(mouse);
    EXPECT_EQ(pressed(), std::pair(false, true)) << "the mouse takes over";
    screen.Touch().release(1, finger);
    EXPECT_EQ(pressed(), std::pair(false, true));
    screen.Release(mouse);
    EXPECT_EQ(pressed(), std::pair(false, false));
    screen.Frames(0.2);
    EXPECT_TRUE(screen.input.Touches().empty());

    screen.Press(mouse);
    screen.Touch().press(1, finger);
    EXPECT_EQ(pressed(), std::pair(true, true));
    screen.Touch().release(1, finger);
    screen.Release(mouse);
    EXPECT_EQ(pressed(), std::pair(false, false));
    screen.Frames(0.2);
    EXPECT_TRUE(screen.input.Touches().empty());
}

struct PointerList : testing::Test {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        ScrollView {
            objectName: "list"; sizeDelta: "600x400"
            Column { Repeater { model: 20; ButtonBase { objectName: "row" + index; width: 600; height: 100 } } }
        }
    })");
    ScrollView* list = form->Find<ScrollView>("list");
    Button* row = form->Find<Button>("row1");
    int clicks = 0;
    PointerList() {
        row->onClick.ListenTo([this] { ++clicks; });
    }
};

TEST_F(PointerList, ATapClicksTheButtonAndADragMovesTheList) {
    const QPoint at = screen.Centre(*row);
    screen.Click(at);
    EXPECT_EQ(clicks, 1);
    screen.Touch().press(1, at);
    screen.Touch().move(1, at + QPoint(6, -7));  // no finger is quite still
    screen.Touch().release(1, at + QPoint(6, -7));
    EXPECT_EQ(clicks, 2);
    EXPECT_EQ(list->Offset(), QPointF(0, 0));

    screen.Drag(at, at - QPoint(0, 60), 3);
    EXPECT_FALSE(row->Pressed());
    EXPECT_EQ(list->Offset(), QPointF(0, 40));  // from where the drag began
    screen.Release(at - QPoint(0, 60));
    EXPECT_EQ(clicks, 2);
}

TEST(Pointer, AButtonClicksHoweverLongItIsHeld) {
    TestScreen screen;
    auto* button = screen.Show<Button>("ButtonBase { sizeDelta: '200x100' }");
    int clicks = 0;
    button->onClick.ListenTo([&] { ++clicks; });
    screen.Press({960, 540});
    screen.Frames(10);
    EXPECT_TRUE(button->Pressed());
    screen.Release({960, 540});
    EXPECT_EQ(clicks, 1);
    screen.Press({960, 540});
    screen.Release({500, 540});  // beside it
    EXPECT_EQ(clicks, 1);
}

TEST(Pointer, InteractableAndTakingTouchesAreTwoThings) {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        ButtonBase { objectName: "behind"; sizeDelta: "200x100" }
        Widget { objectName: "panel"; anchorMin: "0,0"; anchorMax: "1,1"
            ButtonBase { objectName: "front"; sizeDelta: "200x100"; opacity: 0 }
        }
    })");
    int behind = 0, front = 0;
    form->Find<Button>("behind")->onClick.ListenTo([&] { ++behind; });
    auto* button = form->Find<Button>("front");
    button->onClick.ListenTo([&] { ++front; });
    const auto clicks = [&](bool isInteractable, bool takesTouches) {
        form->Find<Widget>("panel")->SetInteractable(isInteractable);  // holds for what is inside
        button->SetTakesTouches(takesTouches);
        behind = front = 0;
        screen.Click(*button);
        return std::pair(front, behind);
    };
    EXPECT_EQ(clicks(true, true), std::pair(1, 0));
    EXPECT_EQ(clicks(false, true), std::pair(0, 0));
    EXPECT_EQ(clicks(false, false), std::pair(0, 1));
    EXPECT_EQ(clicks(true, false), std::pair(0, 1));
}

TEST(Pointer, ADoubleTapIsForWhatItsFirstTapHits) {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        ButtonBase { objectName: "tile"; sizeDelta: "200x100" }
        ButtonBase { objectName: "takeOff"; sizeDelta: "600x100"; active: false }
    })");
    QStringList clicked;
    for (const QString name : {"tile", "takeOff"}) {
        form->Find<Button>(name)->onClick.ListenTo([&, name] {
            clicked += name;
            form->Find<Widget>("takeOff")->SetActive(name == "tile");
        });
    }
    QTest::mouseDClick(&screen.window, Qt::LeftButton, {}, {960, 540});
    EXPECT_THAT(clicked, ElementsAre("tile"));
    screen.Click({960, 540});  // later
    EXPECT_THAT(clicked, ElementsAre("tile", "takeOff"));
}

TEST(Pointer, BackLeadsFromScreenToScreen) {
    TestScreen screen;
    Widget* forms = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        Widget { objectName: "menu"; BackButton {} }
        Widget { objectName: "level"; BackButton {} }
    })");
    QStringList left;
    for (const QString name : {"menu", "level"}) {
        auto* form = forms->Find<Widget>(name);
        form->Find<Button>("m_ReturnButton")->onClick.ListenTo([&left, form] {
            left += form->objectName();
            form->SetActive(false);
        });
    }
    QTest::mouseDClick(&screen.window, Qt::LeftButton, {}, {90, 70});
    EXPECT_THAT(left, ElementsAre("level", "menu"));
}

TEST(Pointer, AWidgetMayGoInItsOwnCallback) {
    TestScreen screen;
    Widget* form = screen.Show(R"(ToggleGroup {
        anchorMin: "0,0"; anchorMax: "1,1"
        ButtonBase { objectName: "button"; sizeDelta: "100x100"; anchoredPosition: "-200,0" }
        ToggleBase { objectName: "toggle"; sizeDelta: "100x100" }
        SliderBase { objectName: "slider"; sizeDelta: "100x100"; anchoredPosition: "200,0" }
    })");
    auto* button = form->Find<Button>("button");
    auto* toggle = form->Find<Toggle>("toggle");
    auto* slider = form->Find<Slider>("slider");
    button->onClick.ListenTo([&] { delete button; });
    toggle->onValueChanged.ListenTo([&](bool) { delete toggle; });
    slider->onValueChanged.ListenTo([&](float) { delete slider; });
    for (const int x : {760, 960, 1170}) screen.Click({x, 540});
    EXPECT_TRUE(form->childItems().isEmpty());
}

TEST(Pointer, AWidgetThatIsHiddenFeelsItsFingerLiftWithoutAClick) {
    TestScreen screen;
    Widget* pad = screen.Show("Widget { sizeDelta: '400x400' }");
    std::vector<PointerTrigger> told;
    for (const PointerTrigger trigger : AllTriggers) {
        pad->AddEventTriggerEvent(trigger, [&, trigger](const PointerEvent&) { told.push_back(trigger); });
    }
    screen.Press({900, 500});
    pad->SetActive(false);
    pad->SetActive(true);
    screen.MoveTo({910, 500});
    screen.Release({910, 500});
    EXPECT_THAT(told, ElementsAre(PointerTrigger::Down, PointerTrigger::Up));
}

struct Listener {
    int calls = 0;
    void OnDown(const PointerEvent&) { ++calls; }
    void OnUp(const PointerEvent&) {}
};

TEST(Pointer, TriggersAreAListAndGoByEqualHandler) {
    TestScreen screen;
    Widget* pad = screen.Show("Widget { sizeDelta: '400x400' }");
    Listener first, second;
    pad->AddEventTriggerEvent(PointerTrigger::Down, &first, &Listener::OnDown);
    pad->AddEventTriggerEvent(PointerTrigger::Down, &first, &Listener::OnDown);
    pad->AddEventTriggerEvent(PointerTrigger::Down, &second, &Listener::OnDown);
    pad->RemoveEventTriggerEvent(PointerTrigger::Up, &second, &Listener::OnDown);
    pad->RemoveEventTriggerEvent(PointerTrigger::Down, &second, &Listener::OnUp);
    screen.Click({960, 540});
    EXPECT_EQ(std::pair(first.calls, second.calls), std::pair(2, 1));
    pad->RemoveEventTriggerEvent(PointerTrigger::Down, &first, &Listener::OnDown);
    screen.Click({960, 540});
    EXPECT_EQ(std::pair(first.calls, second.calls), std::pair(2, 2));
}

TEST(Pointer, ASliderJumpsToThePressAndIsSilentWhenCodeSetsIt) {
    TestScreen screen;
    auto* slider = screen.Show<Slider>(
        "SliderBase { sizeDelta: '400x100'; value: 5; minValue: 0; maxValue: 10; wholeNumbers: true }");
    EXPECT_EQ(slider->Value(), 5);  // whatever the order in the template
    std::vector<float> told;
    slider->onValueChanged.ListenTo([&](float value) { told.push_back(value); });
    slider->SetValue(99);
    EXPECT_EQ(slider->Value(), 10);
    EXPECT_THAT(told, ElementsAre());
    screen.Press({760 + 80, 540});
    screen.MoveTo({760 + 81, 540});  // still 2
    screen.MoveTo({760 + 200, 540});
    screen.MoveTo({1900, 540});
    EXPECT_THAT(told, ElementsAre(2, 5, 10));
}

TEST(Pointer, OneToggleOfAGroupIsOn) {
    TestScreen screen;
    Widget* group = screen.Show(R"(ToggleGroup {
        sizeDelta: "300x100"
        Row { Repeater { model: 3; ToggleBase { objectName: "t" + index; width: 100; height: 100 } } }
    })");
    const auto toggles = group->FindAll<Toggle>("t");
    std::vector<std::pair<int, bool>> told;
    for (int i = 0; i < 3; ++i) toggles[i]->onValueChanged.ListenTo([&, i](bool isOn) { told.push_back({i, isOn}); });
    toggles[0]->SetIsOn(true);
    toggles[1]->SetIsOn(true);
    EXPECT_FALSE(toggles[0]->IsOn());
    EXPECT_TRUE(told.empty());
    screen.Click(*toggles[2]);
    screen.Click(*toggles[2]);  // stays on
    EXPECT_THAT(told, ElementsAre(std::pair(1, false), std::pair(2, true)));
    static_cast<ToggleGroup*>(group)->SetAllowSwitchOff(true);
    screen.Click(*toggles[2]);
    EXPECT_FALSE(toggles[2]->IsOn());
}

#include "base/utility/InputUtility.h"

#include "engine/device/RecordingDevice.h"
#include "engine/ui/Input.h"

#include <gtest/gtest.h>
#include <QPointingDevice>
#include <QTest>

// The same questions on a desktop and on a phone.
struct InputUtilityTest : testing::Test {
    QQuickWindow window;
    Input input{window};
    std::unique_ptr<QPointingDevice> touchScreen{QTest::createTouchDevice()};
    Widget panel, button;

    InputUtilityTest() {
        window.resize(1000, 800);
        window.show();
        panel.setParentItem(window.contentItem());
        panel.setSize({400, 400});
        button.setParentItem(&panel);
        button.setSize({100, 100});
        for (Widget* widget : {&panel, &button}) widget->SetTakesTouches(true);
    }
    void Use(DeviceKind kind) {
        auto device = std::make_unique<RecordingDevice>();
        device->info.kind = kind;
        Device::SetCurrent(std::move(device));
    }
    QTest::QTouchEventSequence Touch() { return QTest::touchEvent(&window, touchScreen.get()); }
};

TEST_F(InputUtilityTest, SaysWhatThePointerIsOver) {
    Use(DeviceKind::Linux);
    QTest::mouseMove(&window, {50, 50});
    input.Update();
    const quintptr clicked = InputUtility::GetClickedObjectHashCode();
    EXPECT_TRUE(InputUtility::CheckClickedIsChildren(&panel, clicked));
    EXPECT_TRUE(InputUtility::CheckClickedIsChildren(&button, clicked));
    QTest::mouseMove(&window, {300, 50});
    input.Update();
    EXPECT_FALSE(InputUtility::CheckClickedIsChildren(&button, InputUtility::GetClickedObjectHashCode()));
    QTest::mouseMove(&window, {900, 700});
    input.Update();
    EXPECT_EQ(InputUtility::GetClickedObjectHashCode(), 0u);
    EXPECT_FALSE(InputUtility::CheckClickedIsChildren(nullptr, 0));

    Use(DeviceKind::Android);
    EXPECT_TRUE(InputUtility::GetRaycastResults().empty());
    Touch().press(1, {50, 50});
    input.Update();
    EXPECT_EQ(InputUtility::GetClickedObjectHashCode(), clicked);
}

TEST_F(InputUtilityTest, FollowsTheMouseOnlyWhileItsButtonIsHeld) {
    Use(DeviceKind::Linux);
    QTest::mouseMove(&window, {500, 500});
    input.Update();
    QTest::mousePress(&window, Qt::RightButton, {}, {500, 500});
    QTest::mouseMove(&window, {600, 450});
    input.Update();
    EXPECT_EQ(InputUtility::GetHorizontalAndVerticalValue(0), QPointF(2, 1));
    EXPECT_EQ(InputUtility::GetHorizontalAndVerticalValue(1), QPointF());
    EXPECT_EQ(InputUtility::GetHorizontalAndVerticalValue(2), QPointF(2, 1));
    EXPECT_EQ(InputUtility::GetHorizontalAndVerticalValue(3), QPointF());
}

TEST_F(InputUtilityTest, DragsTheSceneWithAFingerThatCameDownThere) {
    Use(DeviceKind::Android);
    const auto drag = [this](QPoint from, QPoint to) {
        Touch().press(0, from);
        input.Update();
        Touch().move(0, to);
        input.Update();
        const QPointF movement = InputUtility::GetSceneDrag();
        Touch().release(0, to);
        input.Update();
        return movement;
    };
    EXPECT_EQ(drag({500, 500}, {550, 480}), QPointF(50, 20));
    EXPECT_EQ(drag({50, 50}, {500, 500}), QPointF()) << "off a button";
    EXPECT_EQ(drag({500, 500}, {50, 50}), QPointF()) << "onto one";
}

TEST_F(InputUtilityTest, ZoomsByTwoFingersAndNoOtherNumber) {
    Use(DeviceKind::Android);
    Touch().press(1, {500, 500});
    Touch().move(1, {510, 500});
    input.Update();
    input.Update();
    EXPECT_EQ(InputUtility::GetScrollValue(), 0);
    EXPECT_EQ(InputUtility::GetHorizontalAndVerticalValue(1), QPointF(10, 0));
    Touch().stationary(1).press(2, {610, 500});
    input.Update();
    Touch().move(1, {500, 500}).move(2, {630, 500});
    input.Update();
    EXPECT_EQ(InputUtility::GetScrollValue(), 30);
    Touch().stationary(1).stationary(2).press(3, {700, 700});
    input.Update();
    Touch().move(1, {400, 500}).stationary(2).stationary(3);
    input.Update();
    EXPECT_EQ(InputUtility::MultiFingersDistance(), 0);
}

// As when a thumb on the island holds the tablet and a finger pulls a block.
TEST_F(InputUtilityTest, ZoomsNothingByFingersOnTwoThings) {
    Use(DeviceKind::Android);
    const auto spread = [this](QPoint from, QPoint to) {
        Touch().press(1, {500, 500}).press(2, from);
        input.Update();
        Touch().stationary(1).move(2, to);
        input.Update();
        const float distance = InputUtility::MultiFingersDistance();
        Touch().release(1, {500, 500}).release(2, to);
        input.Update();
        return distance;
    };
    EXPECT_EQ(spread({500, 600}, {500, 700}), 100);
    EXPECT_EQ(spread({300, 300}, {200, 200}), 0);
}

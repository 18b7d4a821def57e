#include "engine/device/RecordingDevice.h"
#include "engine/ui/TestScreen.h"
#include "engine/ui/widgets/AddOrSubItem.h"
#include "engine/ui/widgets/CustomButton.h"
#include "engine/ui/widgets/CustomDragHandler.h"
#include "engine/ui/widgets/CustomSlider.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

struct CustomButtonTest : testing::Test {
    TestScreen screen;
    CustomButton* button = screen.Show<CustomButton>("CustomButton { sizeDelta: '200x100' }");
    int clicks = 0, presses = 0;
    CustomButtonTest() {
        button->onClick.ListenTo([this] { ++clicks; });
        button->onPress.ListenTo([this] { ++presses; });
    }
    void Hold(double seconds, int frames) {
        screen.Press({960, 540});
        for (int frame = 0; frame < frames; ++frame) screen.Frame(seconds / frames);
        screen.Release({960, 540});
    }
};

TEST_F(CustomButtonTest, TellsATapFromAHold) {
    Hold(0.15, 9);
    EXPECT_EQ(std::pair(clicks, presses), std::pair(1, 0));
    Hold(1, 10);
    EXPECT_EQ(std::pair(clicks, presses), std::pair(1, 9));  // from 0.2 s on, in every frame
    screen.Frames(1);
    EXPECT_EQ(presses, 9);
    EXPECT_FALSE(button->Pressing());
    QTest::mouseClick(&screen.window, Qt::RightButton, {}, {960, 540});
    EXPECT_EQ(clicks, 1);
}

TEST_F(CustomButtonTest, StopsWhenItIsHiddenOrDisabled) {
    screen.Press({960, 540});
    screen.Frame(0.5);
    EXPECT_TRUE(button->Pressing());
    button->SetInteractable(false);
    screen.Frame();
    EXPECT_FALSE(button->Pressing());
    button->SetInteractable(true);
    button->SetActive(false);
    screen.Frame();
    EXPECT_EQ(presses, 1);
}

TEST(CustomSlider, MovesByDragsOnlyAndTellsOfTheRelease) {
    TestScreen screen;
    auto* slider = screen.Show<CustomSlider>("CustomSliderBase { sizeDelta: '400x100' }");
    int drags = 0, releases = 0;
    slider->AddDragListener([&](const PointerEvent&) { ++drags; });
    slider->AddPointerUpListener([&](const PointerEvent&) { ++releases; });
    screen.Press({1060, 540});
    EXPECT_TRUE(slider->isOnPointerDown);
    screen.MoveTo({1066, 533});  // no finger keeps still
    screen.Release({1066, 533});
    EXPECT_EQ(slider->Value(), 0);
    EXPECT_EQ(std::pair(drags, releases), std::pair(0, 1));
    EXPECT_TRUE(std::exchange(slider->isOnPointerUp, false));
    screen.Drag({760, 540}, {960, 540}, 2);
    screen.Release({960, 540});
    EXPECT_EQ(slider->Value(), 0.5);
    EXPECT_EQ(std::pair(drags, releases), std::pair(2, 3));
}

TEST(AddOrSubItem, CountsWithinItsBounds) {
    TestScreen screen;
    auto* item = screen.Show<AddOrSubItem>("AddOrSubItem { sizeDelta: '800x88' }");
    item->Init(
        "Rounds", [](int value) { return QString("%1 x").arg(value); }, 1, 3, 2, true);
    const auto press = [&](const char* button) {
        screen.Click(*item->Find<Button>(button));
        return item->Find<Label>("Label")->Text().toStdString();
    };
    EXPECT_EQ(press("AddButton"), "3 x");
    EXPECT_EQ(press("AddButton"), "3 x");
    item->ReInit();
    EXPECT_EQ(press("SubButton"), "1 x");
    EXPECT_EQ(press("SubButton"), "1 x");
    item->SetIsAlterable(false);
    EXPECT_EQ(press("AddButton"), "1 x");
    item->Init("Rounds", {}, 1, 3, 2, false);
    EXPECT_FALSE(item->Find<Button>("AddButton")->Active());
    EXPECT_EQ(item->Find<Label>("Label")->Text(), "2");
}

TEST(CustomDragHandler, StaysInItsHalfOfTheSafeArea) {
    auto device = std::make_unique<RecordingDevice>();
    device->screenSize = {3840, 2160};
    device->safeArea = QRectF(200, 40, 3440, 2080);  // pixels of the display, of which the window has half
    Device::SetCurrent(std::move(device));
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        CustomDragHandler {
            objectName: "handle"; sizeDelta: "100x60"; anchoredPosition: "300,0"
            defaultSprite: "UI/Icon2/drone"; outlineSprite: "UI/Icon2/battery"
        }
    })");
    auto* handle = form->Find<CustomDragHandler>("handle");
    const QPoint grip = screen.Centre(*handle) + QPoint(20, 10);
    const auto centreAfterDragTo = [&](QPoint point) {
        screen.Press(screen.Centre(*handle) + QPoint(20, 10));
        screen.MoveTo(point);
        EXPECT_EQ(handle->Find<Picture>("m_Background")->Source(), "UI/Icon2/battery");
        screen.Release(point);
        EXPECT_EQ(handle->Find<Picture>("m_Background")->Source(), "UI/Icon2/drone");
        return screen.Centre(*handle);
    };
    EXPECT_EQ(centreAfterDragTo(grip + QPoint(30, 40)), QPoint(1290, 580));
    EXPECT_EQ(centreAfterDragTo({5, 5}), QPoint(960 + 50, 20 + 70 + 30));
    EXPECT_EQ(centreAfterDragTo({1915, 1075}), QPoint(1820 - 50, 1060 - 30));
}

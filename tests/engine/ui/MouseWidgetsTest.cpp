#include "engine/ui/TestScreen.h"
#include "engine/ui/widgets/DragArea.h"
#include "engine/ui/widgets/MouseTriggerCompoment.h"

#include <gmock/gmock.h>

TEST(DragArea, TellsHowFarAFingerHasCome) {
    TestScreen screen;
    auto* area = screen.Show("Widget { sizeDelta: '800x400'; DragArea { anchors.fill: parent } }")
                     ->Descendants<DragArea>()
                     .at(0);
    QVector3D way;
    int ends = 0;
    area->OnDragEvent.ListenTo([&](const QVector3D& moved) { way = moved; });
    area->OnEndDragEvent.ListenTo([&] { ++ends; });
    screen.Drag({900, 540}, {1000, 500});
    EXPECT_EQ(way, QVector3D(100, 40, 0));
    EXPECT_EQ(ends, 0);
    screen.Release({1000, 500});
    EXPECT_EQ(ends, 1);
}

TEST(MouseTriggerCompoment, FollowsTheMouse) {
    TestScreen screen;
    auto* trigger = screen.Show<MouseTriggerCompoment>("MouseTriggerCompoment { sizeDelta: '200x100' }");
    std::vector<std::string> heard;
    const auto note = [&](const char* what) { return [&heard, what] { heard.push_back(what); }; };
    trigger->onEnter.ListenTo(note("enter"));
    trigger->onExit.ListenTo(note("exit"));
    trigger->onLeftClick.ListenTo(note("left"));
    trigger->onRightClick.ListenTo(note("right"));
    const auto click = [&](Qt::MouseButton button, QPoint place) {
        QTest::mouseClick(&screen.window, button, {}, place);
        screen.Frames(0.1);
    };
    screen.MoveTo({100, 100});
    click(Qt::LeftButton, {100, 100});
    EXPECT_TRUE(heard.empty());
    screen.MoveTo({960, 540});
    screen.Frames(0.1);
    click(Qt::LeftButton, {960, 540});
    click(Qt::RightButton, {960, 540});
    screen.MoveTo({100, 100});
    screen.Frames(0.1);
    EXPECT_THAT(heard, testing::ElementsAre("enter", "left", "right", "exit"));
}

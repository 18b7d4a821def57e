#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "engine/ui/TestScreen.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

// Inside a parent of 1000 × 800.
struct PlaceCase {
    const char* placing;
    QRectF expected;  // as Qt Quick has it: y down
};

TEST(Widget, LiesWhereItsAnchorsPutIt) {
    const PlaceCase cases[] = {
        {"sizeDelta: '100x50'", {450, 375, 100, 50}},
        {"anchorMin: '0,0'; anchorMax: '1,1'", {0, 0, 1000, 800}},
        {"anchorMin: '0,0'; anchorMax: '1,0'; sizeDelta: '-40x60'; anchoredPosition: '0,30'", {20, 740, 960, 60}},
        {"anchorMin: '1,1'; anchorMax: '1,1'; pivot: '1,1'; anchoredPosition: '-10,-20'; sizeDelta: '30x40'",
         {960, 20, 30, 40}},
        {"anchoredPosition: '100,0'; implicitWidth: 60; implicitHeight: 20", {570, 390, 60, 20}},
        {"anchoredPosition: '0,0'; width: 80; height: 40", {460, 380, 80, 40}},
        {"x: 5; y: 6; width: 7; height: 8", {5, 6, 7, 8}},
        {"anchors.fill: parent; anchors.margins: 10", {10, 10, 980, 780}},
    };
    TestScreen screen;
    for (const auto& [placing, expected] : cases) {
        Widget* form =
            screen.Show(QString("Widget { width: 500; height: 800; Widget { objectName: 'w'; %1 } }").arg(placing));
        form->setWidth(1000);  // as when the window grows
        const Widget& widget = *form->Find<Widget>("w");
        EXPECT_EQ(QRectF(widget.position(), widget.size()), expected) << placing;
    }
}

TEST(Widget, LogicReadsAndWritesTheRealRectangle) {
    TestScreen screen;
    Widget* form = screen.Show(
        "Widget { width: 1000; height: 800; Widget { objectName: 'w'; x: 100; y: 200; width: 200; height: 100 } }");
    Widget* widget = form->Find<Widget>("w");
    EXPECT_EQ(widget->AnchoredPosition(), QPointF(-300, 150));  // QML put it there
    widget->SetAnchoredPosition(widget->AnchoredPosition() + QPointF(10, 20));
    EXPECT_EQ(widget->position(), QPointF(110, 180));
    EXPECT_EQ(widget->ScreenRect(), QRectF(110, 800, 200, 100));
    widget->SetSizeDelta({100, 100});
    EXPECT_EQ(widget->position(), QPointF(160, 180));  // grows about its pivot

    widget->Stretch();
    widget->SetOffsetMin({50, 40});
    widget->SetOffsetMax({-30, -20});
    EXPECT_EQ(QRectF(widget->position(), widget->size()), QRectF(50, 20, 920, 740));
    EXPECT_EQ(widget->OffsetMin(), QPointF(50, 40));
}

TEST(Widget, AColumnDecidesWhereItsWidgetsLieButNotTheirSize) {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget { width: 1000; height: 800
        Column { Repeater { model: 3; Widget { objectName: "w" + index; sizeDelta: "200x80" } } } })");
    screen.Picture();
    const auto widgets = form->FindAll<Widget>("w");
    ASSERT_EQ(widgets.size(), 3u);
    EXPECT_EQ(QRectF(widgets[2]->position(), widgets[2]->size()), QRectF(0, 160, 200, 80));
}

TEST(Widget, IsActiveByItselfAndVisibleWithItsParents) {
    TestScreen screen;
    Widget* form = screen.Show("Widget { Widget { objectName: 'w' } Widget { objectName: 'hidden'; visible: false } }");
    Widget* widget = form->Find<Widget>("w");
    EXPECT_FALSE(form->Find<Widget>("hidden")->Active());
    QStringList told;
    widget->onShown.ListenTo([&] { told += "shown"; });
    widget->onHidden.ListenTo([&] { told += "hidden"; });
    form->SetActive(false);
    EXPECT_TRUE(widget->Active());
    EXPECT_FALSE(widget->ActiveInHierarchy());
    widget->SetActive(false);
    form->SetActive(true);
    EXPECT_FALSE(widget->ActiveInHierarchy());
    widget->SetActive(true);
    EXPECT_THAT(told, ElementsAre("hidden", "shown"));
}

TEST(WidgetDeathTest, SaysWhatATemplateLacks) {
    TestScreen screen;
    Widget* form =
        screen.Show("Widget { objectName: 'MenuForm'; Widget { objectName: 'Row'; Widget { objectName: 'Icon' } } }");
    EXPECT_EQ(form->Find<Widget>("Row/Icon"), form->Find<Widget>("Icon"));
    EXPECT_FALSE(form->TryFind<Widget>("Column/Icon"));
    EXPECT_DEATH(form->Find<Label>("Icon"), "MenuForm.*Label.*Icon");
}

TEST(RowList, ReusesItsRows) {
    TestScreen screen;
    auto* list = screen.Show<RowList>("RowList { row: ListRow { } }");
    const std::vector<Widget*> three = list->SetCount(3);
    list->RemoveRow(three[0]);
    EXPECT_THAT(list->Rows(), ElementsAre(three[1], three[2]));
    EXPECT_FALSE(three[0]->Active());
    EXPECT_EQ(list->AddRow(), three[0]);
    screen.Picture();
    EXPECT_GT(three[0]->y(), three[2]->y());  // at the end now
}

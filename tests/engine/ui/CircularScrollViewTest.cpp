#include "engine/ui/CircularScrollView.h"
#include "engine/ui/Label.h"
#include "engine/ui/TestScreen.h"

#include <gmock/gmock.h>
#include <numeric>

using testing::ElementsAre;

struct NumberCell {
    explicit NumberCell(Widget& root) : widget(root), text(*root.Find<Label>("text")) {}
    Widget& widget;
    Label& text;
};

class NumberList : public CircularScrollView<NumberCell, int> {
public:
    using CircularScrollView::CircularScrollView;
    int binds = 0;

private:
    void ResetCellData(NumberCell& cell, const int& record, int dataIndex) override {
        EXPECT_EQ(record % 1000, dataIndex);
        cell.text.SetText(QString::number(record));
        ++binds;
    }
};

static std::vector<int> Numbers(int count) {
    std::vector<int> numbers(count);
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
}

// A view of 620 × 400 whose cells are 200 × 90, with 10 between them.
struct CircularScrollViewTest : testing::Test {
    TestScreen screen;
    ScrollView* view = screen.Show<ScrollView>(R"(ScrollView {
        sizeDelta: "620x400"
        WidgetTemplate { objectName: "cell"; Widget { sizeDelta: "200x90"; Label { objectName: "text" } } }
    })");
    NumberList list{*view, *view->Find<WidgetTemplate>("cell"), 3, {10, 10}};
    std::vector<int> infos;

    void Fill(int count) {
        infos = Numbers(count);
        list.Initialize(infos, false);
    }
    void Frame() {
        screen.Frame();
        list.OnUpdate();
    }
    // What a user sees, row by row from the top.
    std::vector<std::string> Seen() const {
        std::vector<std::string> rows;
        for (int y = 10; y < 400; y += 100) {
            std::string row;
            for (int x = 10; x < 620; x += 210) {
                for (const Label* label : view->Descendants<Label>()) {
                    const QPointF cell = label->parentItem()->mapToItem(view, {0, 0});
                    const bool isHere = QRectF(cell, label->parentItem()->size()).contains({double(x), double(y)});
                    if (isHere && label->ActiveInHierarchy()) row += label->Text().toStdString() + ' ';
                }
            }
            rows.push_back(row);
        }
        return rows;
    }
};

TEST_F(CircularScrollViewTest, ShowsTheRecordsInViewAndScrollsThroughAllWithAHandfulOfCells) {
    Fill(1000);
    EXPECT_THAT(Seen(), ElementsAre("0 1 2 ", "3 4 5 ", "6 7 8 ", "9 10 11 "));
    screen.Drag({960, 700}, {960, 400}, 10);
    Frame();
    screen.Release({960, 400});
    EXPECT_EQ(view->Offset().y(), 270);  // the drag began 30 away from the press
    EXPECT_THAT(Seen(), ElementsAre("6 7 8 ", "9 10 11 ", "12 13 14 ", "15 16 17 "));
    while (view->Position() < 1) {
        screen.Drag({960, 700}, {960, 400}, 2);
        screen.Release({960, 400});
        Frame();
    }
    for (int frame = 0; frame < 200; ++frame) Frame();
    EXPECT_THAT(Seen(), ElementsAre("990 991 992 ", "993 994 995 ", "996 997 998 ", "999 "));
    EXPECT_LE(list.LivingCells(), 3 * 6);
    list.binds = 0;
    Frame();
    EXPECT_EQ(list.binds, 0);
}

TEST_F(CircularScrollViewTest, FollowsItsData) {
    Fill(7);
    EXPECT_THAT(Seen(), ElementsAre("0 1 2 ", "3 4 5 ", "6 ", ""));
    infos[4] = 1004;
    list.ElementAtDataChange(4);
    EXPECT_THAT(Seen(), ElementsAre("0 1 2 ", "3 1004 5 ", "6 ", ""));
    EXPECT_THROW(list.ElementAtDataChange(7), std::out_of_range);
    infos.resize(2);
    list.Refresh(false);
    EXPECT_THAT(Seen(), ElementsAre("0 1 ", "", "", ""));
    Fill(0);
    EXPECT_THAT(Seen(), ElementsAre("", "", "", ""));
    Fill(1000);
    view->ScrollToEnd();
    Frame();
    list.ElementAtDataChange(0);  // out of view
    list.Initialize(infos, true);
    EXPECT_THAT(Seen(), ElementsAre("0 1 2 ", "3 4 5 ", "6 7 8 ", "9 10 11 "));
}

TEST_F(CircularScrollViewTest, LosesNoRecordWhenTheNumberOfColumnsChanges) {
    Fill(7);
    list.SetCellCount(2);
    Frame();
    EXPECT_THAT(Seen(), ElementsAre("0 1 ", "2 3 ", "4 5 ", "6 "));
    EXPECT_EQ(view->Content()->height(), 390);
    view->SetSizeDelta({660, 400});
    for (int frame = 0; frame < 3; ++frame) {
        list.FitCellCount();  // the owner may ask in every frame
        Frame();
    }
    EXPECT_EQ(list.CellCount(), 3);
    EXPECT_EQ(view->width(), 620);  // and in the middle
    EXPECT_EQ(view->x(), (1920 - 620) / 2);
    EXPECT_THAT(Seen(), ElementsAre("0 1 2 ", "3 4 5 ", "6 ", ""));
}

TEST_F(CircularScrollViewTest, AsksForMoreOnceADragAndNotTwiceWithinASecond) {
    Fill(30);
    int pages = 0;
    list.AtBottomEvent.ListenTo([&] { ++pages; });
    const auto dragPastTheEnd = [&] {
        view->ScrollToEnd();
        screen.Drag({960, 700}, {960, 500}, 4);
        for (int frame = 0; frame < 5; ++frame) Frame();
        screen.Release({960, 500});
        for (int frame = 0; frame < 5; ++frame) Frame();
    };
    dragPastTheEnd();
    EXPECT_EQ(pages, 0);  // the data has only just come
    screen.Frame(1);
    dragPastTheEnd();
    dragPastTheEnd();
    EXPECT_EQ(pages, 1);
    screen.Frame(1);
    view->ScrollToEnd();
    Frame();
    EXPECT_EQ(pages, 1);  // nobody drags
    dragPastTheEnd();
    EXPECT_EQ(pages, 2);
}

TEST_F(CircularScrollViewTest, AsksForMoreWhenTheWheelIsTurnedBeyondTheEnd) {
    int pages = 0;
    list.AtBottomEvent.ListenTo([&] { ++pages; });
    Fill(30);  // 590 more than the view
    screen.Frame(1);
    screen.Wheel({0, -4});
    screen.Wheel({-20, 0});
    EXPECT_EQ(pages, 0);
    for (int event = 0; event < 20; ++event) screen.Wheel({0, -0.5});  // as a touchpad that glides on
    EXPECT_EQ(pages, 1);
    screen.Frame(1);
    screen.Wheel({0, 1});
    EXPECT_EQ(pages, 1);

    Fill(3);  // less than the view
    screen.Frame(1);
    screen.Wheel({0, 1});
    EXPECT_EQ(pages, 1);
    screen.Wheel({0, -1});
    EXPECT_EQ(pages, 2);
}

TEST(CircularScrollView, RunsSidewaysToo) {
    TestScreen screen;
    auto* view = screen.Show<ScrollView>(R"(ScrollView {
        sizeDelta: "600x200"; horizontal: true; vertical: false
        WidgetTemplate { objectName: "cell"; Widget { implicitWidth: 100; implicitHeight: 100; Label { objectName: "text" } } }
    })");
    NumberList list(*view, *view->Find<WidgetTemplate>("cell"), 2);
    const std::vector<int> infos = Numbers(100);
    list.Initialize(infos, true);
    EXPECT_EQ(view->Content()->width(), 5000);
    EXPECT_EQ(list.CellAt(3)->widget.mapToItem(view, {0, 0}), QPointF(100, 100));
    screen.Drag({1200, 540}, {700, 540}, 10);
    list.OnUpdate();
    EXPECT_EQ(view->Offset().x(), 450);
    EXPECT_FALSE(list.CellAt(0));
    EXPECT_TRUE(list.CellAt(20));
    screen.Release({700, 540});
}

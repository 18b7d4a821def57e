#include "engine/ui/Label.h"
#include "engine/ui/TestScreen.h"

#include <gtest/gtest.h>

// A table of what a user reads for what the application or a peer wrote.
TEST(Label, KnowsALittleMarkupAndShowsTheRestAsWritten) {
    const std::pair<const char*, const char*> cases[] = {
        {"1 < 2 & 3 > 2", nullptr},
        {"<img src='http://peer/x.png'>", nullptr},
        {"<b>half", nullptr},
        {"</b><b>", nullptr},
        {"<size=9999>x</size>", nullptr},
        {"<color=url(x)>x</color>", nullptr},
        {"<b>Ada</b> & <u>Bob</u>", "<b>Ada</b> &amp; &lt;u&gt;Bob&lt;/u&gt;"},
        {"<b><i>x</b></i>", "&lt;b&gt;<i>x&lt;/b&gt;</i>"},
        {"a\n<size=18>b</size>", "a<br><span style=\"font-size:18px\">b</span>"},
        {"<color=#ff000080>x</color>", "<span style=\"color:rgba(255,0,0,0.501961)\">x</span>"},
        {"<color=red><b>x</b></color>", "<span style=\"color:rgba(255,0,0,1)\"><b>x</b></span>"},
    };
    Label label;
    for (const auto& [text, rich] : cases) {
        label.SetText(text);
        EXPECT_EQ(label.IsStyled(), rich != nullptr) << text;
        const QString expected = rich ? "<span style=\"white-space:pre-wrap\">" + QString(rich) + "</span>" : text;
        EXPECT_EQ(label.DisplayText().toStdString(), expected.toStdString());
    }
}

TEST(Label, TakesTheLargestSizeAtWhichAllFits) {
    TestScreen screen;
    auto* label = screen.Show<Label>(
        "Label { sizeDelta: '300x60'; bestFit: true; smallestSize: 10; largestSize: 40; text: 'short' }");
    EXPECT_EQ(label->VisibleLines(), 1);
    label->SetText(QString("a much longer text that needs two lines").repeated(2));
    screen.Picture();
    EXPECT_GT(label->VisibleLines(), 1);
    QQuickItem* text = label->childItems().first();
    EXPECT_LE(text->property("contentHeight").toReal(), 60);
    EXPECT_FALSE(text->property("truncated").toBool());
}

#include "engine/ui/Dropdown.h"
#include "engine/ui/Label.h"
#include "engine/ui/TestScreen.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

struct DropdownTest : testing::Test {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        Dropdown { objectName: "language"; options: ["English", "Русский", "日本語"]; anchoredPosition: "0,300" }
    })");
    Dropdown* dropdown = form->Find<Dropdown>("language");
    std::vector<int> told;
    DropdownTest() {
        dropdown->onValueChanged.ListenTo([this](int value) { told.push_back(value); });
    }
    void Pick(const QString& option) {
        screen.Click(*dropdown);
        screen.Picture();
        for (Label* label : form->Descendants<Label>()) {
            if (label->Text() == option && !dropdown->isAncestorOf(label)) return screen.Click(*label);
        }
        FAIL() << option.toStdString();
    }
};

TEST_F(DropdownTest, TellsWhatTheUserPicksButNotWhatCodeSets) {
    dropdown->SetValue(2);
    EXPECT_EQ(dropdown->Caption(), "日本語");
    Pick("Русский");
    EXPECT_FALSE(dropdown->IsExpanded());
    EXPECT_EQ(dropdown->Value(), 1);
    Pick("Русский");  // no change
    EXPECT_THAT(told, ElementsAre(1));
}

TEST_F(DropdownTest, ClosesWhenTheUserPressesElsewhereOrItsScreenGoes) {
    screen.Click(*dropdown);
    EXPECT_TRUE(dropdown->IsExpanded());
    screen.Click({10, 10});
    EXPECT_FALSE(dropdown->IsExpanded());
    dropdown->Show();
    form->SetActive(false);
    EXPECT_FALSE(dropdown->IsExpanded());
    EXPECT_THAT(told, ElementsAre());
}

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TestScreen.h"

#include <gmock/gmock.h>
#include <QClipboard>
#include <QGuiApplication>
#include <QQmlComponent>

using testing::ElementsAre;

struct InputFieldTest : testing::Test {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        InputField { objectName: "name"; anchoredPosition: "0,200" }
        LabelButton { objectName: "button" }
    })");
    InputField* field = form->Find<InputField>("name");
    QStringList told;
    InputFieldTest() {
        field->onValueChanged.ListenTo([this](const QString& text) { told += "changed " + text; });
        field->onEndEdit.ListenTo([this](const QString& text) { told += "ended " + text; });
        form->Find<Button>("button")->onClick.ListenTo([this] { told += "clicked"; });
    }
    void Paste(const QString& text) {
        QGuiApplication::clipboard()->setText(text);
        QTest::keySequence(&screen.window, QKeySequence::Paste);
    }
};

TEST_F(InputFieldTest, EndsEditingBeforeTheClickThatTookTheFocus) {
    field->SetText("a");
    screen.Click(*field);
    EXPECT_TRUE(field->IsFocused());
    screen.Type("b");
    screen.Click(*form->Find<Button>("button"));
    EXPECT_FALSE(field->IsFocused());
    EXPECT_THAT(told, ElementsAre("changed ab", "ended ab", "clicked"));
}

TEST_F(InputFieldTest, EnterEndsEditingOnce) {
    screen.Touch().press(1, screen.Centre(*field));
    screen.Touch().release(1, screen.Centre(*field));
    screen.Type("x\r");
    screen.Click({1900, 10});
    EXPECT_THAT(told, ElementsAre("changed x", "ended x"));
}

TEST_F(InputFieldTest, FiltersTypedAndPastedCharactersButNotItsOwnersText) {
    field->onValidateInput = [](const QString&, int, QChar character) {
        return character.isLetter() ? character.toUpper() : QChar();
    };
    field->SetText("no 1");
    EXPECT_EQ(field->Text(), "no 1");
    screen.Click(*field);
    QTest::keyClick(&screen.window, Qt::Key_Home);
    screen.Type("a-b");
    Paste("c<d>\n5é");
    EXPECT_EQ(field->Text(), "ABCDÉno 1");
    screen.Type("z");
    EXPECT_EQ(field->Text(), "ABCDÉZno 1");  // the cursor stayed behind what was taken
}

TEST_F(InputFieldTest, TakesOnlyWhatFitsItsContent) {
    const std::tuple<InputField::Content, int, QString> cases[] = {
        {InputField::Content::IntegerNumber, 0, "-1234"},   {InputField::Content::IntegerNumber, 3, "-12"},
        {InputField::Content::DecimalNumber, 0, "-12.34"},  {InputField::Content::Alphanumeric, 0, "12a34"},
        {InputField::Content::EmailAddress, 0, "-1@2a3.4"}, {InputField::Content::Standard, 5, "-1@２ "},
    };
    screen.Click(*field);
    for (const auto& [type, limit, expected] : cases) {
        field->SetContentType(type);
        field->SetCharacterLimit(limit);
        field->SetText({});
        Paste("-1@２ a,3.4");
        EXPECT_EQ(field->Text(), expected) << int(type);
    }
}

TEST_F(InputFieldTest, ANumberTakesThePlaceOfTheOldOne) {
    field->SetContentType(InputField::Content::IntegerNumber);
    field->SetText("5");
    field->ActivateInputField();
    screen.Type("30");
    EXPECT_EQ(field->Text(), "30");
    screen.Click(*field);
    screen.Type("7");
    EXPECT_EQ(field->Text(), "7") << "also after another click";
    screen.Click(*form->Find<Button>("button"));
    QQmlComponent world(&screen.engine);  // from then on, Qt 6.4 hands on events in another way
    world.setData("import QtQuick\nimport QtQuick3D\nNode { Text {} }", {});
    const std::unique_ptr<QObject> label(world.create());
    for (int tap = 0; tap < 2; ++tap) {
        const QPoint finger = screen.Centre(*field);
        screen.Touch().press(1, finger);
        screen.Touch().move(1, finger + QPoint(1, 0));  // none rests
        screen.Touch().release(1, finger + QPoint(1, 0));
    }
    screen.Type("8");
    EXPECT_EQ(field->Text(), "8") << "and after two quick taps of a finger";
}

TEST_F(InputFieldTest, ATapOfAFingerSelectsNoLetter) {
    for (int x = -250; x < -150; x += 10) {
        field->SetText("Saturn");
        const QPoint finger = screen.Centre(*field) + QPoint(x, 0);
        screen.Touch().press(1, finger);
        screen.Touch().move(1, finger + QPoint(4, 0));  // none rests
        screen.Touch().release(1, finger + QPoint(4, 0));
        screen.Type("!");
        EXPECT_EQ(QString(field->Text()).remove('!'), "Saturn");
    }
}

TEST_F(InputFieldTest, TakesAnEmojiWholeOrNotAtAll) {
    screen.Click(*field);
    for (const auto& [limit, expected] : {std::pair(5, "ab🚁c"), std::pair(4, "ab🚁"), std::pair(3, "ab")}) {
        field->SetCharacterLimit(limit);
        field->SetText({});
        Paste("ab🚁cd");
        EXPECT_EQ(field->Text(), QString(expected)) << limit;
    }
}

TEST_F(InputFieldTest, MayGoInItsOwnCallback) {
    field->onEndEdit.ListenTo([this](const QString&) { delete field; });
    screen.Click(*field);
    screen.Type("x\r");
    EXPECT_FALSE(form->TryFind<InputField>("name"));
}

TEST_F(InputFieldTest, StopsTakingKeysWhenHiddenOrDisabled) {
    screen.Click(*field);
    form->SetActive(false);
    form->SetActive(true);
    screen.Type("x");
    field->SetInteractable(false);
    screen.Click(*field);
    screen.Type("y");
    EXPECT_EQ(field->Text(), "");
    EXPECT_THAT(told, ElementsAre("ended "));
}

TEST(InputFieldInAList, TakesATapAndLeavesADragToTheList) {
    TestScreen screen;
    auto* list = screen.Show<ScrollView>(R"(ScrollView { sizeDelta: "600x400"
        Column { Repeater { model: 20; InputField { objectName: "field" + index; text: "some text"; width: 600; height: 100 } } } })");
    auto* field = list->Find<InputField>("field1");
    screen.Drag(screen.Centre(*field), screen.Centre(*field) - QPoint(0, 90), 9);
    screen.Release(screen.Centre(*field) - QPoint(0, 90));
    EXPECT_FALSE(field->IsFocused());
    EXPECT_GT(list->Offset().y(), 50);
    list->ScrollToStart();
    screen.Click(*field);
    screen.Type("!");
    EXPECT_EQ(field->Text(), "some text!");  // typed where the tap put the cursor
    field->SetContentType(InputField::Content::IntegerNumber);
    field->SetText("12");
    screen.Drag(screen.Centre(*field), screen.Centre(*field) - QPoint(60, 90), 9);
    screen.Release(screen.Centre(*field));
    screen.Type("3");
    EXPECT_EQ(field->Text(), "123");  // a drag selects nothing
}

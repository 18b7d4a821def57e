#include "base/TestVision.h"
#include "engine/ui/PointerDispatcher.h"
#include "programming/page/PageFingers.h"
#include "programming/page/PageScreenTest.h"
#include "programming/page/TestEditorPage.h"

class EditorPageTest : public PageScreenTest {
protected:
    void Open(const QString& program = {}) {
        ASSERT_TRUE(m_Page.Open(program));
        LookAt(UIFormId::WebForm);
    }
    void Tap(const QString& part) {
        const QPoint place = PlaceOf(part).center();
        Press(place);
        Release(place);
    }
    // Upwards, over one of its blocks.
    void SwipeOverDrawer(PageFingers& finger) {
        const QRect block = PlaceOf(".blocklyFlyout .Turn");
        const QPoint grip = OnShelf("Turn");
        finger.Press(grip);
        for (int up = 20; up <= 100; up += 20) finger.MoveTo(grip - QPoint(0, up));
        finger.Release();
        EXPECT_TRUE(Until([&] { return PlaceOf(".blocklyFlyout .Turn").top() < block.top(); }));
        EXPECT_FALSE(PlaceOf(".blocklyFlyout .Turn").isEmpty()) << "the drawer stays open";
        EXPECT_EQ(Count(".blocklySvg .Turn"), 0) << "none is taken out";
    }

    TestEditorPage m_Page{m_Application};
};

TEST_F(EditorPageTest, RunsAndSavesWhatIsDraggedTogether) {
    Open();
    Drag(OnShelf("TakeOff"), BelowProgram());
    FunctionData count;
    while (count.BlocksNumber == 0 && !HasFailure()) count = *m_Page.Hear(BasicFunctionName::BlocksNumber);
    EXPECT_TRUE(count.SwitchOn) << "the program is changed";
    ASSERT_TRUE(Until([&] { return m_Page.Save(true).BlockJsonData.contains("\"next\""); })) << "it snaps in";
    EXPECT_TRUE(Until([this] { return Count(".blocklyToolboxFlyout .TakeOff") == 1; })) << "the drawer is open again";
    m_Application.SavePicture("editor/Dragged");

    m_Page.Ask(FunctionReturnType::StartCommand);
    m_Page.Hear(BasicFunctionName::AllCommandClear);
    EXPECT_EQ(m_Page.done, std::vector{int(BasicFunctionName::LaunchHeight)});

    EXPECT_TRUE(m_Page.Save(true).SwitchOn);
    EXPECT_TRUE(m_Page.Save().SwitchOn) << "who returned was only asked whether to save";
    const FunctionData again = m_Page.Save();
    EXPECT_FALSE(again.SwitchOn);
    EXPECT_TRUE(again.BlockJsonData.contains("TakeOff"));
}

TEST_F(EditorPageTest, TakesBlocksFromFingersToo) {
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto drag = [&](QPoint from, QPoint to) {
        const auto finger = [&] {
            m_Page.Save(true);  // the page follows each movement
            return QTest::touchEvent(&m_Application.window, screen.get());
        };
        finger().press(1, from);
        for (int step = 1; step <= 5; ++step) finger().move(1, from + (to - from) * step / 5);
        finger().release(1, to);
    };
    const auto isJoined = [this] { return m_Page.Save().BlockJsonData.contains("\"next\""); };
    Open();
    const QPoint bin = PlaceOf(".bin").center();
    drag(OnShelf("TakeOff"), BelowProgram());
    ASSERT_TRUE(Until(isJoined));
    EXPECT_TRUE(Until([&] {
        const bool isThere = Count(".blocklySvg .TakeOff") > 0;
        if (isThere) drag(InProgram("TakeOff"), bin);  // again, if the page was still busy with the drawer
        return !m_Page.Save().BlockJsonData.contains("TakeOff");
    }));
}

// By the result of a level, or by a question.
TEST_F(EditorPageTest, KeepsTheBlocksInHandWhenItIsCovered) {
    Open(R"({"blocks":{"blocks":[{"type":"Start","next":{"block":{"type":"TakeOff"}}}]}})");
    const QPoint block = InProgram("TakeOff"), aside = block + QPoint(40, 120);
    Press(block);
    MoveTo(aside);
    ASSERT_TRUE(Until([this] { return Count(".blocklyDragging") > 0; }));
    WebForm::Opened()->DisableOrEnableWebForm(true, false);
    Release(aside);
    ASSERT_TRUE(Until([this] { return Count(".blocklyDragging") == 0; }));
    EXPECT_TRUE(m_Page.Save().BlockJsonData.contains("TakeOff"));
}

// As for a call. The browser tells no place then.
TEST_F(EditorPageTest, KeepsTheBlocksInHandWhenTheSystemTakesTheFinger) {
    Open(R"({"blocks":{"blocks":[{"type":"Start","next":{"block":{"type":"TakeOff"}}}]}})");
    PageFingers finger(Place().topLeft());
    const QPoint block = InProgram("TakeOff");
    finger.Press(block);
    finger.MoveTo(block + QPoint(40, 120));
    ASSERT_TRUE(Until([this] { return Count(".blocklyDragging") > 0; }));
    finger.Cancel();
    ASSERT_TRUE(Until([this] { return Count(".blocklyDragging") == 0; }));
    EXPECT_TRUE(m_Page.Save().BlockJsonData.contains("TakeOff"));
}

// On a tablet.
TEST_F(EditorPageTest, HidesNoButtonBehindADrawer) {
    m_Application.window.resize(2048, 1536);
    Open();
    EXPECT_LT(PlaceOf(".blocklyToolboxFlyout .blocklyFlyoutBackground").right(), PlaceOf(".buttons > *").left());
}

TEST_F(EditorPageTest, ScrollsALongDrawerByFinger) {
    Open();
    PageFingers finger(Place().topLeft());
    SwipeOverDrawer(finger);
    finger.RestHeelAt(OnShelf("Turn") + QPoint(60, 90));
    SwipeOverDrawer(finger);
}

// As of somebody who holds a tablet in both hands.
TEST_F(EditorPageTest, ScrollsALongDrawerWhileAThumbRestsOnItsName) {
    Open();
    PageFingers fingers(Place().topLeft());
    const QPoint name = PlaceOf(".blocklyToolboxCategory").center();
    fingers.Tap(name);  // closes it
    ASSERT_TRUE(Until([this] { return Count(".blocklyToolboxSelected") == 0; }));
    fingers.RestThumbAt(name);
    ASSERT_TRUE(Until([this] { return Count(".blocklyToolboxSelected") == 1; }));
    SwipeOverDrawer(fingers);
}

// Longer than a press that opens the menu of a block in the program.
TEST_F(EditorPageTest, TakesABlockOutOnWhichTheFingerRested) {
    Open();
    PageFingers finger(Place().topLeft());
    const QPoint grip = OnShelf("TakeOff"), below = BelowProgram();
    finger.Press(grip);
    QTest::qWait(1000);
    finger.MoveTo(below);
    finger.Release();
    EXPECT_TRUE(Until([this] { return Count(".blocklySvg .TakeOff") == 1; }));
}

TEST_F(EditorPageTest, TakesAKeyForAWholeNumberAlsoAfterADoubleTap) {
    Open(R"({"blocks":{"blocks":[{"type":"math_number","fields":{"NUM":2}}]}})");
    for (const char* part : {".blocklyNumberField", ".blocklyHtmlInput", ".keypad button"}) Tap(part);
    EXPECT_TRUE(Until([this] { return m_Page.Save(true).BlockJsonData.contains("\"NUM\":7}"); }));
    for (const char* key : {",", "５"})
        QTest::sendKeyEvent(QTest::Click, &m_Application.window, Qt::Key_unknown, key, {});
    EXPECT_TRUE(Until([this] { return m_Page.Save(true).BlockJsonData.contains("\"NUM\":7.5}"); }))
        << "a decimal comma, and a broad digit of a Japanese keyboard";
    QTest::keyClick(&m_Application.window, Qt::Key_Home);
    QTest::sendKeyEvent(QTest::Click, &m_Application.window, Qt::Key_unknown, "−", {});
    EXPECT_TRUE(Until([this] { return m_Page.Save(true).BlockJsonData.contains("\"NUM\":-7.5}"); })) << "its minus";
    for (const char* part : {".blocklyHtmlInput", ".keypad :nth-child(10)", ".keypad :nth-child(2)"}) Tap(part);
    EXPECT_TRUE(Until([this] { return m_Page.Save(true).BlockJsonData.contains("\"NUM\":-8}"); }))
        << "a number may begin with its minus";
}

TEST_F(EditorPageTest, OpensAKeypadForAFingerThatRolls) {
    Open(R"({"blocks":{"blocks":[{"type":"math_number","fields":{"NUM":2}}]}})");
    PageFingers finger(Place().topLeft());
    const QPoint number = PlaceOf(".blocklyNumberField").center();
    finger.Press(number);
    finger.MoveTo(number + QPoint(6, -7));
    finger.Release();
    EXPECT_TRUE(Until([this] { return Count(".keypad") == 1; }));
}

TEST_F(EditorPageTest, HidesNoButtonBehindAScrollBar) {
    m_Application.window.resize(800, 300);
    Open();
    const int before = PlaceOf(".blocklySvg .Start").width();
    const QRect plus = PlaceOf(".buttons :nth-child(3)");
    const QPoint edge(plus.center().x(), plus.bottom() - 1);
    Press(edge);
    Release(edge);
    EXPECT_TRUE(Until([&] { return PlaceOf(".blocklySvg .Start").width() > before; }));
}

TEST_F(EditorPageTest, TakesBackANumberWhoseKeypadIsOpen) {
    Open(R"({"blocks":{"blocks":[{"type":"Start","next":{"block":{"type":"Wait","inputs":{"seconds":{
        "shadow":{"type":"math_number","fields":{"NUM":2}}}}}}}]}})");
    const auto has = [this](const char* number) { return m_Page.Save(true).BlockJsonData.contains(number); };
    for (const char* part : {".blocklyNumberField", ".keypad :disabled", ".keypad button"}) Tap(part);
    ASSERT_TRUE(Until([&] { return has("\"NUM\":7}"); })) << "with no minus, as time has none";
    Tap(".buttons button");
    EXPECT_TRUE(Until([&] { return has("\"NUM\":2}"); }));
}

// The browser makes a click of a finger's touch when the list has gone: it would press what lies behind it.
TEST_F(EditorPageTest, OffersAllColoursOnAPhone) {
    m_Application.window.resize(800, 360);
    Open(R"({"blocks":{"blocks":[{"type":"Start","x":1310,"y":145,"next":{"block":{"type":"Light"}}}]}})");
    PageFingers finger(Place().topLeft());
    finger.Tap(PlaceOf(".Light .blocklyDropdownField").center());
    const QPoint undo = PlaceOf(".buttons button").center();
    ASSERT_TRUE(Until([&] { return PlaceOf(".blocklyMenuItem:last-child").contains(undo); }));
    m_Application.SavePicture("editor/Colours");
    finger.Tap(undo);
    EXPECT_TRUE(m_Page.Save(true).BlockJsonData.contains("Black"));
}

TEST_F(EditorPageTest, SendsItsProgramInPythonToo) {
    Open(R"({"blocks":{"blocks":[{"type":"Start","next":{"block":{"type":"TakeOff"}}}]}})");
    m_Page.Ask(FunctionReturnType::SaveProgramAndPython);
    const FunctionData both = m_Page.Hear(BasicFunctionName::BlockPythonAndJsonData).value_or(FunctionData());
    EXPECT_TRUE(both.BlockJsonData.contains("TakeOff"));
    EXPECT_TRUE(both.BlockPythonData.contains("userapi.take_off()"));
}

TEST_F(EditorPageTest, OffersNoBlocksWhoseVisionLibraryIsMissing) {
    for (const bool isThere : {false, true}) {
        std::optional<TestVision> vision;
        if (isThere) vision.emplace();
        Open();
        Tap(".icon.Vision");
        ASSERT_TRUE(Until([this] { return Count(".blocklyToolboxFlyout .IsFound") == 1; }));
        for (const char* block : {"FindPose", "FindThing", "ThingPlace"}) {
            EXPECT_EQ(Count(QString(".blocklyToolboxFlyout .") + block), isThere) << block;
        }
        WebForm::Opened()->Close();
    }
}

TEST_F(EditorPageTest, MarksTheBlockAtWhichAProgramCanNotGoOn) {
    const QString call = R"({"type":"procedures_callnoreturn","extraState":{"name":"f"}})";
    Open(R"({"blocks":{"blocks":[{"type":"Start","next":{"block":)" + call +
         R"(}},{"type":"procedures_defnoreturn","fields":{"NAME":"f"},"inputs":{"STACK":{"block":)" + call + "}}}]}}");
    m_Page.Ask(FunctionReturnType::StartCommand);
    m_Page.Hear(BasicFunctionName::AllCommandClear);
    m_Page.Ask(FunctionReturnType::StopCommand);  // as the application does when a program has ended
    m_Page.Save();
    EXPECT_EQ(Count(".blocklyHighlighted"), 1);
    m_Application.SavePicture("editor/Fault");
}

TEST_F(EditorPageTest, SaysWhyNothingRuns) {
    Open();
    m_Page.Hear(BasicFunctionName::BlocksNumber);  // later ones would be about a change, which ends the message
    m_Page.Ask(FunctionReturnType::StartCommand);
    m_Page.Hear(BasicFunctionName::AllCommandClear);
    EXPECT_EQ(Count("#message:not(:empty)"), 1);
}

// Hidden as well: the page has a clock that goes on.
TEST_F(EditorPageTest, StaysUsableInAnEndlessLoop) {
    Open(R"({"blocks":{"blocks":[{"type":"Start","next":{"block":{"type":"Forever"}}}]}})");
    WebForm::Opened()->DisableOrEnableWebForm(true, false);
    for (int run = 0; run < 2; ++run) {
        m_Page.Ask(FunctionReturnType::StartCommand);
        EXPECT_TRUE(m_Page.Save().BlockJsonData.contains("Forever"));
        m_Page.Ask(FunctionReturnType::StopCommand);
    }
}

TEST_F(EditorPageTest, KeepsApostrophesAfterBackslashes) {
    Open(R"({"blocks":{"blocks":[]},"variables":[{"name":"a\\'b","id":"v"}]})");
    const QString program = m_Page.Save().BlockJsonData;
    EXPECT_FALSE(program.contains('\'')) << "the application would take it out, with the backslash before it";
    const auto json = ParseJson(program.toUtf8());
    ASSERT_TRUE(json);
    EXPECT_EQ(json->at("variables").at(0).at("name"), "a\\'b");
}

TEST_F(EditorPageTest, PutsNothingInThePlaceOfAProgramThatItCanNotRead) {
    for (const char* program : {"{\"blocks\":", R"({"blocks":{"blocks":[{"type":"Unheard"}]}})"}) {
        Open(program);
        EXPECT_TRUE(m_Page.Save().BlockJsonData.isEmpty());
        m_Application.SavePicture("editor/Unreadable");
        WebForm::Opened()->Close();
    }
}

TEST_F(EditorPageTest, LeavesRoomForTheScreenAndTheVideo) {
    auto* form = ScreenTest::Open<WebForm>(UIFormId::WebForm, ProgrammingMode::Single);
    const auto takesTouches = [&] {
        return !PointerDispatcher::Of(m_Application.window).WidgetsAt({700, 500}).empty();
    };
    EXPECT_GE(Place().left(), m_Application.window.width()) << "a page that loads lies beside the window";
    EXPECT_FALSE(takesTouches());
    form->DisableOrEnableWebForm(false, false);
    EXPECT_EQ(Place(), QRect(0, 70, 1550, 1010));
    EXPECT_TRUE(takesTouches());
    form->DisableOrEnableWebForm(false, true);
    EXPECT_EQ(Place(), QRect(0, 70, 1070, 1010));
    m_Application.window.resize(960, 540);
    EXPECT_TRUE(Until([&] { return Place() == QRect(0, 35, 535, 505); }));
}

TEST_F(EditorPageTest, KeepsAProgramInSightOnATablet) {
    m_Application.window.resize(1440, 1080);
    Open();
    const QRect start = PlaceOf(".blocklySvg .Start");
    EXPECT_GT(start.left(), PlaceOf(".blocklyToolboxFlyout").right()) << "it begins beside the open drawer";
    EXPECT_LE(start.right(), Place().right());
    WebForm::Opened()->Close();

    Open(R"({"blocks":{"blocks":[{"type":"Start","x":500,"y":60,"next":{"block":{"type":"Curve"}}}]}})");
    const int program = PlaceOf(".blocklySvg .Start").left();
    WebForm::Opened()->DisableOrEnableWebForm(false, true);
    EXPECT_TRUE(Until([&] { return PlaceOf(".blocklySvg .Start").right() <= Place().right(); }));
    WebForm::Opened()->DisableOrEnableWebForm(false, false);
    const auto movedBy = [&] { return std::abs(PlaceOf(".blocklySvg .Start").left() - program); };
    EXPECT_TRUE(Until([&] { return movedBy() <= 2; })) << "without the video it is back, but for rounding";
    m_Application.SavePicture("editor/Tablet");
}

TEST_F(EditorPageTest, SaysSoWhenThePageIsGone) {
    Open();
    EXPECT_FALSE(Shows("m_Fault"));
    Page()->setProperty("url", QUrl("about:blank"));
    EXPECT_TRUE(Until([this] { return Shows("m_Fault"); }));
    EXPECT_GE(Place().left(), m_Application.window.width()) << "nothing covers the words";
}

TEST_F(EditorPageTest, SaysSoWhenThePageNeverAnswers) {
    ScreenTest::Open(UIFormId::WebForm, ProgrammingMode::Single);
    EXPECT_FALSE(Shows("m_Fault"));
    GameEntry::Event().FireNow(this, LoadingProgressEventArgs(true));
    EXPECT_TRUE(Shows("m_Fault"));
}

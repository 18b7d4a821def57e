#include "levels/page/TestLevelPage.h"
#include "programming/page/PageScreenTest.h"

using enum MoveCommandsFunctionName;

class LevelPageTest : public PageScreenTest {
protected:
    void Open(const QString& blocks, const QString& program = {}) {
        m_Page.Open(blocks, program);
        LookAt(UIFormId::WebForm);
    }
    int CountBlocks() { return m_Page.Hear(BlocksNumber).BlocksNumber; }
    void AwaitCount(int blocks) {
        while (CountBlocks() != blocks) ASSERT_FALSE(HasFailure());
    }
    bool Passed(MoveCommandsFunctionName message) const {
        return std::ranges::find(m_Page.passed, message, &LevelFunctionData::FuncType) != m_Page.passed.end();
    }

    void Hang(const char* block) { Drag(OnShelf(block), BelowProgram()); }

    TestLevelPage m_Page{m_Application};
};

static QString Program(const QString& blocks) {
    return R"({"blocks":{"blocks":[{"type":"Start","x":60,"y":60,"next":{"block":)" + blocks + "}}]}}";
}

TEST_F(LevelPageTest, CountsAndRunsWhatIsDraggedTogether) {
    Open("TakeOff,Land");
    EXPECT_TRUE(Passed(BlocksNumber)) << "an empty program, too, is counted";
    Hang("TakeOff");
    AwaitCount(1);
    m_Application.SavePicture("levels/Page");

    m_Page.Ask(FunctionReturnType::StartCommand);
    m_Page.Hear(Launch);
    ASSERT_FALSE(m_Page.passed.empty());
    const QString program = m_Page.passed.back().BlockJsonData;  // before anything can stop the run
    EXPECT_TRUE(program.contains("TakeOff"));
    EXPECT_FALSE(program.contains('\\'));

    Hang("Land");
    m_Page.Answer(Launch);
    m_Page.Hear(AllCommandClear);
    EXPECT_FALSE(Passed(BlocksNumber)) << "what runs counts as it was started";
    AwaitCount(2);

    m_Page.Ask(FunctionReturnType::ResetProgrammingArea);
    AwaitCount(0);
}

TEST_F(LevelPageTest, KeepsAWideProgramBesideTheShelfInAnyWindow) {
    QString wide = R"({"type":"TakeOff"})";
    for (int depth = 0; depth < 20; ++depth) wide = R"({"type":"Repeat","inputs":{"blocks":{"block":)" + wide + "}}}";
    Open("TakeOff,Repeat", Program(wide));
    const auto gap = [this] { return PlaceOf(".blocklySvg .Start").left() - PlaceOf(".blocklyFlyout").right(); };
    const int before = gap();
    ASSERT_GT(before, 0);
    m_Application.SavePicture("levels/Wide");
    m_Application.window.resize(960, 540);
    EXPECT_TRUE(Until([&] { return std::abs(gap() - before / 2) <= 2; })) << gap() << " of " << before;
}

TEST_F(LevelPageTest, EndsARunThatIsStoppedWithoutAWord) {
    Open("TakeOff,Land", Program(R"({"type":"TakeOff","next":{"block":{"type":"Land"}}})"));
    m_Page.Ask(FunctionReturnType::StartCommand);
    m_Page.Hear(Launch);
    m_Page.Ask(FunctionReturnType::StopCommand);
    m_Page.Answer(Launch);
    m_Page.Load("Land");
    EXPECT_FALSE(Passed(AllCommandClear));
    EXPECT_FALSE(Passed(Apron));
}

TEST_F(LevelPageTest, StartsAfreshWhenTheSavedProgramIsDamaged) {
    Open("Land", "{\"blocks\":");
    for (const char* program : {R"({"blocks":{"blocks":[{"type":"Unheard"}]}})", "null", "7"}) {
        m_Page.Load("TakeOff,Land", program);
        m_Page.Ask(FunctionReturnType::StartCommand);
        EXPECT_TRUE(m_Page.Hear(MoveCommandsFunctionName::BlockJsonData).BlockJsonData.contains("Start"));
        m_Page.Hear(AllCommandClear);
    }
    m_Application.SavePicture("levels/Damaged");
}

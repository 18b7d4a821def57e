#include "Files.h"
#include "programming/single/SingleScreenTest.h"

class PythonButtonTest : public SingleScreenTest {
protected:
    PythonButtonTest() {
        StandInForm::Install("SingleForm", UIFormId::SingleForm, {UIFormId::PythonForm});
        EnterNew("Aquila");
    }
    void SendBoth(const QString& program, const QString& python) {
        Report(BasicFunctionName::BlockPythonAndJsonData, {.BlockJsonData = program, .BlockPythonData = python});
    }
};

TEST_F(PythonButtonTest, SavesTheProgramAndShowsItInPython) {
    Click("m_PythonButton");
    EXPECT_FALSE(Find("m_ReturnButton")->Interactable()) << "it would take the answer for its own";
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgramAndPython));
    SendBoth(R"({"v":1})", "import userapi\n");
    ASSERT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::PythonForm); }));
    EXPECT_EQ(SavedProgram(), R"({"v":1})");
    EXPECT_EQ(Saved().size(), 1u) << "the text in Python is no project";

    const auto* game = std::any_cast<SingleProgramming*>(StandInForm::Opened(UIFormId::PythonForm)->UserData);
    EXPECT_EQ(game->PythonName, "Aquila.py");
    EXPECT_EQ(game->PythonContent, "import userapi\n");
    EXPECT_EQ(ReadFile(game->PythonFilePath), "import userapi\n");
}

TEST_F(PythonButtonTest, SaysThatThePageDoesNotAnswer) {
    Click("m_PythonButton");
    m_Application.Frames(3.1);
    EXPECT_TRUE(ShowsTip("30237"));
    SendBoth("{}", "late");
    m_Application.Frames(0.5);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::PythonForm));
}

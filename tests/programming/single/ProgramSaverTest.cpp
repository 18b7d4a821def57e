#include "base/QuitGuard.h"
#include "cloud/HttpComponent.h"
#include "Files.h"
#include "FullDisk.h"
#include "play/Place.h"
#include "programming/single/SingleScreenTest.h"

class ProgramSaverTest : public SingleScreenTest {
protected:
    static QString PathOf(const SkillInfo& skillInfo) {
        return GameEntry::DataFolder() + "/NullValue/SingleProgram/" + skillInfo.BlockJsonFileName;
    }
};

TEST_F(ProgramSaverTest, SavesANewProgramUnderOneName) {
    EnterNew("Aquila");
    EXPECT_EQ(TextOf("m_ProgrammingNameText"), "Aqui...");
    Report(BasicFunctionName::BlocksNumber, {.SwitchOn = true, .BlocksNumber = 7});
    EXPECT_TRUE(Until([this] { return TextOf("m_BlockNumberText") == "7"; }));
    for (const char* program : {R"({"v":1})", R"({"v":2})"}) {
        Click("m_SaveButton");
        EXPECT_FALSE(Find("m_SaveButton")->Interactable());
        ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
        SendProgram(program);
        EXPECT_TRUE(ShowsTip("30229"));
        ASSERT_EQ(Saved().size(), 1u);
        EXPECT_EQ(SavedProgram(), program);
        m_Application.Frames(2.1);
        EXPECT_TRUE(Find("m_SaveButton")->Interactable());
    }
    EXPECT_EQ(Saved()[0].ProgramName, "Aquila");
    EXPECT_EQ(Saved()[0].BlockNumber, 7);
}

TEST_F(ProgramSaverTest, ReturnsWithoutAWordWhenNothingHasChanged) {
    EnterNew("A");
    Click("m_ReturnButton");
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "1"));
    SendProgram("{}", false);
    EXPECT_TRUE(IsLeaving());
    EXPECT_TRUE(Saved().empty());
}

TEST_F(ProgramSaverTest, AsksBeforeAChangedProgramIsLeft) {
    EnterNew("A");
    Click("m_ReturnButton");
    SendProgram("{}");
    ASSERT_TRUE(Until([] { return IsAsked(); }));
    EXPECT_TRUE(Find("m_SaveButton")->Interactable()) << "who closes the question stays";
    Answer(true);
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
    SendProgram(R"({"v":1})");
    EXPECT_TRUE(ShowsTip("30229"));
    m_Application.Frames(2.1);
    EXPECT_TRUE(IsLeaving());
    EXPECT_EQ(SavedProgram(), R"({"v":1})");
}

// A page that is silent must not keep the user in, and an answer without a program must not empty a file.
TEST_F(ProgramSaverTest, GetsOnWithAPageThatDoesNotAnswer) {
    EnterNew("A");
    Click("m_SaveButton");
    SendProgram("");
    m_Application.Frames(3.1);
    EXPECT_TRUE(ShowsTip("30237"));
    EXPECT_TRUE(Saved().empty());

    Click("m_ReturnButton");
    m_Application.Frames(3.1);
    Answer(false);
    EXPECT_TRUE(IsLeaving());
}

TEST_F(ProgramSaverTest, OpensAndKeepsAProject) {
    EnterNew("A");
    Click("m_SaveButton");
    SendProgram(R"({"v":1})");
    ASSERT_TRUE(ShowsTip("30229"));
    const SkillInfo saved = Saved().at(0);
    GameEntry::UI().CloseAllLoadedUIForms();

    ASSERT_TRUE(OpenedSkill::HandOver(saved));
    GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
    m_Application.Open<TipsForm>(UIFormId::TipsForm);
    m_Application.clock.Advance(100);
    Enter();
    Report(BasicFunctionName::Connected);
    ASSERT_TRUE(Until([this] { return !m_Requests.empty() && !m_Requests.back().BlockJsonData.isEmpty(); }));
    EXPECT_EQ(m_Requests.back().BlockJsonData, R"({"v":1})");
    Click("m_SaveButton");
    SendProgram(R"({"v":2})");
    EXPECT_TRUE(Until([this] { return SavedProgram() == R"({"v":2})"; }));
    EXPECT_EQ(Saved().at(0).CreateTime, saved.CreateTime);
    EXPECT_EQ(Saved().size(), 1u);
}

TEST_F(ProgramSaverTest, SavesNothingOverADamagedProject) {
    SkillInfo skillInfo{.BlockJsonFileName = "a.json", .ProgramName = "A"};
    ASSERT_TRUE(SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram).SaveProgram(skillInfo, "{}"));
    WriteFile(PathOf(skillInfo), R"({"blocks":)");
    ASSERT_TRUE(OpenedSkill::HandOver(skillInfo));
    GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
    Enter();
    EXPECT_TRUE(Shows("m_DamagedPanel"));
    m_Application.SavePicture("programming/Damaged");
    EXPECT_FALSE(Find("m_SaveButton")->Interactable());
    SendProgram(R"({"v":1})");
    m_Application.Frames(0.5);
    Click("m_ReturnButton");
    EXPECT_TRUE(IsLeaving());
    EXPECT_EQ(ReadFile(PathOf(skillInfo)), R"({"blocks":)");
}

TEST_F(ProgramSaverTest, AsksBeforeTheWindowCloses) {
    EnterNew("A");
    Report(BasicFunctionName::BlocksNumber, {.SwitchOn = true, .BlocksNumber = 1});
    ASSERT_TRUE(Until([this] { return TextOf("m_BlockNumberText") == "1"; }));
    GameEntry::QuitGuard().Quit();
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    Answer(true);
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
    SendProgram(R"({"v":1})");
    EXPECT_TRUE(ShowsTip("30229"));
    EXPECT_FALSE(m_Device.calls.contains("Quit"));
    m_Application.Frames(2.1);
    EXPECT_TRUE(m_Device.calls.contains("Quit"));
    EXPECT_EQ(SavedProgram(), R"({"v":1})");
}

TEST_F(ProgramSaverTest, SavesNothingOnceTheScreenHasClosed) {
    EnterNew("A");
    Report(BasicFunctionName::BlocksNumber, {.SwitchOn = true, .BlocksNumber = 1});
    ASSERT_TRUE(Until([this] { return TextOf("m_BlockNumberText") == "1"; }));
    GameEntry::QuitGuard().Quit();
    GameEntry::UI().GetUIForm<SingleForm>()->Close();
    Answer(true);
    EXPECT_TRUE(Saved().empty());
}

TEST_F(ProgramSaverTest, SaysThatADiskIsFull) {
    EnterNew("A");
    Click("m_SaveButton");
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
    {
        const FullDisk disk;
        SendProgram("{}");
        EXPECT_TRUE(ShowsTip("30237"));
    }
    EXPECT_TRUE(Find("m_SaveButton")->Interactable());
    EXPECT_TRUE(Saved().empty());

    Click("m_ReturnButton");
    SendProgram("{}", false);  // the page takes it for saved
    EXPECT_TRUE(Until([] { return IsAsked(); }));
}

// Somebody else has taken over the login: nothing goes before the user has decided about the program.
TEST_F(ProgramSaverTest, LetsALogoutWaitForTheProgram) {
    EnterNew("A");
    Report(BasicFunctionName::BlocksNumber, {.SwitchOn = true, .BlocksNumber = 1});
    ASSERT_TRUE(Until([this] { return TextOf("m_BlockNumberText") == "1"; }));
    GameEntry::Http().LoginInvalid = true;
    ASSERT_TRUE(Until([] { return IsAsked(); }));
    m_Application.Frames(6);
    EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureMain>());
    Answer(false);
    m_Application.Frames(0.1);
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId", -1), int(SceneId::Login));
}

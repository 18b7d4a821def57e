#include "programming/entry/LabForm.h"

#include "base/entity/PlayModes.h"
#include "base/entity/SurvivalGame.h"
#include "base/StatesTest.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"

class LabFormTest : public StatesTest {
protected:
    LabFormTest() {
        StandInForm::Install("LabForm", UIFormId::LabForm,
                             {UIFormId::MenuForm, UIFormId::SingleForm, UIFormId::TeamForm, UIFormId::LoadingForm});
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::LabForm);
        Procedure().Start<ProcedureMenu>();
        m_Application.Frames(0.1);
        LookAt(UIFormId::LabForm);
    }
    QString Stored(const char* name) const { return GameEntry::Setting().GetString(name); }
};

TEST_F(LabFormTest, BeginsAProgramForOneDrone) {
    Click("m_SingleButton");
    m_Application.SavePicture("programming/NewProgram");
    EXPECT_EQ(Typed("m_ProgramNameInputField"), Text("30007") + Text("30008"));
    Type("m_ProgramNameInputField", "a b-c!Привет12345");
    EXPECT_EQ(Typed("m_ProgramNameInputField"), "abcПривет123");
    Click("m_ConfirmButton");
    EXPECT_EQ(Stored("LabProgramName"), "abcПривет123");
    m_Application.Frame();
    EXPECT_EQ(Procedure().GetData<GameMode>("GameMode"), GameMode::SingleProgramming);
    EXPECT_EQ(GameEntry::Setting().Get(Place::MenuForm), UIFormId::LabForm);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::LabForm));
}

// What was typed stays, also when the user had to look at something else.
TEST_F(LabFormTest, PutsTheFirstLetterInThePlaceOfTheSuggestedName) {
    Click("m_SingleButton");
    for (const char* letter : {"U", "p"}) {
        Click("m_ProgramNameInputField");
        TypeOn(letter);
        Click("m_ProgramPanel");
    }
    EXPECT_EQ(Typed("m_ProgramNameInputField"), "Up");
}

TEST_F(LabFormTest, NeedsAName) {
    Click("m_SingleButton");
    Type("m_ProgramNameInputField", "");
    Click("m_ConfirmButton");
    EXPECT_TRUE(Until([] { return ShowsTip("30006"); }));
    EXPECT_TRUE(Shows("m_ProgramPanel"));
}

TEST_F(LabFormTest, LetsDevelopersChooseHowATeamFindsItsPlaces) {
    GameEntry::PlayModes().Register<SurvivalGame>(GameMode::TeamProgramming);
    Click("m_TeamButton");
    EXPECT_FALSE(Shows("m_UWBLocationButton"));
    Click("m_CancelButton");
    GameEntry::DroneMgr().SetDeveloperMode(true);
    Click("m_TeamButton");
    Click("m_UWBLocationButton");
    Click("m_CancelButton");
    Click("m_TeamButton");
    EXPECT_TRUE(Find("m_ProgramPanel")->property("usesCodes").toBool());
    Click("m_UWBLocationButton");
    Click("m_ConfirmButton");
    EXPECT_EQ(GameEntry::Setting().GetInt("ProgramLocationMode"), int(LocationMode::UWB));
}

TEST_F(LabFormTest, LeadsBackToTheMenu) {
    Click("m_ReturnButton");
    EXPECT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::MenuForm); }));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::LabForm));
}

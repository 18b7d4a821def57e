#include "programming/works/SkillForm.h"

#include "base/entity/PlayModes.h"
#include "base/StatesTest.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"
#include "programming/works/OpenedSkill.h"

class SkillFormTest : public StatesTest {
protected:
    SkillFormTest() {
        StandInForm::Install("SkillForm", UIFormId::SkillForm,
                             {UIFormId::LabForm, UIFormId::SingleForm, UIFormId::LoadingForm});
    }
    static SkillLibrary Library(SkillFormProgramMode mode = SkillFormProgramMode::SingleProgram) {
        return SkillLibrary::OfUser(mode);
    }
    void Save(const QString& name, SkillFormProgramMode mode = SkillFormProgramMode::SingleProgram) {
        m_Application.clock.Advance(60);
        SkillInfo record{.BlockNumber = 12,
                         .BlockJsonFileName = name + "-0@20240101_093015123.json",
                         .ProgramName = name,
                         .CreateTime = m_Application.clock.Now().toMSecsSinceEpoch()};
        ASSERT_TRUE(Library(mode).SaveProgram(record, "{}"));
    }
    void OpenList() {
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
        Procedure().Start<ProcedureMenu>();
        m_Application.Frames(0.5);
        LookAt(UIFormId::SkillForm);
    }
    QStringList Shown() const {
        QStringList names;
        for (const Label* label : m_Screen->Descendants<Label>()) {
            if (label->objectName() == "m_NameText" && label->ActiveInHierarchy()) names += label->Text();
        }
        names.sort();
        return names;
    }
};

TEST_F(SkillFormTest, OpensAProjectInItsEditor) {
    Save("Eins");
    OpenList();
    m_Application.SavePicture("programming/Projects");
    Click("m_SkillButton");
    EXPECT_EQ(GameEntry::Setting().GetString("LabProgramName"), "Eins");
    EXPECT_EQ(OpenedSkill::ReadProgram(SkillFormProgramMode::SingleProgram), "{}");
    EXPECT_TRUE(OpenedSkill::IsExpected());
    m_Application.Frame();
    EXPECT_EQ(Procedure().GetData<GameMode>("GameMode"), GameMode::SingleProgramming);
}

TEST_F(SkillFormTest, RenamesCopiesAndDeletes) {
    Save("Eins");
    OpenList();
    Click("m_SettingButton");
    Click("m_RenameButton");
    Click("m_ConfirmButton");
    EXPECT_TRUE(Find("m_ModifySkillPanel")->property("nameIsMissing").toBool());
    Type("m_NewNameInputField", "Zwei");
    m_Application.SavePicture("programming/Rename");
    Click("m_ConfirmButton");
    EXPECT_EQ(Shown(), QStringList{"Zwei"});

    Click("m_SettingButton");
    m_Application.SavePicture("programming/Modify");
    Click("m_CopyButton");
    EXPECT_EQ(Shown(), QStringList({"Zwei", "Zwei"}));

    for (int left = 1; left >= 0; --left) {
        Click("m_SettingButton");
        Click("m_DeleteButton");
        Click("m_ConfirmButton");
        EXPECT_EQ(Shown().size(), left);
    }
    EXPECT_TRUE(m_Screen->property("isEmpty").toBool());
    m_Application.SavePicture("programming/NoProjects");
}

TEST_F(SkillFormTest, AProjectMayHaveANumberForAName) {
    Save("12345");
    OpenList();
    Click("m_SettingButton");
    EXPECT_EQ(TextOf("m_TitleText"), "12345");
    Click("m_RenameButton");
    EXPECT_EQ(TextOf("m_TitleText"), Text("30103"));
}

TEST_F(SkillFormTest, GivesALevelItsProgram) {
    Save("Eins");
    Open(UIFormId::SkillForm, ProgramOrSpecialSkillInfo{.ProgramSkillLevel = ProgramSkillLevel::GoldenSkill});
    EXPECT_FALSE(Shows("m_SettingButton"));
    Click("m_SkillButton");
    EXPECT_EQ(Library().LoadSkillInfos().at(0).ProgramSkillLevel, ProgramSkillLevel::GoldenSkill);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::SkillForm));
}

TEST_F(SkillFormTest, EachKindOfProjectsBeginsAtItsTop) {
    for (const auto mode : {SkillFormProgramMode::SingleProgram, SkillFormProgramMode::TeamProgram})
        for (int project = 0; project < 30; ++project) Save(QString::number(project), mode);
    OpenList();
    auto* list = Find<ScrollView>("m_SkillScrollView");
    list->ScrollToEnd();
    ASSERT_GT(list->Offset().y(), 0);
    Click("m_TeamButton");
    EXPECT_EQ(list->Offset(), QPointF());
}

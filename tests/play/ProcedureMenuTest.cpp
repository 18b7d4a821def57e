#include "play/ProcedureMenu.h"

#include "base/StatesTest.h"
#include "play/ProcedureChangeScene.h"

static constexpr const char* FormSettings[] = {"OpenLabForm", "OpenSkillForm", "OpenBattleModeForm", "OpenRoomInfoForm",
                                               "OpenARModeForm"};

class ProcedureMenuTest : public StatesTest {
protected:
    void EnterMenu() {
        Procedure().Start<ProcedureMenu>();
        m_Application.Frame();
    }
    ProcedureMenu& Menu() { return *Procedure().GetState<ProcedureMenu>(); }
};

TEST_F(ProcedureMenuTest, LeavesForTheSceneOfEachButton) {
    using enum GameMode;
    struct Case {
        std::function<void(ProcedureMenu&)> press;
        int scene;
        GameMode gameMode;
        bool showsLoading = false;
        QString opensNextTime = {};
    };
    const Case cases[] = {
        {[](auto& menu) { menu.OnLogoutButtonClickEvent(); }, 0, Survival},
        {[](auto& menu) { menu.OnLevelButtonClickEvent(); }, 3, LevelProgramming, true},
        {[](auto& menu) { menu.OnSingleProgramButtonClickEvent(true, false); }, 5, SingleProgramming, true,
         "OpenLabForm"},
        {[](auto& menu) { menu.OnTeamProgramButtonClickEvent(false, true); }, 5, TeamProgramming, true,
         "OpenSkillForm"},
        {[](auto& menu) { menu.OnDrivingButtonClickEvent(true); }, 2, Aerial},
        {[](auto& menu) { menu.OnDrivingButtonClickEvent(false); }, 2, Survival},
        {[](auto& menu) { menu.OnRoomConfirmButtonClickEvent(); }, 6, Survival, true},
        {[](auto& menu) { menu.OnARModeDifficultyButtonClickEvent(); }, 7, ARGame},
        {[](auto& menu) { menu.OnFormationGameButtonClickEvent(); }, 5, FormationGame},
    };
    for (const Case& button : cases) {
        EnterMenu();
        ASSERT_TRUE(UIExtension::HasUIForm(UIFormId::MenuForm));
        for (const char* name : FormSettings) GameEntry::Setting().SetBool(name, true);
        button.press(Menu());
        EXPECT_TRUE(IsIn<ProcedureMenu>());
        Procedure().Update(0, 0);
        EXPECT_TRUE(IsIn<ProcedureChangeScene>());
        EXPECT_EQ(Procedure().GetData<int>("NextSceneId"), button.scene);
        EXPECT_EQ(Procedure().GetData<GameMode>("GameMode"), button.gameMode);
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::MenuForm));
        for (const char* name : FormSettings) {
            EXPECT_EQ(GameEntry::Setting().GetBool(name), name == button.opensNextTime) << button.scene << name;
        }
        GameEntry::UI().Update(0, 0);
        EXPECT_EQ(UIExtension::HasUIForm(UIFormId::LoadingForm), button.showsLoading) << button.scene;
        GameEntry::UI().CloseAllLoadedUIForms();
        for (const char* name : FormSettings) GameEntry::Setting().SetBool(name, false);
    }
}

TEST_F(ProcedureMenuTest, OpensTheFormThatTheUserCameFrom) {
    struct Case {
        std::vector<const char*> settings;
        UIFormId expected;
    };
    const Case cases[] = {{{}, UIFormId::MenuForm},
                          {{"OpenLabForm", "OpenSkillForm"}, UIFormId::LabForm},
                          {{"OpenSkillForm", "OpenARModeForm"}, UIFormId::SkillForm},
                          {{"OpenARModeForm"}, UIFormId::ARModeForm},
                          {{"OpenRoomInfoForm"}, UIFormId::MenuForm}};  // isn't built in this application
    for (const auto& [settings, expected] : cases) {
        for (const char* name : FormSettings) GameEntry::Setting().SetBool(name, false);
        for (const char* name : settings) GameEntry::Setting().SetBool(name, true);
        EnterMenu();
        for (const UIFormId id : {UIFormId::MenuForm, UIFormId::LabForm, UIFormId::SkillForm, UIFormId::ARModeForm}) {
            EXPECT_EQ(UIExtension::HasUIForm(id), id == expected) << int(id) << " for " << int(expected);
        }
        EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::TipsForm));
        GameEntry::UI().CloseAllLoadedUIForms();
    }
}

TEST_F(ProcedureMenuTest, ForgetsAButtonThatWasPressedTooLate) {
    EnterMenu();
    Leave(SceneId::Login);
    Menu().OnLevelButtonClickEvent();
    m_Application.Frames(0.1);
    EnterMenu();
    m_Application.Frame();
    EXPECT_TRUE(IsIn<ProcedureMenu>());
}

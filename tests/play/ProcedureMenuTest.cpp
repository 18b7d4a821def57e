#include "play/ProcedureMenu.h"

#include "base/StatesTest.h"
#include "play/Place.h"
#include "play/ProcedureChangeScene.h"

class ProcedureMenuTest : public StatesTest {
protected:
    void EnterMenu(UIFormId form = UIFormId::MenuForm) {
        GameEntry::Setting().Set(Place::MenuForm, form);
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
        UIFormId opensNextTime = UIFormId::MenuForm;
    };
    const Case cases[] = {
        {[](auto& menu) { menu.OnLogoutButtonClickEvent(); }, 0, Survival},
        {[](auto& menu) { menu.OnLevelButtonClickEvent(); }, 3, LevelProgramming, true},
        {[](auto& menu) { menu.OnSingleProgramButtonClickEvent(UIFormId::LabForm); }, 5, SingleProgramming, true,
         UIFormId::LabForm},
        {[](auto& menu) { menu.OnTeamProgramButtonClickEvent(UIFormId::SkillForm); }, 5, TeamProgramming, true,
         UIFormId::SkillForm},
        {[](auto& menu) { menu.OnDrivingButtonClickEvent(Aerial); }, 2, Aerial},
        {[](auto& menu) { menu.OnDrivingButtonClickEvent(Survival); }, 2, Survival},
        {[](auto& menu) { menu.OnRoomConfirmButtonClickEvent(); }, 6, Survival, true},
        {[](auto& menu) { menu.OnARModeDifficultyButtonClickEvent(); }, 7, ARGame},
        {[](auto& menu) { menu.OnFormationGameButtonClickEvent(); }, 5, FormationGame},
    };
    for (const Case& button : cases) {
        EnterMenu();
        ASSERT_TRUE(UIExtension::HasUIForm(UIFormId::MenuForm));
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::ARModeForm);
        button.press(Menu());
        EXPECT_TRUE(IsIn<ProcedureMenu>());
        Procedure().Update(0, 0);
        EXPECT_TRUE(IsIn<ProcedureChangeScene>());
        EXPECT_EQ(Procedure().GetData<int>("NextSceneId"), button.scene);
        EXPECT_EQ(Procedure().GetData<GameMode>("GameMode"), button.gameMode);
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::MenuForm));
        EXPECT_EQ(GameEntry::Setting().Get(Place::MenuForm), button.opensNextTime) << button.scene;
        GameEntry::UI().Update(0, 0);
        EXPECT_EQ(UIExtension::HasUIForm(UIFormId::LoadingForm), button.showsLoading) << button.scene;
        GameEntry::UI().CloseAllLoadedUIForms();
    }
}

TEST_F(ProcedureMenuTest, TheNextUserBeginsAnew) {
    EnterMenu();
    GameEntry::Setting().Set(Place::CurrentProgramMode, 2);
    Menu().OnLogoutButtonClickEvent();
    EXPECT_EQ(GameEntry::Setting().Get(Place::CurrentProgramMode), 1);
}

TEST_F(ProcedureMenuTest, OpensTheFormThatTheUserCameFrom) {
    constexpr UIFormId Forms[] = {UIFormId::MenuForm, UIFormId::LabForm, UIFormId::SkillForm, UIFormId::ARModeForm};
    for (const UIFormId form : Forms) {
        EnterMenu(form);
        for (const UIFormId id : Forms) EXPECT_EQ(UIExtension::HasUIForm(id), id == form) << int(id) << int(form);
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

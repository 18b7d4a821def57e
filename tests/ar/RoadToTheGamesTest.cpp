#include "base/entity/ARGameMode.h"
#include "base/ScreenTest.h"
#include "base/TestAssets.h"
#include "engine/frame/StateMachine.h"
#include "play/ProcedureMenu.h"

// From the main menu into an AR game and back, with the real scene of the games.
class RoadToTheGames : protected WithAssets, public ScreenTest {
protected:
    RoadToTheGames() {
        m_Assets.Write("Assets/GameMain/Scenes/Menu.json", "{}");
        GameEntry::Procedure().Start<ProcedureMenu>();
        m_Application.Frames(0.5);
    }
    void ChooseDodgeGame() {
        LookAt(UIFormId::MenuForm);
        Click("m_ARButton");
        ASSERT_TRUE(Comes(UIFormId::ARModeForm));
        LookAt(UIFormId::ARModeForm);
        Click("m_DodgeButton");
        Click("m_EasyModeButton");
    }
    bool Comes(UIFormId form) {
        return Until([form] { return UIExtension::HasUIForm(form); }, 0.1);
    }
};

TEST_F(RoadToTheGames, LeadsBackToTheirMenu) {
    ChooseDodgeGame();
    ASSERT_TRUE(Comes(UIFormId::ARAvoidingForm));
    LookAt(UIFormId::ARForm);
    Click("m_SettingButton");
    ASSERT_TRUE(Comes(UIFormId::SettingsForm));
    UIExtension::GetUIForm(UIFormId::SettingsForm)->Close();
    Click("m_ReturnButton");
    EXPECT_TRUE(Comes(UIFormId::ARModeForm));
    for (const UIFormId closed : {UIFormId::MenuForm, UIFormId::ARForm, UIFormId::ARAvoidingForm}) {
        EXPECT_FALSE(UIExtension::HasUIForm(closed)) << int(closed);
    }
    EXPECT_EQ(GameEntry::Setting().Get(CurrentARGame), ARGameMode::None);
}

TEST_F(RoadToTheGames, IsNotBlockedByADroneThatIsLostOnTheWay) {
    TestDrone drone(m_Application);
    ChooseDodgeGame();
    ASSERT_TRUE(Comes(UIFormId::LoadingForm));
    drone.TurnOff();
    ASSERT_TRUE(Comes(UIFormId::ARForm));
    EXPECT_TRUE(Until([] { return !UIExtension::HasUIForm(UIFormId::LoadingForm); }, 0.1));
}

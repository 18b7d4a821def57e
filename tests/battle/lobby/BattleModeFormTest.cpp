#include "battle/lobby/BattleModeForm.h"

#include "base/StatesTest.h"
#include "link/DroneManager.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"

// The battle menu, with a drone or without one.
class BattleModeFormTest : public StatesTest {
protected:
    BattleModeFormTest() {
        StandInForm::Install("BattleModeForm", UIFormId::BattleModeForm,
                             {UIFormId::MenuForm, UIFormId::RoomInfoForm, UIFormId::FlightForm, UIFormId::LoadingForm,
                              UIFormId::RaceModeForm, UIFormId::StatusForm});
        GameEntry::Setting().Set(Place::MenuForm, UIFormId::BattleModeForm);
        Procedure().Start<ProcedureMenu>();
        m_Application.Frames(0.1);
        LookAt(UIFormId::BattleModeForm);
    }
    static bool IsOpen(UIFormId form) { return UIExtension::HasUIForm(form); }
};

TEST_F(BattleModeFormTest, NeedsADroneOnARouterForARoom) {
    Click("m_ScuffleButton");
    EXPECT_TRUE(Until([] { return ShowsTip("90020"); }));
    EXPECT_FALSE(Find("m_StatusButton")->Interactable());

    TestDrone drone(m_Application, {.wifiMode = SimulatedDroneState::On58GHz});
    drone.TakeSettings();  // all tips about the link have come
    Click("m_ScuffleButton");
    EXPECT_TRUE(Until([] { return ShowsTip("21006"); }));
    EXPECT_FALSE(IsOpen(UIFormId::RoomInfoForm));

    drone.State().wifiMode = SimulatedDroneState::JoinedToRouter;
    EXPECT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); })) << "its own network is no more";
    drone.Link();
    Click("m_ScuffleButton");
    EXPECT_TRUE(IsOpen(UIFormId::RoomInfoForm));
    EXPECT_FALSE(IsOpen(UIFormId::BattleModeForm));
}

TEST_F(BattleModeFormTest, LeadsToFreeFlight) {
    Click("m_OtherButton");
    EXPECT_TRUE(IsOpen(UIFormId::FlightForm));
    EXPECT_FALSE(IsOpen(UIFormId::LoadingForm));  // which would wait for a video
    m_Application.Frame();
    EXPECT_EQ(Procedure().GetData<int>("NextSceneId"), int(SceneId::Driving));
    EXPECT_EQ(Procedure().GetData<GameMode>("GameMode"), GameMode::Survival);
    EXPECT_FALSE(IsOpen(UIFormId::BattleModeForm));
}

TEST_F(BattleModeFormTest, LeadsIntoTheArenaWithoutAChangeOfScene) {
    struct Arena : ProcedureBase {
        std::optional<SceneId> Scene() const override { return SceneId::Menu; }
    };
    Procedure().Add(std::make_unique<Arena>());
    Click("m_BattleRoyaleButton");
    m_Application.Frame();
    EXPECT_FALSE(IsIn<ProcedureMenu>());
    EXPECT_EQ(ApplicationState::CurrentScene(), SceneId::Menu);
    EXPECT_FALSE(IsOpen(UIFormId::BattleModeForm));
}

TEST_F(BattleModeFormTest, TellsWhatIsStillToCome) {
    for (const char* later : {"m_PointButton", "m_FieldButton"}) {
        Click(later);
        EXPECT_TRUE(Until([] { return ShowsTip("20055"); }));
        m_Application.Frames(3);
    }
}

TEST_F(BattleModeFormTest, LeadsBackToTheMenu) {
    Click("m_ReturnButton");
    EXPECT_TRUE(Until([] { return IsOpen(UIFormId::MenuForm); }));
    EXPECT_FALSE(IsOpen(UIFormId::BattleModeForm));
}

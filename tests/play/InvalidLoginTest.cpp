#include "base/entity/PlayModes.h"
#include "base/entity/SurvivalGame.h"
#include "base/StatesTest.h"
#include "cloud/HttpComponent.h"
#include "play/Place.h"
#include "play/ProcedureChangeScene.h"
#include "play/ProcedureMenu.h"
#include "shell/states/ProcedureLogin.h"

// The cloud ends a user's session when they log in elsewhere.
class InvalidLogin : public StatesTest {
protected:
    void Enter(SceneId scene, GameMode gameMode = GameMode::Survival) {
        Leave(scene, gameMode);
        m_Application.Frames(1.2);
        EXPECT_FALSE(IsIn<ProcedureChangeScene>());
    }
    void EndLogin() { GameEntry::Http().LoginInvalid = true; }
};

TEST_F(InvalidLogin, IsToldInTheMenuAndLeadsToTheLogin) {
    Enter(SceneId::Menu);
    Settings& settings = GameEntry::Setting();
    for (const char* name : {"PhoneNumber", "LoginSessid", "LoginDateTime", "UserId"})
        settings.SetString(name, "known");
    settings.Set(Place::MenuForm, UIFormId::LabForm);
    settings.Set(Place::DirectlyOpenSelectForm, true);
    for (const char* name : {"CurrentLevelId", "CurrentProgramMode"}) settings.SetInt(name, 7);

    EndLogin();
    m_Application.Frames(0.1);
    EXPECT_TRUE(ShowsTip("90039"));
    m_Application.Frames(2.3);
    EXPECT_TRUE(ShowsTip("90039"));
    m_Application.Frames(0.2);
    EXPECT_FALSE(ShowsTip("90039"));
    m_Application.Frames(2.3);
    EXPECT_TRUE(IsIn<ProcedureMenu>());
    m_Application.Frames(0.2);
    EXPECT_TRUE(IsIn<ProcedureLogin>());
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::LoginForm));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::MenuForm));
    EXPECT_TRUE(ShowsTip("90039")) << "who has finished something first may have forgotten why";

    for (const char* name : {"LoginSessid", "LoginDateTime", "UserId"})
        EXPECT_EQ(settings.GetString(name), "NullValue");
    EXPECT_EQ(settings.GetString("PhoneNumber"), "known");
    EXPECT_EQ(settings.Get(Place::MenuForm), UIFormId::MenuForm);
    EXPECT_FALSE(settings.Get(Place::DirectlyOpenSelectForm));
    EXPECT_EQ(settings.GetInt("CurrentLevelId"), 0);
    EXPECT_EQ(settings.GetInt("CurrentProgramMode"), 1);
}

TEST_F(InvalidLogin, IsToldWhereverTheUserPlays) {
    for (const GameMode mode : {GameMode::LevelProgramming, GameMode::SingleProgramming}) {
        GameEntry::PlayModes().Register<SurvivalGame>(mode);
    }
    const std::pair<SceneId, GameMode> places[] = {{SceneId::Driving, GameMode::Aerial},
                                                   {SceneId::Selection, GameMode::LevelProgramming},
                                                   {SceneId::Level, GameMode::LevelProgramming},
                                                   {SceneId::Main, GameMode::SingleProgramming}};
    for (const auto& [scene, mode] : places) {
        Enter(scene, mode);
        EndLogin();
        m_Application.Frames(0.1);
        EXPECT_TRUE(ShowsTip("90039")) << int(scene);
        m_Application.Frames(5);
        EXPECT_TRUE(IsIn<ProcedureLogin>()) << int(scene);
        m_Application.Frames(2.5);
        Procedure().GetState<ProcedureLogin>()->GotoMenu();
        m_Application.Frames(1.2);
    }
}

TEST_F(InvalidLogin, MeansNothingAtTheLoginAndIsForgottenWithTheNextOne) {
    Enter(SceneId::Login);
    EndLogin();
    m_Application.Frames(7);
    EXPECT_FALSE(ShowsTip("90039"));
    EXPECT_TRUE(IsIn<ProcedureLogin>());
    Procedure().GetState<ProcedureLogin>()->GotoMenu();
    m_Application.Frames(9);
    EXPECT_FALSE(ShowsTip("90039"));
    EXPECT_TRUE(IsIn<ProcedureMenu>());
}

TEST_F(InvalidLogin, DuringASceneChangeIsToldAfterIt) {
    Leave(SceneId::Selection);
    EndLogin();
    m_Application.Frames(0.9);
    EXPECT_FALSE(ShowsTip("90039"));
    m_Application.Frames(0.3);
    EXPECT_TRUE(ShowsTip("90039"));
    m_Application.Frames(4.7);
    EXPECT_FALSE(IsIn<ProcedureLogin>());
    m_Application.Frames(0.3);
    EXPECT_TRUE(IsIn<ProcedureLogin>());
}

TEST_F(InvalidLogin, EndsRightAfterASceneChangeThatTheTimeRanOutIn) {
    Enter(SceneId::Menu);
    EndLogin();
    m_Application.Frames(4.5);
    Leave(SceneId::Selection);
    m_Application.Frames(0.9);
    EXPECT_TRUE(IsIn<ProcedureChangeScene>());
    m_Application.Frames(0.3);
    EXPECT_TRUE(IsIn<ProcedureLogin>());
}

TEST_F(InvalidLogin, EndsWhileTheGameIsPausedToo) {
    Enter(SceneId::Menu);
    GameEntry::Base().PauseGame();
    EndLogin();
    m_Application.Frames(5.2);
    EXPECT_TRUE(IsIn<ProcedureLogin>());
}

TEST_F(InvalidLogin, NeverEndsTheOneThatFollows) {
    for (const double secondsBeforeLogout : {1.0, 4.9}) {
        Enter(SceneId::Menu);
        EndLogin();
        m_Application.Frames(secondsBeforeLogout);
        Procedure().GetState<ProcedureMenu>()->OnLogoutButtonClickEvent();
        m_Application.Frames(0.2);
        ASSERT_TRUE(IsIn<ProcedureLogin>());
        Procedure().GetState<ProcedureLogin>()->GotoMenu();
        m_Application.Frames(9);
        EXPECT_TRUE(IsIn<ProcedureMenu>());
    }
}

TEST_F(InvalidLogin, EndsOnlyOnceTheDroneStands) {
    Enter(SceneId::Driving, GameMode::Aerial);
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    EndLogin();
    int tips = 0, reports = 0;
    bool showed = false;
    const auto heard = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_report_stats_t>(
        [&](const mavlink_report_stats_t&, const EndPoint&) { ++reports; }, true);
    for (int step = 0; step < 120; ++step) {
        const int reported = reports;
        ASSERT_TRUE(drone.Until([&] { return reports > reported; }));
        const bool shows = ShowsTip("90039");
        tips += shows && !showed;
        showed = shows;
    }
    EXPECT_EQ(tips, 1);
    EXPECT_FALSE(IsIn<ProcedureLogin>());
    GameEntry::DroneMgr().LinkedManager().Land();
    EXPECT_TRUE(drone.Until([this] { return IsIn<ProcedureLogin>(); }));
    EXPECT_FALSE(drone.Flight().Airborne());
}

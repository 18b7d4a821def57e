#include "ar/menu/ARModeForm.h"

#include "ar/menu/ARDifficulty.h"
#include "base/ScreenTest.h"
#include "base/TestCloud.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/frame/StateMachine.h"
#include "Files.h"
#include "FullDisk.h"
#include "play/ProcedureChangeScene.h"
#include "play/ProcedureMenu.h"

// Ada chooses an AR game, with a cloud that knows her.
class ARModeFormTest : protected WithCloud, public ScreenTest {
protected:
    using Texts = std::array<QString, 3>;

    ARModeFormTest() {
        m_Cloud.State().json["accounts"]["ada"] = {{"uid", "7"}, {"scores", Json::object()}};
        m_Cloud.State().json["accounts"]["ben"] = {{"uid", "8"}, {"scores", {{"score1_1", 400}, {"score2_1", 9}}}};
        GameEntry::Http().RefreshOfficialUrl();
        GameEntry::Http().NetworkReachable = true;
        LogIn("ada", "7");
        OpenMenu();
    }
    void LogIn(const char* account, const char* uid) {
        const QString session = QString::fromStdString(m_Cloud.State().NewSession(account));
        StoredLogin::Save(GameEntry::Setting(), account, session, m_Application.clock.Now());
        StoredLogin::SaveUser(GameEntry::Setting(), uid);
        EXPECT_TRUE(GameEntry::ExternalData().OverWriteUserDetailInfo({.uid = uid}));
        GameEntry::Http().AddRequestHeader("sendsessid", session);
    }
    void OpenMenu() {
        GameEntry::UI().CloseAllLoadedUIForms();
        m_Application.Frame();
        GameEntry::Procedure().Start<ProcedureMenu>();
        m_Application.Frame();
        UIExtension::GetUIForm(UIFormId::MenuForm)->Close();
        Open(UIFormId::ARModeForm, GameEntry::Procedure().GetState<ProcedureMenu>());
    }
    Json& Scores() { return m_Cloud.State().json["accounts"]["ada"]["scores"]; }
    QString FilePath() const { return GameEntry::ExternalData().UserFolder() + "/userScore.json"; }

    Texts Shown(const char* what) const {
        return {TextOf(qPrintable(QString("m_EasyMode%1Text").arg(what))),
                TextOf(qPrintable(QString("m_HardMode%1Text").arg(what))),
                TextOf(qPrintable(QString("m_HardestMode%1Text").arg(what)))};
    }
    bool ShowsSoon(const char* what, const Texts& texts) {
        return Until([&] { return Shown(what) == texts; });
    }

    const LogCapture m_Log;
};

TEST_F(ARModeFormTest, ShowsWhatWasReachedOnAnotherDevice) {
    Scores() = {{"score1_1", 500}, {"score1_2", 700}};
    Click("m_BalloonButton");
    EXPECT_TRUE(ShowsSoon("HighestScore", {"500", "700", "0"}));
    EXPECT_TRUE(ShowsSoon("Rank", {"1", "1", ""}));
    EXPECT_EQ(Shown("Progress"), Texts({Text("22011"), Text("22011"), Text("22012")}));
    EXPECT_FALSE(ARScores(ARGameMode::BalloonGame).SaveFinalData(1, 499));  // no new record, though the first run here
    EXPECT_TRUE(ARScores(ARGameMode::BalloonGame).SaveFinalData(3, 1));
}

TEST_F(ARModeFormTest, TellsTheCloudWhatWasReachedHere) {
    ARScores(ARGameMode::DodgeGame).SaveUserInfo({12000, 0, 50});
    Scores() = {{"score2_2", 200}};
    Click("m_DodgeButton");
    EXPECT_TRUE(Until([&] { return Scores().value("score2_1", 0) == 9999; }));
    EXPECT_EQ(Scores()["score2_3"], 50);
    EXPECT_TRUE(ShowsSoon("Rank", {"1", "", "1"}));
    EXPECT_EQ(Shown("HighestScore"), Texts({"12000", "0", "50"}));
    Click("m_DodgeButton");
    m_Application.Frame();
    EXPECT_EQ(ARScores(ARGameMode::DodgeGame).LoadUserScore()[0], 12000);
}

TEST_F(ARModeFormTest, KeepsALateRankWithTheGameThatAsked) {
    ARScores(ARGameMode::BalloonGame).SaveUserInfo({100, 0, 0});
    ARScores(ARGameMode::DodgeGame).SaveUserInfo({100, 0, 0});
    Scores() = {{"score1_1", 100}, {"score2_1", 100}};
    const auto ranks = [this] {
        return std::ranges::count_if(m_Log.Lines(),
                                     [](const LogLine& line) { return line.text.startsWith("Web event 10068"); });
    };
    ASSERT_TRUE(Until([&] { return ranks() == 1; }));  // asked for as the screen opened
    m_Cloud.AnswerSlowly(200);
    Click("m_BalloonButton");
    ASSERT_TRUE(Until([&] { return m_Cloud.TimesAsked("/sign/game/getScoreRank") == 2; }));
    m_Cloud.AnswerSlowly(0);
    Click("m_DodgeButton");
    EXPECT_TRUE(ShowsSoon("Rank", {"1", "", ""}));
    ASSERT_TRUE(Until([&] { return ranks() == 3; }));
    EXPECT_EQ(Shown("Rank"), Texts({"1", "", ""}));
    Click("m_BalloonButton");
    EXPECT_EQ(Shown("Rank"), Texts({"2", "", ""}));
}

TEST_F(ARModeFormTest, LosesNoRecordToAFullDiskOrADamagedFile) {
    m_Cloud.TurnOff();
    const ARScores store(ARGameMode::BalloonGame);
    store.SaveUserInfo({100, 200, 0});
    {
        const FullDisk disk;
        EXPECT_TRUE(store.SaveFinalData(1, 150));
    }
    Click("m_BalloonButton");
    EXPECT_EQ(Shown("HighestScore"), Texts({"150", "200", "0"}));

    WriteFile(FilePath(), "{\"lastFinal");
    Click("m_BalloonButton");
    EXPECT_EQ(Shown("HighestScore"), Texts({"150", "200", "0"}));
    EXPECT_EQ(ReadFile(FilePath()),
              R"({"lastFinal_Score_easy":"150","lastFinal_Score_hard":"200","lastFinal_Score_hardest":"0",)"
              R"("PassLevel_easy":false,"PassLevel_hard":false,"PassLevel_hardest":false,)"
              R"("rank_easy":0,"rank_hard":0,"rank_hardest":0})");
}

TEST_F(ARModeFormTest, KeepsUsersApart) {
    m_Cloud.TurnOff();
    ARScores(ARGameMode::BalloonGame).SaveUserInfo({100, 0, 0});
    LogIn("ben", "8");
    Click("m_BalloonButton");
    EXPECT_EQ(Shown("HighestScore"), Texts({"0", "0", "0"}));
    LogIn("ada", "7");
    Click("m_BalloonButton");
    EXPECT_EQ(Shown("HighestScore"), Texts({"100", "0", "0"}));
}

TEST_F(ARModeFormTest, LeavesForTheChosenGame) {
    for (const char* later : {"m_TrafficButton", "m_ThroughButton", "m_RescueButton"}) {
        Click(later);
        EXPECT_EQ(Tip(), Text("20055"));
        EXPECT_FALSE(Shows("m_DifficultyPanel"));
    }
    Click("m_DodgeButton");
    Click("m_HardModeButton");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::ARModeForm));
    EXPECT_EQ(GameEntry::Setting().Get(CurrentARGame), ARGameMode::DodgeGame);
    EXPECT_EQ(GameEntry::Setting().Get(BalloonDifficulty), 2);
    EXPECT_EQ(GameEntry::Setting().Get(DodgeDifficulty), 2);
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), 7);
}

TEST_F(ARModeFormTest, ResetsTheCamera) {
    Click("m_ResetCameraButton");
    EXPECT_FALSE(Shows("m_CameraResettingBg"));  // there is none
    TestDrone drone(m_Application);
    drone.Ignore(DroneCommand::TiltCamera);
    Click("m_ResetCameraButton");
    EXPECT_TRUE(Shows("m_CameraResettingBg"));
    ASSERT_TRUE(Until([&] { return drone.Heard(DroneCommand::TiltCamera).has_value(); }));
    EXPECT_EQ(drone.Heard(DroneCommand::TiltCamera)->type, 4);
    drone.Acknowledge(DroneCommand::TiltCamera);
    EXPECT_TRUE(Until([&] { return !Shows("m_CameraResettingBg"); }));

    Click("m_ResetCameraButton");
    EXPECT_TRUE(Shows("m_CameraResettingBg"));
    EXPECT_TRUE(drone.Until([&] { return !Shows("m_CameraResettingBg"); })) << "it never answers";
}

// A game that was left by a crash is not played any more: every take-off would go on resetting the heading.
TEST_F(ARModeFormTest, ForgetsTheLastGameWithTheMenu) {
    GameEntry::Setting().Set(CurrentARGame, ARGameMode::DodgeGame);
    OpenMenu();
    EXPECT_EQ(GameEntry::Setting().Get(CurrentARGame), ARGameMode::None);
}

TEST(ARModeFormPictures, Show) {
    for (const auto& [language, size] :
         {std::pair(Language::Russian, QSize(1920, 1080)), std::pair(Language::English, QSize(2400, 1080)),
          std::pair(Language::Japanese, QSize(1920, 1080))}) {
        InstallDeviceWithNetwork();
        TestApplication application(language, size);
        ARScores(ARGameMode::DodgeGame).SaveUserInfo({1352, 620, 0});
        auto* form =
            application.Open<ARModeForm>(UIFormId::ARModeForm, GameEntry::Procedure().GetState<ProcedureMenu>());
        application.Frames(0.4);
        const bool dodges = language != Language::English;
        application.Click(*form->Root()->Find<Widget>(dodges ? "m_DodgeButton" : "m_BalloonButton"));
        application.Frames(0.1);
        application.SavePicture(QString("ARMode-%1-%2").arg(int(language)).arg(size.width()));
        Device::SetCurrent(nullptr);
    }
}

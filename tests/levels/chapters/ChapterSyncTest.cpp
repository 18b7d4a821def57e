#include "base/ScreenTest.h"
#include "base/TestAssets.h"
#include "base/TestCloud.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/ChapterPackets.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/chapters/TestChapters.h"
#include "levels/ProcedureSelection.h"

// Users with several devices. A device is the folder of their data.
class ChapterSyncTest : protected WithAssets, protected WithCloud, public ScreenTest {
protected:
    ChapterSyncTest() {
        const QString chapters = "Assets/GameMain/Level/ChapterInfo.json";
        m_Assets.Write(chapters, ToJsonText(TestChapters()).toUtf8());
        m_Cloud.Levels().Offer(AssetFiles::FilePath(chapters));
        GameEntry::ChapterInfo().Initialize();
        m_Events.Subscribe(this, &ChapterSyncTest::OnAnswer);
    }
    void OnAnswer(const EventSender&, const GetChapterInfosResponse&) { ++m_Answers; }

    void OpenLevels(UIFormId form) { m_Levels = m_Application.Open<UGuiForm>(form, &m_Procedure); }

    void LogIn(const QString& userId) {
        const std::string account = userId.toStdString() + "@school.example";
        m_Cloud.State().json["accounts"][account]["uid"] = userId.toStdString();
        const QString session = QString::fromStdString(m_Cloud.State().NewSession(account));
        StoredLogin::Save(GameEntry::Setting(), account.c_str(), session, m_Application.clock.Now());
        StoredLogin::SaveUser(GameEntry::Setting(), userId);
        GameEntry::ExternalData().LoadUserDetailInfo();
        GameEntry::Http().RefreshOfficialUrl();
        GameEntry::Http().AddRequestHeader("sendsessid", session);
        GameEntry::Http().NetworkReachable = true;
        GameEntry::ChapterInfo().InitChapterInfo();
    }
    void LogInAndMerge(const QString& userId) {
        const LogCapture log;
        LogIn(userId);
        ASSERT_TRUE(Until([&] { return log.Contains(LogLevel::Info, "对比服务器和本地数据后的结果"); }));
    }
    void Reconnect() {
        for (const bool isReachable : {false, true}) {
            GameEntry::Http().NetworkReachable = isReachable;
            m_Application.Frames(1.1);
        }
    }
    static void TakeDevice(const QString& from, const QString& to) {
        const QString folder = GameEntry::ExternalData().UserFolder();
        GameEntry::ChapterInfo().LastWriteTime();  // once all is on the disk
        EXPECT_TRUE(QDir().rename(folder, folder + from));
        QDir().rename(folder + to, folder);
    }

    static void Play(int levelId, int stars, const QString& program) {
        EXPECT_TRUE(GameEntry::ChapterInfo().UpdateChapterInfos(levelId / 1000, levelId, stars, program));
    }
    static const LevelInfo& Level(int levelId) {
        return *GameEntry::ChapterInfo().GetLevelStar(levelId / 1000, levelId);
    }
    static int Stars() { return GameEntry::ChapterInfo().GetAllChapterStarNumber(); }
    int StarsInCloud(const std::string& userId, int levelId) {
        const Json levels = m_Cloud.State().json["accounts"][userId + "@school.example"].value("levels", Json());
        const std::string level = std::to_string(levelId);
        return levels.contains(level) ? levels[level]["levelStarNumber"].get<int>() : 0;
    }

    ProcedureSelection m_Procedure;
    UGuiForm* m_Levels = nullptr;
    int m_Answers = 0;  // that the cloud gave
    EventSubscriptions m_Events{GameEntry::Event()};
};

TEST_F(ChapterSyncTest, WhoLogsInAtHomeGoesOnWhereTheLessonEnded) {
    LogInAndMerge("7");
    GameEntry::Http().NetworkReachable = false;
    Play(1001, 3, "at school");
    Play(1002, 1, "in a hurry");
    Reconnect();
    ASSERT_TRUE(Until([&] { return StarsInCloud("7", 1001) == 3 && StarsInCloud("7", 1002) == 1; }));

    TakeDevice("school", "home");
    LogInAndMerge("7");
    EXPECT_EQ(Stars(), 4);
    EXPECT_EQ(Level(1001).BlockJsonData, "at school");
    EXPECT_TRUE(Level(1002).Success);
    GameEntry::Http().NetworkReachable = false;
    Play(1002, 3, "at home");
    LogInAndMerge("7");
    ASSERT_TRUE(Until([&] { return StarsInCloud("7", 1002) == 3; }));

    TakeDevice("home", "school");
    LogInAndMerge("7");
    EXPECT_EQ(Stars(), 6);
    EXPECT_EQ(Level(1002).BlockJsonData, "at home");
    GameEntry::Http().NetworkReachable = false;
    GameEntry::ChapterInfo().InitChapterInfo();
    EXPECT_EQ(Stars(), 6) << "it is on this device now";
}

TEST_F(ChapterSyncTest, OnBadDaysPlayGoesOnAndNothingIsLost) {
    using Answer = SimulatedCloudServer::Answer;
    struct Case {
        Answer answer;
        LogLevel level;
        const char* logged;
    };
    LogInAndMerge("7");
    int stars = 0;
    for (const auto& [answer, level, logged] :
         {Case{{.status = 500}, LogLevel::Warning, "/api/game/passLevels failed"},
          {{.body = "<h1>Please log in to this network</h1>"}, LogLevel::Warning, "/api/game/passLevels failed"},
          {{.body = R"({"status": 1, "data": [{"chapterId)", .cutAfter = 20}, LogLevel::Warning, "failed"},
          {{.body = R"({"status": 1, "data": [{"chapterId": "one"}]})"}, LogLevel::Error, "10028"},
          {{.body = R"({"status": 0, "tips": "busy", "data": "none"})"}, LogLevel::Info, "status: 0, tips: busy"},
          {{.body = R"({"status": 1, "data": null})"}, LogLevel::Info, "服务器的章节信息数据为空"},
          {{.body = R"({"status": 1, "data": [{}, {}, {}, {}, {}]})"}, LogLevel::Info, "服务器的章节信息数据为空"}}) {
        m_Cloud.AnswerAlways(answer);
        const LogCapture log;
        Reconnect();
        ASSERT_TRUE(Until([&, level = level, logged = logged] { return log.Contains(level, logged); })) << logged;
        Play(1001 + stars / 3, stars % 3 + 1, "program");
        EXPECT_EQ(Stars(), ++stars) << logged;
    }
    m_Cloud.AnswerAsUsual();
    m_Cloud.TurnOff();
    const LogCapture log;
    Reconnect();
    ASSERT_TRUE(Until([&] { return log.Contains(LogLevel::Warning, "/api/game/passLevels failed"); }));
    EXPECT_EQ(Stars(), stars);

    m_Cloud.TurnOn();
    Reconnect();
    ASSERT_TRUE(Until([&] { return StarsInCloud("7", 1003) == 1; }));
    EXPECT_EQ(StarsInCloud("7", 1001), 3);
    EXPECT_EQ(Stars(), stars);
}

TEST_F(ChapterSyncTest, AnAnswerBelongsToTheUserThatAsked) {
    LogInAndMerge("7");
    Play(1001, 3, "of the first");
    LogInAndMerge("7");
    ASSERT_TRUE(Until([&] { return StarsInCloud("7", 1001) == 3; }));
    TakeDevice("here", "elsewhere");

    m_Cloud.AnswerSlowly(50);
    LogIn("7");
    const int asked = m_Cloud.TimesAsked("/api/game/passLevels");
    ASSERT_TRUE(Until([&] { return m_Cloud.TimesAsked("/api/game/passLevels") > asked; }));
    LogInAndMerge("8");  // its answer comes after the other
    EXPECT_EQ(Stars(), 0);
    Reconnect();
    EXPECT_EQ(StarsInCloud("8", 1001), 0);
}

// They would change under the user's eyes.
TEST_F(ChapterSyncTest, LevelsOnTheScreenStayAsTheyAreUntilTheyAreClosed) {
    LogInAndMerge("7");
    m_Cloud.State().json["accounts"]["7@school.example"]["levels"]["1001"] = {
        {"levelStarNumber", 2}, {"blockJsonData", "of another device"}, {"success", 1}, {"modifiedTime", 0}};
    m_Cloud.AnswerSlowly(50);
    for (const UIFormId form : {UIFormId::ChapterForm, UIFormId::SelectForm}) {
        m_Answers = 0;
        LogIn("7");
        OpenLevels(form);
        ASSERT_TRUE(Until([&] { return m_Answers == 1; }));
        EXPECT_EQ(Stars(), 0);
        const int asked = m_Cloud.TimesAsked("/api/game/passLevels");
        m_Application.Frames(2);
        EXPECT_EQ(m_Cloud.TimesAsked("/api/game/passLevels"), asked);
        m_Levels->Close();
        m_Application.Frame();
    }
    EXPECT_TRUE(Until([] { return Stars() == 2; }));
}

TEST_F(ChapterSyncTest, StarsReachTheCloudAlsoWhenTheNetworkComesBackDuringPlay) {
    LogInAndMerge("7");
    GameEntry::Http().NetworkReachable = false;
    OpenLevels(UIFormId::ChapterForm);
    Play(1001, 3, "offline");
    Reconnect();
    m_Levels->Close();
    EXPECT_TRUE(Until([this] { return StarsInCloud("7", 1001) == 3; }));
}

TEST_F(ChapterSyncTest, StarsReachTheCloudAlsoWhenItIsBusyAtFirst) {
    LogInAndMerge("7");
    Play(1001, 3, "program");
    m_Cloud.AnswerAlways({.status = 503});
    const LogCapture log;
    GameEntry::Http().AddWebRequest(LevelPassRequest("7", 1, 3, 1001, 3, "program", true));
    ASSERT_TRUE(Until([&] { return log.Contains(LogLevel::Warning, "/api/game/passLevels failed"); }, 0.1));
    m_Cloud.AnswerAsUsual();
    EXPECT_TRUE(Until([this] { return StarsInCloud("7", 1001) == 3; }, 0.1));
}

// They come with a newer application. The levels before them stay open to play.
TEST_F(ChapterSyncTest, LevelsOfWhichOnlyTheCloudHasAMapComeBehindTheOthers) {
    LogInAndMerge("7");
    Play(1001, 3, "program");
    Json chapters = Json::parse(ToJsonText(TestChapters()).toStdString());
    Json future = chapters["ChapterInfoList"][0]["LevelInfoList"][0];
    future["LevelID"] = 1004;
    future["LevelAssetName"] = "Level1004OfTheFuture";
    chapters["ChapterInfoList"][0]["LevelInfoList"].push_back(future);
    m_Assets.Write("Assets/GameMain/Level/ChapterInfo.json", QByteArray::fromStdString(chapters.dump()));
    Reconnect();  // first the cloud learns of the stars
    ASSERT_TRUE(Until([this] { return StarsInCloud("7", 1001) == 3; }));
    Reconnect();
    ASSERT_TRUE(Until([] { return GameEntry::ChapterInfo().GetLevelStarList(1).size() == 4; }));
    EXPECT_EQ(Stars(), 3);
}

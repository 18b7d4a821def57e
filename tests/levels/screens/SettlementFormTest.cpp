#include "base/TestCloud.h"
#include "cloud/HttpComponent.h"
#include "engine/sound/SoundManager.h"
#include "Files.h"
#include "FullDisk.h"
#include "levels/screens/LevelScreenTest.h"
#include "levels/screens/SettlementForm.h"
#include "link/DroneManager.h"

#include <set>

// A run of level 1001 or another has ended.
class SettlementFormTest : public LevelScreenTest {
protected:
    void Settle(int stars, int levelId = 1001, const QString& program = "program") {
        Enter(levelId);
        auto* screen = static_cast<LevelForm*>(UIExtension::GetUIForm(UIFormId::LevelForm));
        Report(MoveCommandsFunctionName::BlockJsonData, {.BlockJsonData = program});
        ASSERT_TRUE(Until([&] { return screen->LevelGame()->Runner().BlockJsonData() == program; }));
        GameEntry::Setting().SetInt("Settlement", stars);
        m_Application.Open<SettlementForm>(UIFormId::SettlementForm, screen);
        LookAt(UIFormId::SettlementForm);
    }
    // Lets the stars come, and counts those that are heard.
    int SoundsOfStars() {
        std::set<int> heard;
        for (int frame = 0; frame < 60; ++frame) {
            m_Application.Frame();
            for (const int star : {1, 2, 3}) {
                const QString sound = Format("Assets/GameMain/Sounds/Star{0}.wav", star);
                if (GameEntry::Sound().IsPlaying(sound)) heard.insert(star);
            }
        }
        return int(heard.size());
    }
    bool IsNextOffered() const { return Find("m_NextButton")->Interactable(); }
    static const LevelInfo& Level(int id) { return *GameEntry::ChapterInfo().GetLevelStar(1, id); }
};

TEST_F(SettlementFormTest, ShowsAsManyStarsAsWereWon) {
    struct Case {
        int settlement;
        bool left, center, right;
        const char* words;
    };
    for (const auto& [settlement, left, center, right, words] : {Case{-1, false, false, false, "20021"},
                                                                 {1, false, true, false, "20020"},
                                                                 {2, true, true, false, "20020"},
                                                                 {5, true, true, true, "20057"}}) {
        Settle(settlement);
        EXPECT_EQ(Shows("m_StarLeftImage"), left) << settlement;
        EXPECT_EQ(Shows("m_StarCenterImage"), center) << settlement;
        EXPECT_EQ(Shows("m_StarRightImage"), right) << settlement;
        EXPECT_EQ(TextOf("m_Description"), Text(words));
        EXPECT_EQ(IsNextOffered(), center);
        EXPECT_EQ(SoundsOfStars(), std::clamp(settlement, 0, 3));
        m_Application.SavePicture(Format("screens/Settlement{0}", settlement));
        EXPECT_EQ(Level(1001).LevelStarNumber, std::clamp(settlement, 0, 3));
        GameEntry::Procedure().Shutdown();
    }
}

class SettlementWaysOut : public SettlementFormTest, public testing::WithParamInterface<const char*> {};

// Whoever is in a hurry has won all the same.
TEST_P(SettlementWaysOut, KeepTheResultEvenBeforeTheStarsHaveComeToRest) {
    Settle(3);
    Click(GetParam());
    m_Application.Frame();
    EXPECT_FALSE(IsOpen(UIFormId::SettlementForm));
    LogIn("7");
    EXPECT_EQ(Level(1001).LevelStarNumber, 3);
    EXPECT_EQ(Level(1001).BlockJsonData, "program");
}
INSTANTIATE_TEST_SUITE_P(Buttons, SettlementWaysOut,
                         testing::Values("m_ReturnButton", "m_ReplayButton", "m_NextButton"));

TEST_F(SettlementFormTest, ARunWithoutStarsLeavesTheProgramThatWon) {
    GameEntry::ChapterInfo().UpdateChapterInfos(1, 1001, 2, "winner");
    Settle(0, 1001, "loser");
    m_Application.Frames(1);
    EXPECT_EQ(Level(1001).BlockJsonData, "winner");
    EXPECT_EQ(Level(1001).LevelStarNumber, 2);
    EXPECT_FALSE(Level(1001).Success);
}

TEST_F(SettlementFormTest, AProgramThatHasYetToWinIsThereTheNextTime) {
    for (const char* program : {"first try", "second try"}) {
        Settle(0, 1001, program);
        m_Application.Frames(1);
        LogIn("7");
        EXPECT_EQ(Level(1001).BlockJsonData, QString(program));
        GameEntry::Procedure().Shutdown();
    }
}

TEST_F(SettlementFormTest, NextLeadsToTheNextLevelAndNeverOutOfTheChapter) {
    Settle(1, 1003);
    Click("m_NextButton");
    m_Application.Frame();
    LookAt(UIFormId::LevelForm);
    EXPECT_EQ(TextOf("m_LevelNameText"), "1-4");
    EXPECT_EQ(GameEntry::Setting().GetInt("CurrentLevelId"), 1004);
    GameEntry::Procedure().Shutdown();
    Settle(3, 1010);
    EXPECT_FALSE(IsNextOffered());
}

TEST_F(SettlementFormTest, AVisitorPlaysOnAndNothingIsKept) {
    LogIn({});
    Settle(3);
    m_Application.Frames(1);
    Click("m_NextButton");
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Setting().GetInt("CurrentLevelId"), 1002);
    EXPECT_EQ(Level(1001).LevelStarNumber, 0);
    EXPECT_FALSE(QFile::exists(GameEntry::ExternalData().UserFolder() + "/ChapterInfo.json"));
}

TEST_F(SettlementFormTest, SaysThatAFullDiskKeepsNothingAndGoesOn) {
    Settle(3);
    {
        const FullDisk full;
        m_Application.Frames(1);
    }
    Answer(true);
    EXPECT_EQ(Level(1001).LevelStarNumber, 3);
    LookAt(UIFormId::SettlementForm);
    Click("m_NextButton");
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Setting().GetInt("CurrentLevelId"), 1002);
}

TEST_F(SettlementFormTest, KeepsTheResultOfWhoQuitsAtOnce) {
    Settle(3);
    const QString path = GameEntry::ExternalData().UserFolder() + "/ChapterInfo.json";
    m_Application.entry.reset();
    const auto progress = FromJsonText<ChapterInfos>(ReadFile(path));
    EXPECT_EQ(progress.ChapterInfoList[0].LevelInfoList[0].LevelStarNumber, 3);
}

TEST_F(SettlementFormTest, QuitsAlsoWithAFullDisk) {
    Settle(3);
    const FullDisk full;
    m_Application.entry.reset();
}

// A user whom the cloud may hear of.
class SettlementUploadTest : protected WithCloud, public SettlementFormTest {
protected:
    SettlementUploadTest() {
        GameEntry::Http().RefreshOfficialUrl();
        GameEntry::Http().NetworkReachable = true;
    }
    QByteArray NextUpload() {
        const size_t known = m_Cloud.Requests().size();
        m_Application.Frames(1);
        EXPECT_TRUE(Until([&] { return m_Cloud.Requests().size() > known; }));
        return m_Cloud.Requests().back().path + '?' + m_Cloud.Requests().back().body;
    }
};

TEST_F(SettlementUploadTest, TellsTheCloudOfEachResultButCallsNoneASuccessThatHasNoStar) {
    const QByteArray path = "/api/game/pass?registrantId=7&chapterId=1&";
    Settle(2, 1002, "{a b}");
    EXPECT_EQ(NextUpload(),
              path + "chapterStarNumber=2&levelId=1002&levelStarNumber=2&blockJsonData=%7Ba%20b%7D&success=1");
    GameEntry::Procedure().Shutdown();
    Settle(0, 1002, "loser");
    EXPECT_EQ(NextUpload(),
              path + "chapterStarNumber=2&levelId=1002&levelStarNumber=0&blockJsonData=%7Ba%20b%7D&success=0");
}

TEST_F(SettlementUploadTest, AsksNothingOfTheCloudForVisitorsOrWithoutANetwork) {
    GameEntry::DroneMgr().SetDeveloperMode(true);
    LogIn({});
    Settle(1);
    m_Application.Frames(1);
    GameEntry::Procedure().Shutdown();
    LogIn("7");
    GameEntry::Http().NetworkReachable = false;
    Settle(2);
    m_Application.Frames(1);
    GameEntry::Procedure().Shutdown();
    GameEntry::Http().NetworkReachable = true;
    Settle(3);
    EXPECT_TRUE(NextUpload().contains("levelStarNumber=3"));
    EXPECT_EQ(m_Cloud.Requests().size(), 1U);
}

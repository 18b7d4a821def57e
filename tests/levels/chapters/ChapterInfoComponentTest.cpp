/*
 * Plays through the visits of users whose stars and programs are kept in files of their own
 * folder. The constructor ships three chapters and logs user 7 in. LogIn also serves as a restart,
 * because it loads the chapters again: what a test sees after it has come from the disk, and what
 * it sees before may be in memory only. Read and Write reach the files behind the component's
 * back.
 */
#include "base/ScreenTest.h"
#include "base/TestAssets.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "Files.h"
#include "FullDisk.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/chapters/TestChapters.h"
#include "link/DroneManager.h"

// A user who comes back to the application again and again.
class ChapterInfoComponentTest : protected WithAssets, public ScreenTest {
protected:
    ChapterInfoComponentTest() {
        Ship(TestChapters());
        LogIn("7");
    }

    void Ship(const ChapterInfos& infos) {
        m_Assets.Write("Assets/GameMain/Level/ChapterInfo.json", ToJsonText(infos).toUtf8());
    }
    void LogIn(const QString& userId) {
        // The order counts: the user is stored, then the details are loaded for this user, and the
        // chapters come last because they are read from that user's folder.
        StoredLogin::SaveUser(GameEntry::Setting(), userId);
        GameEntry::ExternalData().LoadUserDetailInfo();
        m_Store.InitChapterInfo();
    }
    static QString PathOf(const QString& file) { return GameEntry::ExternalData().UserFolder() + '/' + file; }
    // Otherwise a file that has gone would look like an empty one.
    static QByteArray Read(const QString& file) {
        return QFile::exists(PathOf(file)) ? ReadFile(PathOf(file)) : "none";
    }
    static void Write(const QString& file, const QByteArray& text) { WriteFile(PathOf(file), text); }

    ChapterInfoComponent m_Store;
};

TEST_F(ChapterInfoComponentTest, KeepsStarsAndProgramsOfEachUser) {
    EXPECT_TRUE(m_Store.UpdateChapterInfos(1, 1002, 2, "program"));
    LogIn("8");
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 0);
    // User 7 has to come back from the file, as the login of user 8 has replaced what was in
    // memory.
    LogIn("7");
    const LevelInfo* level = m_Store.GetLevelStar(1, 1002);
    ASSERT_TRUE(level);
    EXPECT_EQ(level->LevelStarNumber, 2);
    EXPECT_EQ(level->BlockJsonData, "program");
    EXPECT_TRUE(level->Success);
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 2);
    EXPECT_EQ(m_Store.GetChapterStarNumber(1), 2);
}

TEST_F(ChapterInfoComponentTest, KeepsTheBestStarsButTheLastRunDecidesWhetherTheNextLevelIsOpen) {
    m_Store.UpdateChapterInfos(1, 1001, 3, "best");
    m_Store.UpdateChapterInfos(1, 1001, 0, "worst");
    const LevelInfo* level = m_Store.GetLevelStar(1, 1001);
    EXPECT_EQ(level->LevelStarNumber, 3);
    EXPECT_FALSE(level->Success);
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 3);
    m_Store.UpdateChapterInfos(1, 1001, 1, "again");
    // The pointer from before the update shows the new result, so levels are changed in place and
    // not replaced.
    EXPECT_TRUE(level->Success);
}

TEST_F(ChapterInfoComponentTest, KnowsWhatIsNotThere) {
    EXPECT_FALSE(m_Store.GetLevelStar(1, 1009));
    EXPECT_FALSE(m_Store.GetLevelStar(9, 9001));
    EXPECT_EQ(m_Store.GetChapterState(9), ChapterState::None);
    EXPECT_EQ(m_Store.GetUnlockChapterNeedStarNumber(9), 60);
    // A result for a chapter that does not exist is no failure, but it leaves no stars either.
    EXPECT_TRUE(m_Store.UpdateChapterInfos(9, 9001, 3, "lost"));
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 0);
}

// 80 % of nine stars are seven.
TEST_F(ChapterInfoComponentTest, OpensTheSecondChapterWithMostStarsOfTheFirst) {
    EXPECT_EQ(m_Store.GetChapterState(2), ChapterState::Locked);
    // What is still missing, not the whole price: 7 without stars, 1 after six, 0 after seven.
    EXPECT_EQ(m_Store.GetUnlockChapterNeedStarNumber(2), 7);
    m_Store.UpdateChapterInfos(1, 1001, 3, "");
    m_Store.UpdateChapterInfos(1, 1002, 3, "");
    EXPECT_EQ(m_Store.GetUnlockChapterNeedStarNumber(2), 1);
    m_Store.UpdateChapterInfos(1, 1003, 1, "");
    EXPECT_EQ(m_Store.GetChapterState(2), ChapterState::Locked);  // a result counts from the next one on
    EXPECT_EQ(m_Store.GetUnlockChapterNeedStarNumber(2), 0);
    // The same result brings no new star, but the update now finds the seven from before and opens
    // the chapter.
    m_Store.UpdateChapterInfos(1, 1003, 1, "");
    EXPECT_EQ(m_Store.GetChapterState(2), ChapterState::Unlocking);
    EXPECT_EQ(m_Store.GetUnlockChapterNeedStarNumber(2), 60);
    EXPECT_TRUE(m_Store.OverWriteChapterState(2, ChapterState::Unlocked));
    // The login reads the file again and so shows that the new state was written.
    LogIn("7");
    EXPECT_EQ(m_Store.GetChapterState(2), ChapterState::Unlocked);
    EXPECT_EQ(m_Store.GetChapterState(3), ChapterState::CommingSoon);
    // The first chapter can't be locked, otherwise there would be nothing to play.
    m_Store.OverWriteChapterState(1, ChapterState::Locked);
    EXPECT_EQ(m_Store.GetChapterState(1), ChapterState::Unlocked);
}

TEST_F(ChapterInfoComponentTest, TheFileOfANewUserIsOlderThanAnyProgress) {
    // A fixed date in the past, so that a file without progress can't pass for the newer one when
    // times are compared. The first result gives it the present time.
    EXPECT_EQ(QFileInfo(PathOf("ChapterInfo.json")).lastModified(), QDateTime({2023, 1, 1}, {9, 0}));
    m_Store.UpdateChapterInfos(1, 1001, 1, "");
    EXPECT_GT(QFileInfo(PathOf("ChapterInfo.json")).lastModified(), QDateTime({2024, 1, 1}, {0, 0}));
}

TEST_F(ChapterInfoComponentTest, TakesOverTheFileOfAnEarlierVersion) {
    ChapterInfos infos = TestChapters();
    infos.ChapterInfoList[0].LevelInfoList[0].LevelStarNumber = 3;
    // The login in the constructor has already left a ChapterInfo.json without stars, and the .txt
    // must win over it. It is gone afterwards, or it would replace later progress at the next
    // login.
    Write("ChapterInfo.txt", ToJsonText(infos).toUtf8());
    LogIn("7");
    EXPECT_EQ(m_Store.GetChapterStarNumber(1), 3);
    EXPECT_FALSE(QFile::exists(PathOf("ChapterInfo.txt")));
}

TEST_F(ChapterInfoComponentTest, VisitorsBeginAnewUnlessTheyAreDevelopers) {
    LogIn({});
    m_Store.UpdateChapterInfos(1, 1001, 3, "");
    LogIn({});
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 0);
    GameEntry::DroneMgr().SetDeveloperMode(true);
    LogIn({});
    // The visitor's login above started without stars but left the file alone, so a developer
    // still finds the three in it.
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 3);
}

// Whoever writes over it must not lose the stars that may still be in it.
TEST_F(ChapterInfoComponentTest, SetsDamagedProgressAsideBeforeItWrites) {
    // Nothing at all, a text cut off in the middle, no list, an array instead of an object, and a
    // list of the wrong type. The last three are valid JSON, so parsing alone does not reveal
    // them.
    for (const QByteArray damaged :
         {"", "{\"ChapterInfoList\": [{\"Chapter", "{}", "[1, 2]", "{\"ChapterInfoList\": 3}"}) {
        Write("ChapterInfo.json", damaged);
        LogIn("7");
        // The shipped chapters step in, so there is something to play.
        EXPECT_EQ(m_Store.GetChapterStarList().size(), 3U) << damaged.data();
        EXPECT_EQ(Read("ChapterInfo.json"), damaged) << "nothing is written unasked";
        EXPECT_TRUE(m_Store.UpdateChapterInfos(1, 1001, 3, ""));
        EXPECT_EQ(Read("ChapterInfo.json.broken"), damaged);
        LogIn("7");
        EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 3);
        // Otherwise the next round could find this copy and pass without having set anything
        // aside.
        QFile::remove(PathOf("ChapterInfo.json.broken"));
    }
}

TEST_F(ChapterInfoComponentTest, SaysWhenTheDiskIsFullAndKeepsTheFile) {
    m_Store.UpdateChapterInfos(1, 1001, 1, "first");
    {
        const FullDisk full;
        EXPECT_FALSE(m_Store.UpdateChapterInfos(1, 1002, 3, "second"));
        EXPECT_FALSE(m_Store.OverWriteChapterState(2, ChapterState::Unlocked));
    }
    // One star from before and three that are only in memory, because the write failed.
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 4);  // the next result takes it along
    LogIn("7");
    // The login drops what was in memory, and the file still holds the first result undamaged.
    EXPECT_EQ(m_Store.GetAllChapterStarNumber(), 1);
}

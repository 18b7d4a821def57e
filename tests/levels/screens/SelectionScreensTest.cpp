#include "base/ScreenTest.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/ui/RowList.h"
#include "Files.h"
#include "FullDisk.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/ProcedureSelection.h"
#include "levels/screens/ChapterForm.h"
#include "levels/screens/LevelPath.h"
#include "levels/screens/SelectForm.h"

// The choice of a chapter and of a level, by a user who has come some way.
class SelectionScreensTest : public ScreenTest {
protected:
    SelectionScreensTest() {
        StoredLogin::SaveUser(GameEntry::Setting(), "7");
        GameEntry::ExternalData().LoadUserDetailInfo();
        GameEntry::ChapterInfo().InitChapterInfo();
    }

    // Wins stars in the levels of chapter 1, from the first on.
    static void Win(const std::vector<int>& stars) {
        for (size_t i = 0; i < stars.size(); ++i) {
            GameEntry::ChapterInfo().UpdateChapterInfos(1, 1001 + int(i), stars[i], "program");
        }
    }
    void OpenChapters() { Open(UIFormId::ChapterForm, &m_Procedure); }
    void OpenLevels(int currentLevel = 0) {
        GameEntry::Setting().SetInt("CurrentChapterId", 1);
        GameEntry::Setting().SetInt("CurrentLevelId", currentLevel);
        Open(UIFormId::SelectForm, &m_Procedure);
    }
    const Widget& Chapter(int id) const { return *Find<RowList>("m_ChapterItemParent")->Row(id - 1); }
    const Widget& Level(int number) const { return *Find<RowList>("m_LevelItemParent")->Row(number - 1); }
    void ClickLevel(int number) { Click(*Level(number).Find<Button>("m_LevelButton")); }
    void ClickChapter(int id) { Click(*Chapter(id).Find<Button>("m_ChapterButton")); }

    // What the notice says that is open.
    static QString Notice() {
        const UGuiForm* form = UIExtension::GetUIForm(UIFormId::LevelTipsForm);
        return form ? form->Root()->Find<Label>("m_GameTipsText")->Text() : QString();
    }
    static bool IsOpen(UIFormId form) { return UIExtension::HasUIForm(form); }

    ProcedureSelection m_Procedure;
};

TEST_F(SelectionScreensTest, EachClosedChapterSaysWhatItWaitsFor) {
    Win({3, 2});
    OpenChapters();
    m_Application.SavePicture("screens/Chapters");
    EXPECT_EQ(TextOf("m_TotalStarNumberText"), "5");
    EXPECT_EQ(Chapter(1).Find<Label>("m_ChapterStarNumber")->Text(), "5/30");
    ClickChapter(2);
    m_Application.Frame();
    EXPECT_EQ(Notice(), Text("Levels.StarsMissing", 19));
    ClickChapter(3);
    m_Application.Frame();
    EXPECT_EQ(Notice(), Text("20055"));
    EXPECT_TRUE(IsOpen(UIFormId::ChapterForm));

    ClickChapter(1);
    m_Application.Frame();
    EXPECT_FALSE(IsOpen(UIFormId::ChapterForm));
    EXPECT_TRUE(IsOpen(UIFormId::SelectForm));
    EXPECT_EQ(GameEntry::Setting().GetInt("CurrentChapterId"), 1);
}

TEST_F(SelectionScreensTest, ATapOpensAChapterThatHasItsStars) {
    Win({3, 3, 3, 3, 3, 3, 3, 3});
    OpenChapters();
    EXPECT_EQ(Chapter(2).Find<Label>("m_LockedText")->Text(), Text("Levels.OpenChapter"));
    EXPECT_TRUE(Chapter(2).property("unlocking").toBool());
    m_Application.Frames(0.5);
    m_Application.SavePicture("screens/ChapterToOpen");
    ClickChapter(2);
    m_Application.Frame();
    EXPECT_EQ(Notice(), Text("Levels.ChapterOpened"));
    EXPECT_EQ(GameEntry::ChapterInfo().GetChapterState(2), ChapterState::Unlocked);
    EXPECT_TRUE(Chapter(2).property("open").toBool());
    m_Application.SavePicture("screens/ChapterOpened");
}

TEST_F(SelectionScreensTest, AFullDiskIsNoSecret) {
    Win({3, 3, 3, 3, 3, 3, 3, 3});
    OpenChapters();
    const FullDisk full;
    ClickChapter(2);
    EXPECT_EQ(Tip(), Text("10039"));
}

TEST_F(SelectionScreensTest, SaysOnceThatTheProgressIsDamaged) {
    WriteFile(GameEntry::ExternalData().UserFolder() + "/ChapterInfo.json", "{");
    GameEntry::ChapterInfo().InitChapterInfo();
    OpenChapters();
    Answer(true);
    UIExtension::GetUIForm(UIFormId::ChapterForm)->Close();
    OpenChapters();
    EXPECT_FALSE(IsAsked());
    EXPECT_TRUE(Chapter(1).property("open").toBool());
}

TEST_F(SelectionScreensTest, ThePathLeadsAsFarAsTheLevelsAreWon) {
    Win({3, 2, 1, 0});
    OpenLevels();
    m_Application.SavePicture("screens/Levels");
    EXPECT_EQ(TextOf("m_ChapterStarNumberText"), "6/30");
    for (int number = 1; number <= 10; ++number) {
        EXPECT_EQ(Level(number).property("open").toBool(), number <= 4) << number;
        EXPECT_EQ(Level(number).property("invites").toBool(), number == 4) << number;
    }
    ClickLevel(5);
    m_Application.Frame();
    EXPECT_EQ(Notice(), Text("Levels.Locked"));
    EXPECT_FALSE(IsOpen(UIFormId::LoadingForm));

    ClickLevel(4);
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Setting().GetInt("CurrentLevelId"), 1004);
    EXPECT_TRUE(IsOpen(UIFormId::LoadingForm));
    EXPECT_FALSE(IsOpen(UIFormId::SelectForm));
}

TEST_F(SelectionScreensTest, ComesBackToTheLevelThatWasPlayed) {
    const auto isSeen = [this](int number) {
        const Widget& level = Level(number);
        return QRectF(QPointF(), m_Application.window.size()).contains(level.mapRectToScene(level.boundingRect()));
    };
    OpenLevels();
    EXPECT_TRUE(isSeen(1));
    EXPECT_FALSE(isSeen(9));
    UIExtension::GetUIForm(UIFormId::SelectForm)->Close();
    OpenLevels(1009);
    EXPECT_TRUE(isSeen(9));
    UIExtension::GetUIForm(UIFormId::SelectForm)->Close();
    OpenLevels(2009);  // of another chapter
    EXPECT_TRUE(isSeen(1));
}

TEST(LevelPath, JoinsLevelsAtTheSidesThatFaceEachOther) {
    using namespace LevelPath;
    struct Case {
        const char* where;
        QPointF to;
        TriangleBorder exit, entry;
    };
    for (const auto& [where, to, exit, entry] : {Case{"right", {400, 0}, RightBorder, LeftBorder},
                                                 {"up right, near", {200, 300}, RightBorder, DownBorder},
                                                 {"down right", {400, -300}, RightBorder, LeftBorder},
                                                 {"down right, near", {200, -300}, DownBorder, LeftBorder},
                                                 {"up left", {-400, 300}, LeftBorder, DownBorder},
                                                 {"down left", {-400, -300}, DownBorder, RightBorder}}) {
        const Way way = Between({0, 0}, to);
        EXPECT_EQ(way.exit, exit) << where;
        EXPECT_EQ(way.entry, entry) << where;
        EXPECT_TRUE(way.lines[0].intersects(way.lines[1])) << where;
    }
}

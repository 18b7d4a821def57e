#include "base/ScreenTest.h"
#include "base/tables/DRTipsInfo.h"
#include "base/TestAssets.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/RowList.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/tips/LevelTipsForm.h"

class LevelTipsFormTest : public ScreenTest {
protected:
    // Rows without their first, empty cell.
    static void FillTable(const QStringList& rows) {
        QString error, table;
        for (const QString& row : rows) table += '\t' + row + '\n';
        ASSERT_TRUE(GameEntry::DataTable().Load("GameMain.DRTipsInfo", {}, table, error)) << error.toStdString();
    }
    LevelTipsForm* Show(const LevelTipsParams& params) {
        auto* form = Open<LevelTipsForm>(UIFormId::LevelTipsForm, params);
        return form;
    }
    static bool IsOpen() { return UIExtension::HasUIForm(UIFormId::LevelTipsForm); }
    qreal Page() const { return -Find("m_LevelTipsItemParent")->AnchoredPosition().x() / 600; }

    LogCapture m_Log;
};

TEST_F(LevelTipsFormTest, FindsTheRowsOfALevel) {
    FillTable({"1\t4\t1001-1005\t3\tA\t20053", "2\t4\t1001&1003\t3\tB\t20053", "3\t4\t2001-3009\t3\tC\t20053",
               "4\t4\t11009\t3\tD\t20053", "5\t4\t0\t3\tE\t20053"});
    struct Case {
        int level;
        QStringList pictures;
    };
    for (const auto& [level, pictures] : {Case{1001, {"B", "A"}},
                                          {1002, {"A"}},
                                          {1003, {"B", "A"}},
                                          {1005, {"A"}},
                                          {1006, {}},
                                          {2001, {"C"}},
                                          {2002, {}},
                                          {3009, {"C"}},
                                          {1009, {"D"}}}) {
        EXPECT_EQ(TipsInfo::GetTipsInfoByLevelId(level).PictureNames, pictures) << level;
    }
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "TipsInfo表格内不存在编号为0的数据!"));
}

TEST_F(LevelTipsFormTest, TurnsThePagesOfHelpAndEndsWithItsButton) {
    FillTable({"1\t4\t1001\t3\tA&B&C\t20053", "2\t4\t1002\t3\tA\t20053"});
    QString understood;
    Show({.Id = 1001, .CustomUserData = "7", .OnClickUnderstood = [&](const QString& data) { understood = data; }});
    EXPECT_EQ(Find<RowList>("m_LevelTipsItemParent")->Count(), 3);
    EXPECT_FALSE(Find("m_LeftPageButton")->Interactable());
    Click("m_RightPageButton");
    Click("m_RightPageButton");
    m_Application.Frames(0.4);
    EXPECT_EQ(Page(), 2);
    EXPECT_FALSE(Find("m_RightPageButton")->Interactable());
    EXPECT_FALSE(Shows("m_ConfirmButton"));
    Click("m_UnderstoodButton");
    EXPECT_EQ(understood, "7");
    EXPECT_FALSE(IsOpen());

    Show({.Id = 1002});
    EXPECT_EQ(Page(), 0);
    EXPECT_EQ(Find<RowList>("m_PointsParent")->Count(), 1);
    EXPECT_FALSE(Find("m_LeftPageButton")->Interactable() || Find("m_RightPageButton")->Interactable());
}

TEST_F(LevelTipsFormTest, AsksAndTellsWhoAsked) {
    for (const bool confirm : {true, false}) {
        bool confirmed = false, cancelled = false;
        Show({.Id = 100001,
              .OnClickConfirm = [&](const QString&) { confirmed = true; },
              .OnClickCancel = [&](const QString&) { cancelled = true; }});
        EXPECT_EQ(TextOf("m_WordText"), Text("Levels.ClearQuestion"));
        Click(confirm ? "m_ConfirmButton" : "m_CancelButton");
        EXPECT_EQ(confirmed, confirm);
        EXPECT_EQ(cancelled, !confirm);
        EXPECT_FALSE(IsOpen());
    }
}

TEST_F(LevelTipsFormTest, ANoticeGoesByItselfAndMayBringTheNext) {
    const auto next = [](const QString& data) { LevelTipsForm::Show({.Id = 100006, .CustomUserData = data}); };
    Show({.Id = 100010, .CustomUserData = "2", .OnBlackBgComplete = next});
    EXPECT_EQ(TextOf("m_GameTipsText"), Text("Levels.Speed", 2));
    m_Application.Frames(3.2);
    EXPECT_EQ(TextOf("m_GameTipsText"), Text("Levels.Speed", 2));
    m_Application.Frames(0.4);
    ASSERT_TRUE(IsOpen());
    EXPECT_EQ(TextOf("m_GameTipsText"), Text("Levels.StarsMissing", 2));
    m_Application.Frames(4);
    EXPECT_FALSE(IsOpen());
}

TEST_F(LevelTipsFormTest, AMissingRowShowsNothing) {
    Show({.Id = 100999});
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "TipsInfo表格内不存在编号为100999的数据!"));
    EXPECT_FALSE(Shows("m_SecondaryPanel") || Shows("m_BlackBackgroundPanel"));
}

class HelpInEachLanguage : public LevelTipsFormTest, public testing::WithParamInterface<Language> {
protected:
    bool IsWhole(const Label& label) {
        m_Application.window.grabWindow();  // lays out the text
        const QQuickItem* text = label.childItems().value(0);
        constexpr qreal Tolerance = 1.5;
        return !label.Text().isEmpty() && text->property("contentHeight").toReal() <= label.height() + Tolerance;
    }
};

TEST_P(HelpInEachLanguage, ShowsAPictureAndItsWordsForEveryLevel) {
    Dictionary::SwitchTo(GetParam());
    GameEntry::ChapterInfo().InitChapterInfo();
    for (const ChapterInfo& chapter : GameEntry::ChapterInfo().GetChapterStarList()) {
        for (const LevelInfo& level : chapter.LevelInfoList) {
            Show({.Id = level.LevelID});
            EXPECT_TRUE(Shows("m_UnderstoodButton"));
            const std::vector<Widget*>& pages = Find<RowList>("m_LevelTipsItemParent")->Rows();
            EXPECT_FALSE(pages.empty()) << level.LevelID;
            for (const Widget* page : pages) {
                EXPECT_TRUE(page->Find<RawImage>("m_TipBackground")->HasImage()) << level.LevelID;
                EXPECT_TRUE(IsWhole(*page->Find<Label>("m_TipText"))) << level.LevelID;
            }
            m_Application.SavePicture(Format("help/{0}-{1}", level.LevelID, LanguageName(GetParam())));
            Click("m_UnderstoodButton");
        }
    }
}
INSTANTIATE_TEST_SUITE_P(Languages, HelpInEachLanguage,
                         testing::Values(Language::English, Language::ChineseSimplified, Language::ChineseTraditional,
                                         Language::Russian, Language::Japanese, Language::Korean),
                         [](const auto& info) { return LanguageName(info.param).toStdString(); });

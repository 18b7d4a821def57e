#include "base/QuitGuard.h"
#include "base/TestAssets.h"
#include "base/tips/ShowMessageMgr.h"
#include "levels/chapters/TestChapters.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/screens/LevelScreenTest.h"
#include "levels/world/LevelGameUtility.h"

class LevelFormTest : public LevelScreenTest {
protected:
    // What the tip says that is open; empty without one.
    static QString Tips(const char* label = "m_GameTipsText") {
        const UGuiForm* form = UIExtension::GetUIForm(UIFormId::LevelTipsForm);
        return form ? form->Root()->Find<Label>(label)->Text() : QString();
    }
    void AnswerTips(const char* button) {
        m_Application.Frame();
        Click(*UIExtension::GetUIForm(UIFormId::LevelTipsForm)->Root()->Find<Button>(button));
    }
    void Collect(int diamonds, int backpacks = 0) {
        UpdateCollectItemsEventArgs collected;
        collected.DiamondNumber = diamonds;
        collected.BackpackNumber = backpacks;
        Fire<UpdateCollectItemsEventArgs>(collected);
    }
    const LevelForm& Screen() const { return *static_cast<LevelForm*>(UIExtension::GetUIForm(UIFormId::LevelForm)); }
    // The last request that the page got.
    bool IsAskedFor(int request) {
        return Until([&] { return m_Requests.contains(request); });
    }

    std::set<int> m_Requests;
    const QMetaObject::Connection m_Listening =
        QObject::connect(&m_Page, &QWebSocket::textMessageReceived, [this](const QString& text) {
            m_Requests.insert(FromJson<LevelHtmlInfos>(*ParseJson(text.toUtf8())).FuncType);
        });
};

TEST_F(LevelFormTest, ShowsWhatTheLevelAsksFor) {
    Enter(1002);
    EXPECT_EQ(TextOf("m_LevelNameText"), "1-2");
    EXPECT_TRUE(Shows("m_DiamondNumberText"));
    EXPECT_FALSE(Shows("m_BackpackNumberText"));
    const int diamonds = CurrentLevel().DiamondNumber;
    EXPECT_EQ(TextOf("m_DiamondNumberText"), Format("0/{0}", diamonds));
    Collect(diamonds);
    EXPECT_EQ(TextOf("m_DiamondNumberText"), Format("{0}/{0}", diamonds));
    m_Application.SavePicture("screens/Level");
    Collect(-1000);
    EXPECT_EQ(TextOf("m_DiamondNumberText"), Format("0/{0}", diamonds));
    Collect(1000);
    EXPECT_EQ(TextOf("m_DiamondNumberText"), Format("100/{0}", diamonds));
}

TEST_F(LevelFormTest, GivesAStarForFewBlocksAndOneForAllThings) {
    Enter(1002);
    const LevelInfo& level = CurrentLevel();
    ReportBlocks(level.MinBlocks + 1);
    EXPECT_EQ(Screen().GetSettlementStarsNumber(), 0);
    EXPECT_TRUE(m_Screen->property("hasTooManyBlocks").toBool());
    Collect(level.DiamondNumber, level.BackpackNumber);
    EXPECT_EQ(Screen().GetSettlementStarsNumber(), 1);
    ReportBlocks(level.MinBlocks);
    EXPECT_EQ(Screen().GetSettlementStarsNumber(), 2);
    EXPECT_FALSE(m_Screen->property("hasTooManyBlocks").toBool());
    Click("m_ReplayButton");
    EXPECT_EQ(Screen().GetSettlementStarsNumber(), 1);
}

TEST_F(LevelFormTest, CountsNothingOfTheRunBeforeAReplay) {
    Enter(1002);
    const QPoint replay = Centre(*Find("m_ReplayButton"));
    Press(replay);
    auto diamond = std::make_unique<UpdateCollectItemsEventArgs>();
    diamond->DiamondNumber = 1;
    GameEntry::Event().Fire(this, std::move(diamond));
    Release(replay);
    EXPECT_EQ(TextOf("m_DiamondNumberText"), Format("0/{0}", CurrentLevel().DiamondNumber));
}

TEST_F(LevelFormTest, RunsAProgramThatHasBlocks) {
    Enter(1001);
    Click("m_RunningButton");
    m_Application.Frame();
    EXPECT_EQ(Tips(), Text("Levels.NoBlocks"));
    ReportBlocks(3);
    Click("m_RunningButton");
    EXPECT_TRUE(IsAskedFor(1001));
    EXPECT_FALSE(Find("m_RunningButton")->Interactable());
    EXPECT_FALSE(Find("m_ClearButton")->Interactable());
    Fire<AllCommandClearEventArgs>(ProgramDroneStatus::Standby);
    m_Application.Frame();
    EXPECT_TRUE(Find("m_RunningButton")->Interactable());
}

TEST_F(LevelFormTest, AsksBeforeItClearsTheProgram) {
    Enter(1001);
    ReportBlocks(3);
    Click("m_ClearButton");
    AnswerTips("m_CancelButton");
    m_Application.Frames(0.5);
    EXPECT_FALSE(m_Requests.contains(1003));
    Click("m_ClearButton");
    AnswerTips("m_ConfirmButton");
    EXPECT_TRUE(IsAskedFor(1003));
    EXPECT_TRUE(Until([] { return Tips() == Text("Levels.Cleared"); }, 0.1));
}

TEST_F(LevelFormTest, SpeedsUpInThreeSteps) {
    Enter(1001);
    for (const auto& [step, speed] : {std::pair{2, 1.5f}, {3, 2.f}, {1, 1.f}}) {
        Click("m_SpeedButton");
        m_Application.Frame();
        EXPECT_EQ(Tips(), Text("Levels.Speed", step));
        EXPECT_EQ(LevelGameUtility::LevelGameSpeed, speed);
    }
}

// On phones the page lies over everything else in its place.
TEST_F(LevelFormTest, ShowsTipsBesideThePage) {
    Dictionary::SwitchTo(Language::Russian);  // the longest texts
    Enter(1001);
    for (const TipsLevel level : {TipsLevel::Black, TipsLevel::Red})
        GameEntry::ShowMessageMgr().ShowTip(
            Text("90019"), [] { return false; }, level);
    m_Application.Frames(0.2);
    m_Application.SavePicture("screens/LevelWithTips");
    const auto place = [](const QQuickItem& item) { return item.mapRectToScene(item.boundingRect()); };
    const QRectF scene = place(*Find<QQuickItem>("m_VerticalLayoutGroup")->parentItem());
    const auto tips = UIExtension::GetUIForm(UIFormId::TipsForm)->Root()->findChildren<Label*>("m_TipText");
    EXPECT_EQ(tips.size(), 2);
    for (const Label* tip : tips) EXPECT_TRUE(scene.contains(place(*tip->parentItem())));
}

TEST_F(LevelFormTest, LeavesALevelThatIsNotWonOnlyWhenAsked) {
    Enter(1001);
    Click("m_ReturnButton");
    AnswerTips("m_CancelButton");
    EXPECT_FALSE(IsLeaving());
    Click("m_ReturnButton");
    AnswerTips("m_ConfirmButton");
    EXPECT_TRUE(IsLeaving());
    EXPECT_TRUE(GameEntry::Setting().GetBool("DirectlyOpenSelectForm"));
}

TEST_F(LevelFormTest, LeavesAWonLevelAtOnce) {
    GameEntry::ChapterInfo().UpdateChapterInfos(1, 1001, 1, "");
    Enter(1001);
    Click("m_ReturnButton");
    EXPECT_TRUE(IsLeaving());
}

TEST_F(LevelFormTest, KeepsItsBlocksWhenTheLoginEnds) {
    Enter(1001);
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    UIExtension::GetUIForm(UIFormId::LevelForm)->Close();
    EXPECT_TRUE(Until([] { return !GameEntry::QuitGuard().DelaysLogout(); }));
}

class FirstLevelOfChapterTwo : protected WithAssets, public LevelFormTest {
protected:
    FirstLevelOfChapterTwo() {
        ChapterInfos infos = TestChapters();
        infos.ChapterInfoList[1].LevelInfoList[0].LevelAssetName = "Level1001";  // any map will do
        m_Assets.Write("Assets/GameMain/Level/ChapterInfo.json", ToJsonText(infos).toUtf8());
        LogIn("8");
    }
};

TEST_F(FirstLevelOfChapterTwo, TellsOfTheHelpOnceThePageIsThere) {
    OpenLevel(2001);
    EXPECT_FALSE(IsAsked()) << "the loading screen would cover it";
    Report(MoveCommandsFunctionName::ScratchLoadComplete);
    EXPECT_TRUE(Until([] { return IsAsked(); }));
    Answer(true);
    EXPECT_FALSE(IsAsked());
}

TEST_F(FirstLevelOfChapterTwo, TellsNothingToWhoKnowsIt) {
    GameEntry::ChapterInfo().UpdateChapterInfos(2, 2001, 3, "");
    Enter(2001);
    m_Application.Frames(0.2);
    EXPECT_FALSE(IsAsked());
}

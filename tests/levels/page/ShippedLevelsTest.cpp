#include "base/entity/EntityManager.h"
#include "base/ScreenTest.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/AssetFiles.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/SceneManager.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/game/LevelProgramming.h"
#include "levels/ProcedureLevel.h"
#include "levels/screens/LevelForm.h"
#include "levels/world/Block.h"
#include "levels/world/LevelGameUtility.h"
#include "programming/page/WebForm.h"
#include "WaitFor.h"

// The levels as they are shipped, in their real page. The player has saved the solution of each before.
class ShippedLevelsTest : public ScreenTest {
protected:
    static QString Solution(const LevelInfo& level) {
        QString asset = AssetUtility::GetLevelMapTemplateAsset(level.LevelAssetName);
        return QString::fromUtf8(AssetFiles::Read(asset.replace(".json", ".solution.json")).value_or(""));
    }

    void LogInWithSolutions(int chapterId) {
        StoredLogin::SaveUser(GameEntry::Setting(), "7");
        GameEntry::ExternalData().LoadUserDetailInfo();
        GameEntry::ChapterInfo().InitChapterInfo();
        for (const LevelInfo& level : Levels(chapterId))
            GameEntry::ChapterInfo().UpdateChapterInfos(chapterId, level.LevelID, 1, Solution(level));
    }
    static std::vector<LevelInfo> Levels(int chapterId) { return GameEntry::ChapterInfo().GetLevelStarList(chapterId); }

    void Enter(int levelId) {
        GameEntry::Setting().SetInt("CurrentChapterId", levelId / 1000);
        GameEntry::Setting().SetInt("CurrentLevelId", levelId);
        GameEntry::Procedure().SetData("GameMode", GameMode::LevelProgramming);
        GameEntry::Procedure().Start<ProcedureLevel>();
        ASSERT_TRUE(Soon([] { return IsOpen(UIFormId::LevelForm); }));
        LookAt(UIFormId::LevelForm);
    }

    // The clock stands still while the page has the turn, however long the browser takes for it.
    bool Soon(const std::function<bool()>& isSo) {
        return WaitFor([&] {
            while (!isSo()) {
                const bool isFlying = IsDroneBusy();
                m_Application.Frame(isFlying ? 1 / 30.0 : 0);
                if (!isFlying) return false;
            }
            return true;
        });
    }
    static bool IsDroneBusy() {
        int tweens = 0;
        const auto count = [&](const void* target) {
            GameEntry::Base().Tweens().ForEach(target, [&](TweenState&) { ++tweens; });
        };
        for (const Entity* drone : GameEntry::Entity().GetEntities("Drone")) count(&drone->GetNode());
        for (const Block* tile : GameEntry::Scene().GetWorld().Root().GetAllInChildren<Block>()) count(tile);
        const auto* screen = static_cast<LevelForm*>(UIExtension::GetUIForm(UIFormId::LevelForm));
        if (screen && screen->LevelGame()) count(&screen->LevelGame()->Runner());
        return tweens > 0;
    }
    void WinChapter(int chapterId);
    static bool IsOpen(UIFormId form) { return UIExtension::HasUIForm(form); }
};

void ShippedLevelsTest::WinChapter(int chapterId) {
    LogInWithSolutions(chapterId);
    const std::vector<LevelInfo> levels = Levels(chapterId);
    Enter(levels.front().LevelID);
    for (const LevelInfo& level : levels) {
        SCOPED_TRACE(level.LevelID);
        const QString blocks = Text("20013", level.MinBlocks, level.MinBlocks);
        ASSERT_TRUE(Soon([&] { return TextOf("m_BlocksNumberText") == blocks; }))
            << TextOf("m_BlocksNumberText").toStdString();
        m_Application.Frames(0.5);
        m_Application.SavePicture(QString("levels/%1").arg(level.LevelID));
        for (const int speed : {1, 2}) {
            ASSERT_EQ(LevelGameUtility::LevelGameSpeed, speed);
            Click("m_RunningButton");
            ASSERT_TRUE(Soon([] { return IsOpen(UIFormId::SettlementForm); })) << speed;
            EXPECT_EQ(GameEntry::Setting().GetInt("Settlement"), 3) << speed;
            m_Application.Frames(1.5);
            LookAt(UIFormId::SettlementForm);
            const bool goesOn = speed == 2;
            if (goesOn && level.LevelID == levels.back().LevelID) return;
            Click(goesOn ? "m_NextButton" : "m_ReplayButton");
            ASSERT_TRUE(Soon([] { return !IsOpen(UIFormId::SettlementForm); }));
            LookAt(UIFormId::LevelForm);
            do Click("m_SpeedButton");
            while (LevelGameUtility::LevelGameSpeed != (goesOn ? 1 : 2));
        }
    }
}

TEST_F(ShippedLevelsTest, AreWonByTheirSolutions) { WinChapter(1); }
TEST_F(ShippedLevelsTest, OfTheSecondChapterAreWonAsWell) { WinChapter(2); }

#include "base/loading/LoadingProgressEventArgs.h"
#include "base/StatesTest.h"
#include "engine/data/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/sound/SoundManager.h"
#include "levels/ProcedureSelection.h"
#include "piloting/flight/ProcedureDriving.h"
#include "play/ProcedureChangeScene.h"
#include "play/ProcedureMenu.h"
#include "shell/states/ProcedureLogin.h"

class SceneChange : public StatesTest {
protected:
    bool IsLoadingFormOpen() const { return UIExtension::HasUIForm(UIFormId::LoadingForm); }
    int SceneCount() const { return int(GameEntry::Scene().GetWorld().Root().Children().size()); }
};

TEST_F(SceneChange, HidesBehindTheLoadingFormForASecond) {
    Leave(SceneId::Selection);
    m_Application.Frame();
    EXPECT_TRUE(IsLoadingFormOpen());
    EXPECT_EQ(SceneCount(), 0);  // loading starts once the form can be seen
    m_Application.Frames(0.1);
    EXPECT_EQ(SceneCount(), 1);
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(true));  // meant for another screen
    m_Application.Frames(0.85);
    EXPECT_TRUE(IsLoadingFormOpen());
    EXPECT_TRUE(IsIn<ProcedureChangeScene>());
    m_Application.Frames(0.15);
    EXPECT_FALSE(IsLoadingFormOpen());
    EXPECT_TRUE(IsIn<ProcedureSelection>());
}

TEST_F(SceneChange, IsImmediateWhereTheTableShowsNoLoading) {
    Leave(SceneId::Selection);
    m_Application.Frames(1.2);
    GameEntry::Base().SetGameSpeed(2);
    Leave(SceneId::Driving);
    m_Application.Frames(0.05);
    EXPECT_TRUE(IsIn<ProcedureDriving>());
    EXPECT_EQ(SceneCount(), 1);  // the old one is gone
    EXPECT_EQ(GameEntry::Base().GameSpeed(), 1);
}

TEST_F(SceneChange, OpensNoLoadingFormAfterTheLogin) {
    Leave(SceneId::Login);
    m_Application.Frames(0.05);
    Procedure().GetState<ProcedureLogin>()->GotoMenu();
    m_Application.Frames(0.9);
    EXPECT_FALSE(IsLoadingFormOpen());
    EXPECT_TRUE(IsIn<ProcedureChangeScene>());
    m_Application.Frames(0.2);
    EXPECT_TRUE(IsIn<ProcedureMenu>());
    Leave(SceneId::Menu);  // but the next time
    m_Application.Frame();
    EXPECT_TRUE(IsLoadingFormOpen());
}

TEST_F(SceneChange, TakesOverALoadingFormThatIsOpenAlready) {
    UIExtension::OpenUIForm(UIFormId::LoadingForm);
    m_Application.Frame();
    Leave(SceneId::Selection);
    m_Application.Frames(1.2);
    EXPECT_TRUE(IsIn<ProcedureSelection>());
    EXPECT_FALSE(IsLoadingFormOpen());
}

TEST_F(SceneChange, LeavesTheLoadingFormToAScreenThatWaitsForMore) {
    UIExtension::OpenUIForm(UIFormId::LoadingForm);
    Leave(SceneId::Driving);
    m_Application.Frames(1.2);
    EXPECT_TRUE(IsLoadingFormOpen());
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(false));
    m_Application.Frame();
    EXPECT_FALSE(IsLoadingFormOpen());
}

TEST_F(SceneChange, LeadsBackToTheMenuWhenASceneDoesNotLoad) {
    m_Assets.Write("Assets/GameMain/Scenes/Selection.json", "{ faulty");
    const LogCapture log;
    Leave(SceneId::Selection);
    m_Application.Frames(0.2);
    EXPECT_TRUE(log.Contains(LogLevel::Error, "Selection.json"));
    EXPECT_FALSE(IsLoadingFormOpen());
    Answer(true);
    m_Application.Frames(1.2);
    EXPECT_TRUE(IsIn<ProcedureMenu>());
    EXPECT_FALSE(IsAsked());
}

TEST_F(SceneChange, StaysWithoutARowInTheTable) {
    const LogCapture log;
    Leave(SceneId(8));
    m_Application.Frames(2);
    EXPECT_TRUE(IsIn<ProcedureChangeScene>());
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Can not load scene '8' from data table."));
}

TEST_F(SceneChange, PlaysTheMusicOfTheNextScene) {
    QString error;
    GameEntry::DataTable().Load("GameMain.DRMusic", {}, "\t3\t\tSong", error);
    GameEntry::DataTable().Load("GameMain.DRScene", {}, "\t2\t\tDriving\t3\tFalse\n\t0\t\tLogin\t0\tFalse", error);
    ASSERT_EQ(error, "");
    const QString song = "Assets/GameMain/Music/Song.mp3";
    m_Assets.Write(song, "la la la");
    Leave(SceneId::Driving);
    m_Application.Frames(0.1);
    EXPECT_TRUE(GameEntry::Sound().IsPlaying(song));
    Leave(SceneId::Login);
    m_Application.Frames(0.1);
    EXPECT_FALSE(GameEntry::Sound().IsPlaying(song));
}

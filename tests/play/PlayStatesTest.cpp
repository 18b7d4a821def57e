#include "base/entity/PlayModes.h"
#include "base/StatesTest.h"
#include "engine/data/Settings.h"
#include "levels/ProcedureLevel.h"
#include "levels/ProcedureSelection.h"
#include "levels/tips/LevelTipsParams.h"
#include "piloting/flight/ProcedureDriving.h"
#include "play/Place.h"
#include "play/ProcedureChangeScene.h"
#include "play/ProcedureMain.h"

class NotingGame : public GameBase {
public:
    NotingGame() { Notes += "made"; }
    ::GameMode GameMode() const override { return ::GameMode::SingleProgramming; }
    void Initialize() override {
        GameBase::Initialize();
        Notes += "initialize";
    }
    void Update(float, float) override {
        if (Notes.last() != "update") Notes += "update";
    }
    void Shutdown() override {
        GameBase::Shutdown();
        Notes += "shutdown";
    }
    static inline QStringList Notes;
};

class PlayStates : public StatesTest {
protected:
    PlayStates() {
        NotingGame::Notes.clear();
        for (const GameMode mode : {GameMode::LevelProgramming, GameMode::SingleProgramming}) {
            GameEntry::PlayModes().Register<NotingGame>(mode);
        }
    }
    template <class State>
    State& Enter(GameMode gameMode) {
        Procedure().SetData("GameMode", gameMode);
        Procedure().Start<State>();
        return *Procedure().GetState<State>();
    }
    int NextScene() const { return Procedure().GetData<int>("NextSceneId", -1); }
};

TEST_F(PlayStates, RunOnePlayModeForAllVisits) {
    auto& state = Enter<ProcedureMain>(GameMode::SingleProgramming);
    m_Application.Frames(0.1);
    state.CurrentGame()->GameOver = true;
    NotingGame::Notes += "over";
    m_Application.Frames(0.1);
    state.GotoMenu();
    EXPECT_TRUE(IsIn<ProcedureMain>());
    m_Application.Frame();
    EXPECT_TRUE(IsIn<ProcedureChangeScene>());
    EXPECT_EQ(NextScene(), 1);
    EXPECT_FALSE(state.CurrentGame());
    Enter<ProcedureMain>(GameMode::SingleProgramming);
    m_Application.Frame();
    EXPECT_EQ(NotingGame::Notes,
              (QStringList{"made", "initialize", "update", "over", "shutdown", "initialize", "update"}));
}

TEST_F(PlayStates, LeadBackToWhereTheUserCameFrom) {
    Enter<ProcedureLevel>(GameMode::LevelProgramming).GotoSelection();
    m_Application.Frame();
    EXPECT_EQ(NextScene(), 3);
    Enter<ProcedureDriving>(GameMode::Aerial).GotoMenu(true);
    m_Application.Frame();
    EXPECT_EQ(NextScene(), 1);
    EXPECT_EQ(GameEntry::Setting().Get(Place::MenuForm), UIFormId::BattleModeForm);
}

TEST_F(PlayStates, GiveTheFormationScreensAFreshStart) {
    GameEntry::Setting().SetInt("LocationMode", int(LocationMode::UWB));
    auto& state = Enter<ProcedureMain>(GameMode::SingleProgramming);
    EXPECT_EQ(state.LocationMode, LocationMode::UWB);
    EXPECT_EQ(state.StoreMode, StoreMode::Universal);
    EXPECT_EQ(state.Yaw, ProcedureMain::YawNotSet);
    EXPECT_FALSE(state.IsAllPlaceNormal());  // nobody knows yet which way the swarm looks
    state.Yaw = 90;
    EXPECT_TRUE(state.IsAllPlaceNormal());  // no drone is linked
    state.DanceStepInfo.fileId = "7";
    state.DanceStepFolderPath = "shows/7";
    state.StoreMode = StoreMode::Program;
    Leave(SceneId::Menu);
    EXPECT_EQ(state.DanceStepInfo.fileId, "");
    EXPECT_EQ(state.DanceStepFolderPath, "");
    EXPECT_EQ(state.StoreMode, StoreMode::Universal);
    EXPECT_EQ(state.Yaw, 0);
}

// The choice of a level.

TEST_F(PlayStates, OpenTheLevelsDirectlyOnce) {
    StandInForm::Install("LevelTipsForm", UIFormId::LevelTipsForm, {UIFormId::ChapterForm, UIFormId::SelectForm});
    const auto isOpen = [this](UIFormId form) {
        m_Application.Frame();
        return UIExtension::HasUIForm(form);
    };
    GameEntry::Setting().SetBool("DirectlyOpenSelectForm", true);
    Procedure().Start<ProcedureSelection>();
    EXPECT_TRUE(isOpen(UIFormId::SelectForm));
    EXPECT_FALSE(isOpen(UIFormId::ChapterForm));
    Procedure().GetState<ProcedureSelection>()->OnLevelFormReturnButtonClickEvent();
    EXPECT_TRUE(isOpen(UIFormId::ChapterForm));
    GameEntry::UI().CloseAllLoadedUIForms();
    Procedure().Start<ProcedureSelection>();
    EXPECT_FALSE(isOpen(UIFormId::SelectForm));
    EXPECT_TRUE(isOpen(UIFormId::ChapterForm));
}

TEST_F(PlayStates, LeadFromTheChoiceOfALevelToTheLevelOrTheMenu) {
    Procedure().Start<ProcedureSelection>();
    auto& selection = *Procedure().GetState<ProcedureSelection>();
    selection.OnLevelButtonClickEvent();
    m_Application.Frame();
    EXPECT_EQ(NextScene(), 4);
    EXPECT_EQ(Procedure().GetData<GameMode>("GameMode"), GameMode::LevelProgramming);
    Procedure().Start<ProcedureSelection>();
    selection.OnChapterFormReturnButtonClickEvent();
    m_Application.Frame();
    EXPECT_EQ(NextScene(), 1);
}

TEST_F(PlayStates, ShowOneLevelTipAtATime) {
    Procedure().Start<ProcedureSelection>();
    auto& selection = *Procedure().GetState<ProcedureSelection>();
    const auto shownTip = [&] {
        m_Application.Frame();
        const auto* form = StandInForm::Opened(UIFormId::LevelTipsForm);
        return form ? std::any_cast<LevelTipsParams>(form->UserData).CustomUserData : "none";
    };
    selection.OpenLevelTipsForm(100006, "12 stars");
    EXPECT_EQ(shownTip(), "12 stars");
    selection.OpenLevelTipsForm(100006, "3 stars");
    EXPECT_EQ(shownTip(), "3 stars");
    Leave(SceneId::Menu);
    EXPECT_EQ(shownTip(), "none");
}

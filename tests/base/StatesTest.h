/*
 * Lets tests follow the application from state to state without its real scenes and screens. The
 * order of the bases matters: WithAssets redirects the asset folder before ScreenTest starts the
 * application.
 */
#pragma once
#include "base/ScreenTest.h"
#include "base/StandInForm.h"
#include "base/TestAssets.h"
#include "engine/frame/StateMachine.h"
#include "play/ProcedureBase.h"

// The application on its way through its states, with empty scenes and plain screens.
class StatesTest : protected WithAssets, public ScreenTest {
protected:
    StatesTest() {
        for (const char* scene : {"Login", "Menu", "Driving", "Selection", "Level", "Main"}) {
            m_Assets.Write(QString("Assets/GameMain/Scenes/%1.json").arg(scene), "{}");
        }
        StandInForm::Install("LoadingForm", UIFormId::LoadingForm,
                             {UIFormId::LoginForm, UIFormId::MenuForm, UIFormId::LevelTipsForm, UIFormId::LabForm,
                              UIFormId::SkillForm, UIFormId::ARModeForm});
    }

    static StateMachine& Procedure() { return GameEntry::Procedure(); }

    template <class State>
    bool IsIn() const {
        return Procedure().IsCurrent<State>();
    }

    // Starts a scene change like a state that leaves.
    void Leave(SceneId scene, GameMode gameMode = GameMode::Survival) {
        // The using declaration makes ChangeScene public in this local struct, so the fixture can
        // call it from outside a state.
        struct Leaving : ProcedureBase {
            using ProcedureBase::ChangeScene;
        };
        Leaving::ChangeScene(Procedure(), scene, gameMode);
    }

    static bool ShowsTip(const QString& key) { return Tip() == Text(key); }
};

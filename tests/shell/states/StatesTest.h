#pragma once
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "shell/StandInForm.h"
#include "shell/states/ProcedureBase.h"
#include "shell/TestAssets.h"
#include "shell/tips/TipsForm.h"

// The application on its way through its states, with empty scenes and plain screens.
class StatesTest : public testing::Test {
protected:
    StatesTest() {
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
        struct Leaving : ProcedureBase {
            using ProcedureBase::ChangeScene;
        };
        Leaving::ChangeScene(Procedure(), scene, gameMode);
    }

    bool ShowsTip(const QString& key) const {
        const auto* form = static_cast<TipsForm*>(UIExtension::GetUIForm(UIFormId::TipsForm));
        return form && form->NewestContent(TipsLevel::Black) == GameEntry::Localization().GetString(key);
    }

    struct EmptyScenes : TestAssets {
        EmptyScenes() {
            for (const char* scene : {"Login", "Menu", "Driving", "Selection", "Level", "Main"}) {
                Write(QString("Assets/GameMain/Scenes/%1.json").arg(scene), "{}");
            }
        }
    };
    EmptyScenes m_Assets;
    TestApplication m_Application;
};

#include "programming/team/TeamProgramming.h"

#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/scene/CameraManager.h"
#include "engine/ui/FormManager.h"
#include "programming/page/WebForm.h"
#include "programming/page/WebViewHelper.h"
#include "programming/works/OpenedSkill.h"

std::unique_ptr<ProgrammingAdapter> TeamProgramming::InitProgrammingGame() {
    return std::make_unique<TeamGameProgrammingAdapter>(
        GameEntry::WebView().Channel(), [] { return OpenedSkill::ProgramForPage(SkillFormProgramMode::TeamProgram); });
}

void TeamProgramming::Initialize() {
    GameEntry::CameraManager().InitMainCamera(true, false, false);
    ProgrammingGame::Initialize();
    GameEntry::Event().Subscribe(this, &TeamProgramming::OpenUIFormSuccess);
    UIExtension::OpenUIForm(UIFormId::WebForm, ProgrammingMode::Team);
}

// The screen comes over the page.
void TeamProgramming::OpenUIFormSuccess(const EventSender&, const OpenUIFormSuccessEventArgs& e) {
    if (dynamic_cast<WebForm*>(e.UIForm)) UIExtension::OpenUIForm(UIFormId::TeamForm, this);
}

void TeamProgramming::Shutdown() {
    GameEntry::Event().Unsubscribe(this, &TeamProgramming::OpenUIFormSuccess);
    UIExtension::CloseUIForms({UIFormId::TeamForm, UIFormId::WebForm});
    ProgrammingGame::Shutdown();
}

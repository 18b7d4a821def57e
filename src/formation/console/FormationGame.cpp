#include "formation/console/FormationGame.h"

#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/scene/CameraManager.h"

void FormationGame::Initialize() {
    GameBase::Initialize();
    GameEntry::CameraManager().InitMainCamera(true, false, false);
    UIExtension::OpenUIForm(UIFormId::FormationForm);
}

void FormationGame::Shutdown() {
    GameBase::Shutdown();
    if (UGuiForm* console = UIExtension::GetUIForm(UIFormId::FormationForm)) console->Close();
}

#include "ar/menu/ProcedureDrivingAR.h"

#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "play/Place.h"

void ProcedureDrivingAR::GotoMenu() {
    GameEntry::Setting().Set(Place::MenuForm, UIFormId::ARModeForm);
    RequestExit();
}

void ProcedureDrivingAR::OnLeave(StateMachine& stateMachine, bool isShutdown) {
    ProcedureGame::OnLeave(stateMachine, isShutdown);
    for (const UIFormId id : {UIFormId::StatusForm, UIFormId::ConnectForm, UIFormId::SettingsForm}) {
        if (UIExtension::IsOpenAndVisible(id)) UIExtension::GetUIForm(id)->Close();
    }
}

/*
 * Stores ARModeForm as the form for the menu before it requests the exit, and closes the status,
 * connect and settings forms on leaving.
 */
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
    UIExtension::CloseUIForms({UIFormId::StatusForm, UIFormId::ConnectForm, UIFormId::SettingsForm});
}

#include "play/ProcedureMenu.h"

#include "base/entity/ARGameMode.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/scene/SceneManager.h"
#include "play/menu/MenuPerformance.h"
#include "play/Place.h"

void ProcedureMenu::OnEnter(StateMachine& stateMachine) {
    m_Request.reset();
    m_EnterRoom = false;
    stateMachine.RemoveData("SplashForm");
    GameEntry::Setting().Set(CurrentARGame, ARGameMode::None);  // none is left over from a run that crashed
    UIExtension::OpenUIForm(UIFormId::TipsForm);
    OpenStartForm();
}

void ProcedureMenu::OpenStartForm() {
    const UIFormId form = GameEntry::Setting().Get(Place::MenuForm);
    const bool isAtLabTable = form != UIFormId::MenuForm && form != UIFormId::ARModeForm;
    if (isAtLabTable && MenuPerformance()) MenuPerformance()->LabFormDefaultView();
    UIExtension::OpenUIForm(form, this);
    Log::Info("The menu is open");
}

void ProcedureMenu::Update(StateMachine& stateMachine, float, float) {
    if (m_Request) return ChangeScene(stateMachine, m_Request->scene, m_Request->gameMode);
    if (m_EnterRoom) EnterRoom(stateMachine);
}

// The state of the arena is the other one in this scene.
void ProcedureMenu::EnterRoom(StateMachine& stateMachine) {
    m_EnterRoom = false;
    for (const auto& state : stateMachine.States()) {
        const bool isArena = state.get() != this && static_cast<ProcedureBase&>(*state).Scene() == Scene();
        if (isArena) return stateMachine.ChangeState(*state);
    }
}

void ProcedureMenu::OnLeave(StateMachine&, bool isShutdown) {
    if (isShutdown) return;
    UIExtension::CloseUIForms({UIFormId::MenuForm, UIFormId::BattleModeForm});
}

void ProcedureMenu::Leave(SceneId scene, GameMode gameMode, UIFormId comesBackTo) {
    m_Request = {scene, gameMode};
    GameEntry::Setting().Set(Place::MenuForm, comesBackTo);
}

// The loading form stays until the editor is there.
void ProcedureMenu::LeaveForProgramming(GameMode gameMode, UIFormId comesBackTo) {
    Leave(SceneId::Main, gameMode, comesBackTo);
    UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
}

void ProcedureMenu::LeaveLabTable(UGuiForm& form) {
    const auto openMenu = [this, &form] {
        if (!form.IsOpen()) return;  // the login has ended in the meantime
        UIExtension::OpenUIForm(UIFormId::MenuForm, this);
        form.Close();
    };
    if (!MenuPerformance()) return openMenu();
    MenuPerformance()->TurnToLabTable(false, openMenu);
}

MenuPerformance* ProcedureMenu::MenuPerformance() {
    if (!m_MenuPerformance) m_MenuPerformance = GameEntry::Scene().FindInScenes<::MenuPerformance>();
    return m_MenuPerformance.Get();
}

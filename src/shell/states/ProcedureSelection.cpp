/*
 * Opens the chapter or the level form and waits for a click there. The handlers for leaving only
 * set a flag, which the next OnUpdate turns into a change to the menu, scene 1, or to the level,
 * scene 4. Both flags are reset on entry, or an old click would end the new visit at once.
 */
#include "shell/states/ProcedureSelection.h"

#include "engine/data/Settings.h"
#include "shell/entity/GameMode.h"
#include "shell/forms/UGuiForm.h"
#include "shell/forms/UIExtension.h"
#include "shell/GameEntry.h"

void ProcedureSelection::OnEnter(StateMachine&) {
    m_GotoMenu = m_GotoLevel = false;
    const bool openLevels = GameEntry::Setting().GetBool("DirectlyOpenSelectForm");
    UIExtension::OpenUIForm(openLevels ? UIFormId::SelectForm : UIFormId::ChapterForm, this);
    // The setting holds for one visit: the next one starts with the chapters unless it is set
    // again.
    GameEntry::Setting().SetBool("DirectlyOpenSelectForm", false);
}

void ProcedureSelection::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    // If both flags are set, the menu wins.
    if (m_GotoMenu) {
        ChangeScene(stateMachine, 1);
    } else if (m_GotoLevel) {
        stateMachine.SetData("GameMode", GameMode::LevelProgramming);
        ChangeScene(stateMachine, 4);
    }
}

void ProcedureSelection::OnLeave(StateMachine&, bool isShutdown) {
    if (isShutdown) return;
    if (UIExtension::IsOpenAndVisible(UIFormId::LevelTipsForm)) {
        UIExtension::GetUIForm(UIFormId::LevelTipsForm)->Close();
    }
}

void ProcedureSelection::OnLevelFormReturnButtonClickEvent() {
    UIExtension::OpenUIForm(UIFormId::ChapterForm, this);
}

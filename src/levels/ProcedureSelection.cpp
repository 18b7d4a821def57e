/*
 * Opens the chapter or level form on entry, and turns the flags that button events set into a
 * scene change at the next update.
 */
#include "levels/ProcedureSelection.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "levels/tips/LevelTipsForm.h"
#include "play/Place.h"

void ProcedureSelection::OnEnter(StateMachine&) {
    m_GotoMenu = m_GotoLevel = false;
    const bool openLevels = GameEntry::Setting().Get(Place::DirectlyOpenSelectForm);
    UIExtension::OpenUIForm(openLevels ? UIFormId::SelectForm : UIFormId::ChapterForm, this);
    // Holds for one entry only; without a new ReturnToMap the next one starts at the chapters.
    GameEntry::Setting().Set(Place::DirectlyOpenSelectForm, false);
}

void ProcedureSelection::Update(StateMachine& stateMachine, float, float) {
    // The menu wins when both flags are set before an update.
    if (m_GotoMenu) {
        ChangeScene(stateMachine, SceneId::Menu);
    } else if (m_GotoLevel) {
        ChangeScene(stateMachine, SceneId::Level, GameMode::LevelProgramming);
    }
}

void ProcedureSelection::OnLeave(StateMachine&, bool isShutdown) {
    if (!isShutdown) LevelTipsForm::CloseOpened();
}

void ProcedureSelection::OnLevelFormReturnButtonClickEvent() { UIExtension::OpenUIForm(UIFormId::ChapterForm, this); }

void ProcedureSelection::OpenLevelTipsForm(int id, const QString& userData) {
    LevelTipsForm::Show({.Id = id, .CustomUserData = userData});
}

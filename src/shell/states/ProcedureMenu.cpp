/*
 * Opens one start form, waits for a button and turns the click into a scene change. A click
 * handler calls Leave, which records the target in m_Request and saves which form to return to;
 * the next OnUpdate stores "GameMode" and changes the scene. On the way back, OnEnter reads the
 * saved settings to pick the form.
 */
#include "shell/states/ProcedureMenu.h"

#include "engine/data/Settings.h"
#include "engine/scene/SceneManager.h"
#include "shell/forms/UGuiForm.h"
#include "shell/forms/UIExtension.h"
#include "shell/GameEntry.h"
#include "shell/menu/MenuPerformance.h"

void ProcedureMenu::OnEnter(StateMachine& stateMachine) {
    // A request left over would send the user away again with the first update.
    m_Request.reset();
    stateMachine.RemoveData("SplashForm");
    OpenStartForm();
}

void ProcedureMenu::OpenStartForm() {
    struct StartForm {
        const char* setting;
        UIFormId form;
        bool atLabTable;
    };
    static constexpr StartForm StartForms[] = {{"OpenLabForm", UIFormId::LabForm, true},
                                               {"OpenSkillForm", UIFormId::SkillForm, true},
                                               {"OpenBattleModeForm", UIFormId::BattleModeForm, true},
                                               {"OpenRoomInfoForm", UIFormId::RoomInfoForm, true},
                                               {"OpenARModeForm", UIFormId::ARModeForm, false}};
    if (!UIExtension::IsOpenAndVisible(UIFormId::TipsForm)) UIExtension::OpenUIForm(UIFormId::TipsForm);
    for (const auto& [setting, form, atLabTable] : StartForms) {
        // The first form in table order that is both marked and built wins: with OpenLabForm and
        // OpenSkillForm set, the lab form opens, unless it isn't built.
        if (!GameEntry::Setting().GetBool(setting) || !UIExtension::IsBuilt(form)) continue;
        if (atLabTable && MenuPerformance()) MenuPerformance()->LabFormDefaultView();
        UIExtension::OpenUIForm(form, this);
        return;
    }
    // Either no form is marked or the marked ones aren't built.
    UIExtension::OpenUIForm(UIFormId::MenuForm, this);
}

void ProcedureMenu::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    // The base's update may already have changed the state, and then this one must not start
    // another change.
    if (!m_Request || stateMachine.CurrentState() != this) return;
    stateMachine.SetData("GameMode", m_Request->gameMode);
    ChangeScene(stateMachine, m_Request->sceneId);
}

void ProcedureMenu::OnLeave(StateMachine&, bool isShutdown) {
    m_Request.reset();
    // The forms are closed for a scene change, not on shutdown.
    if (isShutdown) return;
    for (const UIFormId id : {UIFormId::MenuForm, UIFormId::BattleModeForm}) {
        if (UIExtension::IsOpenAndVisible(id)) UIExtension::GetUIForm(id)->Close();
    }
}

void ProcedureMenu::OnSingleProgramButtonClickEvent(bool openLabForm, bool openSkillForm) {
    Leave(5, GameMode::SingleProgramming, openLabForm, openSkillForm);
    UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
}

void ProcedureMenu::OnTeamProgramButtonClickEvent(bool openLabForm, bool openSkillForm) {
    Leave(5, GameMode::TeamProgramming, openLabForm, openSkillForm);
    UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
}

// Which form the menu shows when the user comes back is remembered beyond the scene change.
void ProcedureMenu::Leave(int sceneId, GameMode gameMode, bool openLabForm, bool openSkillForm) {
    m_Request = {sceneId, gameMode};
    Settings& settings = GameEntry::Setting();
    settings.SetBool("OpenLabForm", openLabForm);
    settings.SetBool("OpenSkillForm", openSkillForm);
    // Clears the other marks, so that an old one can't win later; ProcedureDriving::GotoMenu sets
    // the battle mode mark again when it is wanted.
    for (const char* name : {"OpenBattleModeForm", "OpenRoomInfoForm", "OpenARModeForm"}) settings.SetBool(name, false);
}

MenuPerformance* ProcedureMenu::MenuPerformance() {
    // Searched on first use; while nothing is found, each call searches again.
    if (!m_MenuPerformance) m_MenuPerformance = GameEntry::Scene().FindInScenes<::MenuPerformance>();
    return m_MenuPerformance.Get();
}

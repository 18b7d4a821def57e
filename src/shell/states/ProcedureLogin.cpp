#include "shell/states/ProcedureLogin.h"

#include "cloud/HttpComponent.h"
#include "shell/forms/UIExtension.h"
#include "shell/GameEntry.h"
#include "shell/states/UserData.h"

void ProcedureLogin::OnEnter(StateMachine& stateMachine) {
    m_StartGame = false;
    stateMachine.RemoveData("SplashForm");
    GameEntry::Http().RefreshOfficialUrl();
    UIExtension::OpenUIForm(UIFormId::LoginForm, this);
    if (!UIExtension::IsOpenAndVisible(UIFormId::TipsForm)) UIExtension::OpenUIForm(UIFormId::TipsForm);
}

void ProcedureLogin::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    if (!m_StartGame || stateMachine.CurrentState() != this) return;
    LoadUserData();
    stateMachine.SetData("PreloadOrLoginProcedure", true);
    ChangeScene(stateMachine, 1);
}

void ProcedureLogin::OnLeave(StateMachine& stateMachine, bool) {
    m_StartGame = false;
    ForgetInvalidLogin(stateMachine);
}

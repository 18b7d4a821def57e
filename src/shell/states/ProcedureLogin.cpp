#include "shell/states/ProcedureLogin.h"

#include "base/drone/DismissDrones.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/http/WebRequestFailureEventArgs.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/AccountPackets.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/EventPool.h"
#include "engine/frame/Now.h"
#include "shell/startup/SplashScreen.h"
#include "shell/states/UserData.h"

void ProcedureLogin::OnEnter(StateMachine& stateMachine) {
    m_StartGame = false;
    GameEntry::Event().Subscribe(this, &ProcedureLogin::OnWebRequestFailure);
    stateMachine.RemoveData("SplashForm");
    GameEntry::Http().RefreshOfficialUrl();
    DismissDrones();  // nobody could let go of them here
    OpenLoginForm();
    UIExtension::OpenUIForm(UIFormId::TipsForm);
    if (GameEntry::Http().LoginInvalid) ShowTip("90039");  // it may have ended long ago, in a level or an editor
}

void ProcedureLogin::OpenLoginForm() {
    UIExtension::OpenUIForm(UIFormId::LoginForm, std::function<void()>([this] { GotoMenu(); }));
}

// The login form closes now, and the menu's room takes a moment to be drawn for the first time.
void ProcedureLogin::GotoMenu() {
    m_StartGame = true;
    GameEntry::Procedure().SetData("SplashForm", std::make_shared<SplashScreen>());
}

void ProcedureLogin::Update(StateMachine& stateMachine, float, float) {
    if (!m_StartGame) return;
    LoadUserData();
    stateMachine.SetData("PreloadOrLoginProcedure", true);
    ChangeScene(stateMachine, SceneId::Menu);
}

void ProcedureLogin::OnLeave(StateMachine& stateMachine, bool) {
    GameEntry::Event().Unsubscribe(this, &ProcedureLogin::OnWebRequestFailure);
    ForgetInvalidLogin(stateMachine);
}

// Whether the login holds is not known then: the user has to try again.
void ProcedureLogin::OnWebRequestFailure(const EventSender&, const WebRequestFailureEventArgs& e) {
    if (!e.IsFor<GetUserLoginStatusResponse>()) return;
    Log::Warning(Format("{0}网络请求数据失败, ErrorMessage: {1}! {2:HH:mm:ss:fff}", "GetUserLoginStatusRequest",
                        e.ErrorMessage, WallTime()));
    m_StartGame = false;
    GameEntry::Procedure().RemoveData("SplashForm");
    OpenLoginForm();
}

#include "play/ProcedureBase.h"

#include "base/GameEntry.h"
#include "base/QuitGuard.h"
#include "base/timing/TweenUtility.h"
#include "base/tips/ShowTip.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Settings.h"
#include "engine/ui/FormManager.h"
#include "play/Place.h"
#include "play/ProcedureChangeScene.h"

static constexpr float TipSeconds = 2.5f;
static constexpr float SecondsToLogout = 5;
static const QString LogoutImmediately = "LogoutImmediately";  // the time is up

void ProcedureBase::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    WatchLogin(stateMachine);
    if (stateMachine.CurrentState() == this) Update(stateMachine, elapseSeconds, realElapseSeconds);
}

void ProcedureBase::WatchLogin(StateMachine& stateMachine) {
    if (stateMachine.HasData(LogoutImmediately)) {
        if (stateMachine.IsCurrent<ProcedureChangeScene>() || GameEntry::QuitGuard().DelaysLogout()) return;
        stateMachine.RemoveData(LogoutImmediately);
        if (ApplicationState::CurrentScene() != SceneId::Login) Logout(stateMachine);
        return;
    }
    const bool isWatched = Scene() && Scene() != SceneId::Login;
    if (!isWatched || !GameEntry::Http().LoginInvalid || m_LogoutTimer.IsActive()) return;
    ShowTip("90039", TipSeconds);
    const auto logout = [&stateMachine] { stateMachine.SetData(LogoutImmediately, true); };
    m_LogoutTimer = TweenUtility::SingleTweenTo(SecondsToLogout, logout).SetRealTime();
}

void ProcedureBase::ForgetPlace() {
    const auto forget = [](const auto&... settings) {
        (GameEntry::Setting().Set(settings, settings.defaultValue), ...);
    };
    forget(Place::MenuForm, Place::DirectlyOpenSelectForm, Place::CurrentProgramMode, Place::CurrentChapterId,
           Place::CurrentLevelId, Place::LocationMode);
}

void ProcedureBase::Logout(StateMachine& stateMachine) {
    StoredLogin::Forget(GameEntry::Setting());
    ForgetPlace();
    GameEntry::UI().CloseAllLoadedUIForms();
    GameEntry::UI().CloseAllLoadingUIForms();
    ChangeScene(stateMachine, SceneId::Login, GameMode::Survival);
}

void ProcedureBase::ForgetInvalidLogin(StateMachine& stateMachine) {
    GameEntry::Http().LoginInvalid = false;
    stateMachine.RemoveData(LogoutImmediately);
    for (const auto& state : stateMachine.States()) static_cast<ProcedureBase&>(*state).m_LogoutTimer.Kill();
}

void ProcedureBase::ChangeScene(StateMachine& stateMachine, SceneId scene) {
    stateMachine.SetData("NextSceneId", int(scene));
    stateMachine.ChangeState<ProcedureChangeScene>();
}

void ProcedureBase::ChangeScene(StateMachine& stateMachine, SceneId scene, GameMode gameMode) {
    stateMachine.SetData("GameMode", gameMode);
    ChangeScene(stateMachine, scene);
}

#pragma once
#include "base/entity/GameMode.h"
#include "base/states/ApplicationState.h"
#include "engine/frame/Tween.h"

// Base of every application state. Each frame it looks whether the cloud has ended the user's login; it then says so
// and, five seconds later, returns to the login screen, unless somebody still has to finish.
class ProcedureBase : public ApplicationState {
public:
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) final;

protected:
    // Once a frame, unless the user was just logged out.
    virtual void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
        (void)stateMachine, (void)elapseSeconds, (void)realElapseSeconds;
    }

    static void ChangeScene(StateMachine& stateMachine, SceneId scene);
    static void ChangeScene(StateMachine& stateMachine, SceneId scene, GameMode gameMode);

    // After a new login: whatever is under way because of the old one ends.
    static void ForgetInvalidLogin(StateMachine& stateMachine);

    // Forgets in which screen, level and mode the last user was: the next one begins at the menu.
    static void ForgetPlace();

private:
    void WatchLogin(StateMachine& stateMachine);
    static void Logout(StateMachine& stateMachine);

    Tween m_LogoutTimer;
};

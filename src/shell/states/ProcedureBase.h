#pragma once
#include "engine/frame/StateMachine.h"
#include "engine/frame/Tween.h"

// Base of every application state. Each frame it looks whether the cloud has ended the user's login; it then says so
// and, five seconds later, returns to the login screen.
class ProcedureBase : public State {
public:
    // While the application starts, dialogs can't be shown and count as confirmed.
    virtual bool UseNativeDialog() const { return false; }

    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

protected:
    // Does nothing when this state was left in the same frame already.
    template <class Next>
    void ChangeState(StateMachine& stateMachine) {
        if (stateMachine.CurrentState() == this) stateMachine.ChangeState<Next>();
    }
    void ChangeScene(StateMachine& stateMachine, int sceneId);

    void Logout(StateMachine& stateMachine);

    // After a new login: whatever is under way because of the old one ends.
    static void ForgetInvalidLogin(StateMachine& stateMachine);

private:
    void OnLogoutTimerComplete(StateMachine& stateMachine);

    bool m_ShowLogoutTip = false;  // the invalid login was noticed here and is not dealt with yet
    bool m_LoginValid = false;     // the user still has to be told
    Tween m_LogoutTimer;
};

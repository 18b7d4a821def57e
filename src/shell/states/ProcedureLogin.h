#pragma once
#include "shell/states/ProcedureBase.h"

struct WebRequestFailureEventArgs;

// Shows the login form until the user is in, then loads what belongs to them and goes to the menu.
class ProcedureLogin : public ProcedureBase {
public:
    void OnEnter(StateMachine& stateMachine) override;
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    void GotoMenu() { m_StartGame = true; }  // with the next update

private:
    bool m_StartGame = false;  // the login form reported a successful login
};

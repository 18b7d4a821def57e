#pragma once
#include "play/ProcedureBase.h"

struct EventSender;
struct WebRequestFailureEventArgs;

// Shows the login form until the user is in, then loads what belongs to them and goes to the menu.
class ProcedureLogin : public ProcedureBase {
public:
    std::optional<SceneId> Scene() const override { return SceneId::Login; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    void GotoMenu();  // with the next update

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    void OpenLoginForm();
    void OnWebRequestFailure(const EventSender& sender, const WebRequestFailureEventArgs& e);

    bool m_StartGame = false;  // the login form reported a successful login
};

#pragma once
#include "base/forms/UIFormId.h"
#include "play/ProcedureBase.h"

// A battle and its results. The room outlives it: its players come back to it.
class ProcedureBattle : public ProcedureBase {
public:
    std::optional<SceneId> Scene() const override { return SceneId::Battle; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    void GotoMenu(UIFormId form);  // to the battle menu or to the room, with the next update

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;

private:
    bool m_GotoMenu = false;
};

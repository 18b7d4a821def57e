#pragma once
#include "play/ProcedureBase.h"

// Covers the screen until the login or the menu is there.
class ProcedureSplash : public ProcedureBase {
public:
    bool UseNativeDialog() const override { return true; }
    void OnEnter(StateMachine& stateMachine) override;

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
};

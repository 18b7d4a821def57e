#pragma once
#include "play/ProcedureBase.h"

// The first state: brings language, sound, quality and the shared components up.
class ProcedureLaunch : public ProcedureBase {
public:
    bool UseNativeDialog() const override { return true; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnDestroy(StateMachine& stateMachine) override;

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
};

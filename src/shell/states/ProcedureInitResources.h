#pragma once
#include "shell/states/ProcedureBase.h"

// Makes the resources ready that the application was installed with.
class ProcedureInitResources : public ProcedureBase {
public:
    bool UseNativeDialog() const override { return true; }
    void OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
};

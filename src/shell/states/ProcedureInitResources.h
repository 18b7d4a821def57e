#pragma once
#include "play/ProcedureBase.h"

// Makes the resources ready that the application was installed with.
class ProcedureInitResources : public ProcedureBase {
public:
    bool UseNativeDialog() const override { return true; }

protected:
    void Update(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) override;
};

#pragma once
#include "shell/states/resources/ResourceProcedure.h"

// Looks whether the resources on this device are sound.
class ProcedureVerifyResources : public ResourceProcedure {
public:
    using ResourceProcedure::ResourceProcedure;
    void OnEnter(StateMachine& stateMachine) override;
};

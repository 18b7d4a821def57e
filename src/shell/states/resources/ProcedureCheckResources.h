#pragma once
#include "shell/states/resources/ResourceProcedure.h"

// Finds out which resources are older than those on the update server.
class ProcedureCheckResources : public ResourceProcedure {
public:
    using ResourceProcedure::ResourceProcedure;
    void OnEnter(StateMachine& stateMachine) override;
};

#pragma once
#include "shell/states/resources/ResourceProcedure.h"

// Fetches the list of the newest resources.
class ProcedureUpdateVersion : public ResourceProcedure {
public:
    using ResourceProcedure::ResourceProcedure;
    void OnEnter(StateMachine& stateMachine) override;
};

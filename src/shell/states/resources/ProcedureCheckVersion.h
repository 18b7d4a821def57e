#pragma once
#include "shell/states/resources/ResourceProcedure.h"

// Asks the update server for the newest version.
class ProcedureCheckVersion : public ResourceProcedure {
public:
    using ResourceProcedure::ResourceProcedure;
    void OnEnter(StateMachine& stateMachine) override;

private:
    void OnWebRequestSuccess(StateMachine& stateMachine, const QByteArray& answer);
};

/*
 * Does no work of its own: the first update logs a line and goes on to ProcedurePreload.
 */
#include "shell/states/ProcedureInitResources.h"

#include "engine/data/Log.h"
#include "shell/states/ProcedurePreload.h"

void ProcedureInitResources::Update(StateMachine& stateMachine, float, float) {
    Log::Info("Init resources complete.");
    stateMachine.ChangeState<ProcedurePreload>();
}

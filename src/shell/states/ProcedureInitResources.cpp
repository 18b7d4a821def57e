#include "shell/states/ProcedureInitResources.h"

#include "engine/data/Log.h"
#include "shell/states/ProcedurePreload.h"

void ProcedureInitResources::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    Log::Info("Init resources complete.");
    ChangeState<ProcedurePreload>(stateMachine);
}

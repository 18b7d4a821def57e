#include "shell/states/ProcedureSplash.h"

#include "engine/data/Log.h"
#include "shell/startup/SplashScreen.h"
#include "shell/states/ProcedureInitResources.h"

void ProcedureSplash::OnEnter(StateMachine& stateMachine) {
    stateMachine.SetData("SplashForm", std::make_shared<SplashScreen>());
}

void ProcedureSplash::OnUpdate(StateMachine& stateMachine, float elapseSeconds, float realElapseSeconds) {
    ProcedureBase::OnUpdate(stateMachine, elapseSeconds, realElapseSeconds);
    Log::Info("Package resource mode detected.");
    ChangeState<ProcedureInitResources>(stateMachine);
}

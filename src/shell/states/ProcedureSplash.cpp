/*
 * Puts up the splash screen and chooses, with the first update, how the resources are prepared.
 */
#include "shell/states/ProcedureSplash.h"

#include "engine/data/Log.h"
#include "shell/startup/SplashScreen.h"
#include "shell/states/ProcedureInitResources.h"
#include "shell/states/resources/ProcedureCheckVersion.h"

void ProcedureSplash::OnEnter(StateMachine& stateMachine) {
    // Kept in the state machine's data, so it outlives this state until ProcedureLogin or
    // ProcedureMenu removes it.
    stateMachine.SetData("SplashForm", std::make_shared<SplashScreen>());
}

void ProcedureSplash::Update(StateMachine& stateMachine, float, float) {
    // Whether ProcedureCheckVersion was registered is what selects the update path.
    if (stateMachine.GetState<ProcedureCheckVersion>()) {
        Log::Info("Updatable resource mode detected.");
        stateMachine.ChangeState<ProcedureCheckVersion>();
    } else {
        Log::Info("Package resource mode detected.");
        stateMachine.ChangeState<ProcedureInitResources>();
    }
}

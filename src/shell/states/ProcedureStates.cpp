#include "shell/states/ProcedureStates.h"

#include "shell/states/ProcedureChangeScene.h"
#include "shell/states/ProcedureDriving.h"
#include "shell/states/ProcedureInitResources.h"
#include "shell/states/ProcedureLaunch.h"
#include "shell/states/ProcedureLevel.h"
#include "shell/states/ProcedureLogin.h"
#include "shell/states/ProcedureMain.h"
#include "shell/states/ProcedureMenu.h"
#include "shell/states/ProcedurePreload.h"
#include "shell/states/ProcedureSelection.h"
#include "shell/states/ProcedureSplash.h"

template <class... States>
static void Add(StateMachine& stateMachine) {
    (stateMachine.Add(std::make_unique<States>()), ...);
}

void AddProcedures(StateMachine& stateMachine) {
    Add<ProcedureLaunch, ProcedureSplash, ProcedureInitResources, ProcedurePreload, ProcedureChangeScene,
        ProcedureLogin, ProcedureMenu, ProcedureDriving, ProcedureSelection, ProcedureLevel, ProcedureMain>(
        stateMachine);
}

/*
 * Creates the application's states and hands their ownership to the state machine.
 */
#include "shell/states/ProcedureStates.h"

#include "ar/menu/ProcedureDrivingAR.h"
#include "battle/arena/ProcedureRoom.h"
#include "battle/lobby/ProcedureBattle.h"
#include "levels/ProcedureLevel.h"
#include "levels/ProcedureSelection.h"
#include "piloting/flight/ProcedureDriving.h"
#include "play/ProcedureChangeScene.h"
#include "play/ProcedureMain.h"
#include "play/ProcedureMenu.h"
#include "shell/states/ProcedureInitResources.h"
#include "shell/states/ProcedureLaunch.h"
#include "shell/states/ProcedureLogin.h"
#include "shell/states/ProcedurePreload.h"
#include "shell/states/ProcedureSplash.h"

// The fold over the comma adds the states from left to right. make_unique gets no arguments, so
// each state needs a default constructor; ProcedureUpdateResources, which takes a ResourceManager,
// can't be added this way.
template <class... States>
static void Add(StateMachine& stateMachine) {
    (stateMachine.Add(std::make_unique<States>()), ...);
}

void AddProcedures(StateMachine& stateMachine) {
    Add<ProcedureLaunch, ProcedureSplash, ProcedureInitResources, ProcedurePreload, ProcedureChangeScene,
        ProcedureLogin, ProcedureMenu, ProcedureDriving, ProcedureSelection, ProcedureLevel, ProcedureMain,
        ProcedureDrivingAR, ProcedureBattle, ProcedureRoom>(stateMachine);
}

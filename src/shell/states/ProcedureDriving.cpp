/*
 * Stores whether the menu should start with its battle mode form, then asks the base to exit.
 */
#include "shell/states/ProcedureDriving.h"

#include "engine/data/Settings.h"
#include "shell/GameEntry.h"

void ProcedureDriving::GotoMenu(bool openBattleModeForm) {
    GameEntry::Setting().SetBool("OpenBattleModeForm", openBattleModeForm);
    RequestExit();
}

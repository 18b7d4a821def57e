#include "piloting/flight/ProcedureDriving.h"

#include "base/GameEntry.h"
#include "engine/data/Settings.h"

void ProcedureDriving::GotoMenu(bool openBattleModeForm) {
    GameEntry::Setting().SetBool("OpenBattleModeForm", openBattleModeForm);
    RequestExit();
}

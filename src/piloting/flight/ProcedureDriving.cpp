#include "piloting/flight/ProcedureDriving.h"

#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "play/Place.h"

void ProcedureDriving::GotoMenu(bool openBattleModeForm) {
    GameEntry::Setting().Set(Place::MenuForm, openBattleModeForm ? UIFormId::BattleModeForm : UIFormId::MenuForm);
    RequestExit();
}

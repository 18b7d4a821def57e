#include "levels/ProcedureLevel.h"

#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/frame/StateMachine.h"

void ProcedureLevel::ReturnToMap() {
    if (!GameEntry::Procedure().IsCurrent<ProcedureLevel>()) return;
    GameEntry::Setting().SetBool("DirectlyOpenSelectForm", true);
    GameEntry::Procedure().GetState<ProcedureLevel>()->GotoSelection();
}

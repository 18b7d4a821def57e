/*
 * Leaves the running level for the selection.
 */
#include "levels/ProcedureLevel.h"

#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/frame/StateMachine.h"
#include "play/Place.h"

void ProcedureLevel::ReturnToMap() {
    if (!GameEntry::Procedure().IsCurrent<ProcedureLevel>()) return;
    // Set before leaving, because ProcedureSelection::OnEnter picks its form by it.
    GameEntry::Setting().Set(Place::DirectlyOpenSelectForm, true);
    GameEntry::Procedure().GetState<ProcedureLevel>()->GotoSelection();
}

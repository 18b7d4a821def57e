#include "programming/team/TeamProgramSaver.h"

#include "base/drone/DismissDrones.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "link/DroneManager.h"
#include "play/Place.h"

TeamProgramSaver::TeamProgramSaver(FormLogic& form)
    : ProgramSaver(form, SkillFormProgramMode::TeamProgram, {"m_SaveButton", "m_GenerateButton", "m_FormationButton"}) {
}

void TeamProgramSaver::CompleteSkillInfo(SkillInfo& skillInfo) const {
    skillInfo.SNCode.clear();
    skillInfo.BlockNumber = 0;
    skillInfo.LocationMode = GameEntry::Setting().Get(Place::ProgramLocationMode);
}

bool TeamProgramSaver::IsFlying() const { return GameEntry::DroneMgr().PilotInFlight(); }

void TeamProgramSaver::GotoMenu() {
    DismissDrones();
    ProgramSaver::GotoMenu();
}

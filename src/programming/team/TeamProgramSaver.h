#pragma once
#include "programming/editor/ProgramSaver.h"

// Saves the programs of a team, and lets go of its drones before it leads back to the menu.
class TeamProgramSaver : public ProgramSaver {
public:
    explicit TeamProgramSaver(FormLogic& form);

protected:
    void CompleteSkillInfo(SkillInfo& skillInfo) const override;
    bool IsFlying() const override;
    void GotoMenu() override;
};

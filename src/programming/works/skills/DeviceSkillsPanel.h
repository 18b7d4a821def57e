#pragma once
#include "engine/ui/FormLogic.h"
#include "programming/works/SkillInfo.h"

// Gives the levels of a drone their programs: each level leads to the user's projects, where one is chosen.
class DeviceSkillsPanel : public Panel {
public:
    explicit DeviceSkillsPanel(FormLogic& form);
    void Initialize() { UpdateProgramOrSpecialButtonSprite(true); }
    void UpdateProgramOrSpecialButtonSprite(bool program);  // of the two kinds of skills, which is shown

private:
    void SetProgramOrSpecialSkillLevel(ProgramSkillLevel program, SpecialSkillLevel special) const;
    bool m_ProgramSkill = true;
};

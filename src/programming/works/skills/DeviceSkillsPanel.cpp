#include "programming/works/skills/DeviceSkillsPanel.h"

#include "base/forms/UIExtension.h"
#include "programming/works/SkillForm.h"

DeviceSkillsPanel::DeviceSkillsPanel(FormLogic& form) : Panel(form, *form.Root()->Find<Widget>("m_SkillsPanel")) {
    OnClick("m_ProgramButton", [this] { UpdateProgramOrSpecialButtonSprite(true); });
    OnClick("m_SpecialButton", [this] { UpdateProgramOrSpecialButtonSprite(false); });
    const auto onLevel = [this](const char* button, ProgramSkillLevel program, SpecialSkillLevel special) {
        OnClick(button, [=, this] { SetProgramOrSpecialSkillLevel(program, special); });
    };
    onLevel("m_IronSkillButton", ProgramSkillLevel::BlackIronSkill, SpecialSkillLevel::Rocket);
    onLevel("m_BronzeSkillButton", ProgramSkillLevel::BronzeSkill, SpecialSkillLevel::Shield);
    onLevel("m_SilverSkillButton", ProgramSkillLevel::SilverSkill, SpecialSkillLevel::Shoot);
    onLevel("m_GoldenSkillButton", ProgramSkillLevel::GoldenSkill, SpecialSkillLevel::Scan);
    onLevel("m_PassiveSkillButton", ProgramSkillLevel::PassiveSkill, SpecialSkillLevel::None);
}

void DeviceSkillsPanel::UpdateProgramOrSpecialButtonSprite(bool program) {
    m_ProgramSkill = program;
    Root().Set("program", program);
}

void DeviceSkillsPanel::SetProgramOrSpecialSkillLevel(ProgramSkillLevel program, SpecialSkillLevel special) const {
    const auto level = m_ProgramSkill ? ProgramOrSpecialSkillInfo{.ProgramSkillLevel = program}
                                      : ProgramOrSpecialSkillInfo{.SpecialSkillLevel = special};
    UIExtension::OpenUIForm(UIFormId::SkillForm, level);
}

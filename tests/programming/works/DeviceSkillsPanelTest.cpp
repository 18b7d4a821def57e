#include "programming/works/skills/DeviceSkillsPanel.h"

#include "base/ScreenTest.h"
#include "programming/works/SkillForm.h"

// From the list of drones to the program of a level.
class DeviceSkillsPanelTest : public ScreenTest {
protected:
    void Bind(const char* tab, const char* level) {
        LookAt(UIFormId::DeviceForm);
        Click(tab);
        Click(level);
        ASSERT_TRUE(Until([] { return UIExtension::HasUIForm(UIFormId::SkillForm); }));
        LookAt(UIFormId::SkillForm);
        m_Application.Frames(0.4);
        Click("m_SkillButton");
        EXPECT_TRUE(Until([] { return !UIExtension::HasUIForm(UIFormId::SkillForm); }));
    }
};

TEST_F(DeviceSkillsPanelTest, GivesLevelsTheirPrograms) {
    const SkillLibrary library = SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram);
    SkillInfo skillInfo{.BlockJsonFileName = "a.json", .ProgramName = "Eins", .CreateTime = 1};
    ASSERT_TRUE(library.SaveProgram(skillInfo, "{}"));
    const TestDrone drone(m_Application);

    for (int visit = 0; visit < 2; ++visit) {
        Open(UIFormId::DeviceForm);
        Click("m_SkillsButton");
        EXPECT_TRUE(Shows("m_PassiveSkillButton"));
        m_Application.SavePicture("programming/Skills");

        Bind("m_SpecialButton", "m_SilverSkillButton");
        EXPECT_EQ(library.LoadSkillInfos().at(0).SpecialSkillLevel, SpecialSkillLevel::Shoot);
        EXPECT_EQ(library.LoadSkillInfos().at(0).ProgramSkillLevel, ProgramSkillLevel::None);
        EXPECT_EQ(library.LoadSkillInfos().at(0).SNCode, "SIM0001");
        LookAt(UIFormId::DeviceForm);
        EXPECT_FALSE(Shows("m_PassiveSkillButton")) << "there is no such special skill";

        Bind("m_ProgramButton", "m_PassiveSkillButton");
        EXPECT_EQ(library.LoadSkillInfos().at(0).ProgramSkillLevel, ProgramSkillLevel::PassiveSkill);
        EXPECT_EQ(library.LoadSkillInfos().at(0).SpecialSkillLevel, SpecialSkillLevel::None);
        LookAt(UIFormId::DeviceForm);
        Click("m_SpecialButton");  // the next visit begins anew
        Click("m_ReturnButton");
    }
}

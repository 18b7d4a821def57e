#include "base/entity/EntityManager.h"
#include "base/ScreenTest.h"
#include "engine/frame/StateMachine.h"
#include "play/ProcedureMain.h"
#include "programming/works/OpenedSkill.h"
#include "programming/works/SkillLibrary.h"

// All parts together, as when a child opens a project and presses run.
class ProgrammingRoad : public ScreenTest {
protected:
    static SkillLibrary Library() { return SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram); }
    bool Soon(const std::function<bool()>& isSo) {
        return QTest::qWaitFor(
            [&] {
                m_Application.Frame();
                return isSo();
            },
            60000);
    }
};

TEST_F(ProgrammingRoad, FliesASavedProgramInTheScene) {
    SkillInfo skillInfo{.BlockJsonFileName = "a.json", .ProgramName = "A"};
    ASSERT_TRUE(Library().SaveProgram(skillInfo, R"({"blocks":{"blocks":[{"type":"Start","x":500,"y":40,"next":{"block":
        {"type":"TakeOff","next":{"block":{"type":"Fly","fields":{"direction":"Right"},"inputs":{"distance":{"shadow":
        {"type":"math_number","fields":{"NUM":200}}}}}}}}}]}})"));
    ASSERT_TRUE(OpenedSkill::HandOver(skillInfo));
    GameEntry::Setting().SetBool("OpenSkillForm", true);
    GameEntry::Procedure().SetData("GameMode", GameMode::SingleProgramming);
    GameEntry::Procedure().Start<ProcedureMain>();
    ASSERT_TRUE(Soon([] { return UIExtension::HasUIForm(UIFormId::SingleForm); }));
    LookAt(UIFormId::SingleForm);
    ASSERT_TRUE(Soon([this] { return TextOf("m_BlockNumberText") == "2"; }));

    Click("m_RunningButton");
    const auto drones = GameEntry::Entity().GetEntities("Drone");
    ASSERT_EQ(drones.size(), 1u);
    const Node& drone = drones[0]->GetNode();
    ASSERT_TRUE(Soon([this] { return !Find("m_RunningButton")->property("playing").toBool(); }));
    EXPECT_NEAR(drone.Position().x(), 2, 0.01f);
    EXPECT_NEAR(drone.Position().y(), 1, 0.01f);
    m_Application.SavePicture("editor/Road");

    Click("m_SaveButton");
    ASSERT_TRUE(Soon([] { return Tip() == Text("30229"); }));
    EXPECT_EQ(Library().LoadSkillInfos().at(0).BlockNumber, 2);
}

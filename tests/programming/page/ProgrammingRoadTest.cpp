#include "base/entity/EntityManager.h"
#include "base/ScreenTest.h"
#include "base/TestVision.h"
#include "engine/frame/StateMachine.h"
#include "play/Place.h"
#include "play/ProcedureMain.h"
#include "programming/works/OpenedSkill.h"
#include "programming/works/SkillLibrary.h"
#include "WaitFor.h"

// All parts together, as when a child opens a project and presses run.
class ProgrammingRoad : public ScreenTest {
protected:
    static SkillLibrary Library() { return SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram); }
    bool Soon(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] {
            if (m_Drone) m_Drone->Advance(std::chrono::milliseconds(16));
            m_Application.Frame();
        });
    }
    std::unique_ptr<TestDrone> m_Drone;  // if there is a real one
};

TEST_F(ProgrammingRoad, FliesASavedProgramInTheScene) {
    SkillInfo skillInfo{.BlockJsonFileName = "a.json", .ProgramName = "A"};
    ASSERT_TRUE(Library().SaveProgram(skillInfo, R"({"blocks":{"blocks":[{"type":"Start","x":500,"y":40,"next":{"block":
        {"type":"TakeOff","next":{"block":{"type":"Fly","fields":{"direction":"Right"},"inputs":{"distance":{"shadow":
        {"type":"math_number","fields":{"NUM":200}}}},"next":{"block":{"type":"LandOnCode"}}}}}}}]}})"));
    ASSERT_TRUE(OpenedSkill::HandOver(skillInfo));
    GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
    GameEntry::Procedure().SetData("GameMode", GameMode::SingleProgramming);
    GameEntry::Procedure().Start<ProcedureMain>();
    ASSERT_TRUE(Soon([] { return UIExtension::HasUIForm(UIFormId::SingleForm); }));
    LookAt(UIFormId::SingleForm);
    ASSERT_TRUE(Soon([this] { return TextOf("m_BlockNumberText") == "3"; }));

    Click("m_RunningButton");
    const auto drones = GameEntry::Entity().GetEntities("Drone");
    ASSERT_EQ(drones.size(), 1u);
    const Node& drone = drones[0]->GetNode();
    float highest = 0, height = 0, longestFall = 0;  // the last one from frame to frame
    ASSERT_TRUE(Soon([&] {
        const float fall = std::exchange(height, drone.Position().y()) - drone.Position().y();
        longestFall = std::max(longestFall, fall);
        highest = std::max(highest, height);
        return !Find("m_RunningButton")->property("playing").toBool();
    }));
    EXPECT_NEAR(drone.Position().x(), 2, 0.01f);
    EXPECT_NEAR(highest, 1, 0.01f);
    EXPECT_EQ(height, 0);
    EXPECT_LT(longestFall, 0.02f) << "it lands as slowly as it rose";
    m_Application.SavePicture("editor/Road");

    Click("m_SaveButton");
    ASSERT_TRUE(Soon([] { return Tip() == Text("30229"); }));
    EXPECT_EQ(Library().LoadSkillInfos().at(0).BlockNumber, 3);
}

// It turns again and again, and is green while somebody is in its picture.
TEST_F(ProgrammingRoad, GreetsThePeopleThatTheDroneSees) {
    const TestVision vision;
    m_Drone = std::make_unique<TestDrone>(m_Application);
    const auto light = [](const QString& colour) {
        return R"({"block":{"type":"Light","fields":{"colour":")" + colour +
               R"(","effect":"LightOn"},"inputs":{"seconds":
            {"shadow":{"type":"math_number","fields":{"NUM":1}}}}}})";
    };
    SkillInfo skillInfo{.BlockJsonFileName = "a.json", .ProgramName = "A"};
    const QString program = R"({"blocks":{"blocks":[{"type":"Start","x":500,"y":40,"next":{"block":{"type":"TakeOff",
        "next":{"block":{"type":"Forever","inputs":{"blocks":{"block":{"type":"Turn","inputs":{"angle":{"shadow":
        {"type":"math_number","fields":{"NUM":45}}}},"next":{"block":{"type":"FindThing","fields":{"thing":"Person"},
        "next":{"block":{"type":"IfElse","inputs":{"isSo":{"block":{"type":"IsFound"}},"blocks":)" +
                            light("Green") + R"(,"otherBlocks":)" + light("Red") + "}}}}}}}}}}}}}]}}";
    ASSERT_TRUE(Library().SaveProgram(skillInfo, program));
    ASSERT_TRUE(OpenedSkill::HandOver(skillInfo));
    GameEntry::Setting().Set(Place::MenuForm, UIFormId::SkillForm);
    GameEntry::Procedure().SetData("GameMode", GameMode::SingleProgramming);
    GameEntry::Procedure().Start<ProcedureMain>();
    ASSERT_TRUE(Soon([] { return UIExtension::HasUIForm(UIFormId::SingleForm); }));
    LookAt(UIFormId::SingleForm);
    ASSERT_TRUE(Soon([this] { return TextOf("m_BlockNumberText") == "8"; }));
    EXPECT_FALSE(Shows("m_UnvalidBlockButton")) << "all blocks work";

    Click("m_VideoButton");
    const QPoint takeOff = Centre(*Find("m_TakeOffButton"));
    Press(takeOff);
    m_Application.Frames(1.4);
    Release(takeOff);
    const auto shines = [this](QColor colour) { return Soon([&] { return m_Drone->Light() == colour; }); };
    EXPECT_TRUE(shines(Qt::red));
    EXPECT_TRUE(shines(Qt::green));
    m_Application.SavePicture("editor/Greeting");
    EXPECT_TRUE(shines(Qt::red));
}

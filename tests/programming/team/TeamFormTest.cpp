#include "base/localization/Dictionary.h"
#include "base/QuitGuard.h"
#include "formation/preview/PreviewedShow.h"
#include "formation/TeamProject.h"
#include "FullDisk.h"
#include "programming/EditorScreenTest.h"
#include "programming/team/TeamForm.h"
#include "programming/team/TeamProgramming.h"

// The drones rise and land where they are set down, after these blocks in the air.
static QString Show(const std::vector<int>& drones, const std::vector<ProgramBlock>& inTheAir = {}) {
    TeamProject project;
    for (const int drone : drones) {
        std::vector<ProgramBlock> program = {{"coordinate", {{"X", std::to_string(100 * drone)}, {"Y", "0"}}},
                                             {"takeOff"}};
        program.insert(program.end(), inTheAir.begin(), inTheAir.end());
        program.push_back({"landing"});
        project.Add("UAV " + std::to_string(drone), program);
    }
    return project.Text();
}

class TeamFormTest : public EditorScreenTest {
protected:
    TeamFormTest() : EditorScreenTest(SkillFormProgramMode::TeamProgram) {
        StandInForm::Install("TeamForm", UIFormId::TeamForm, {UIFormId::SimulationForm, UIFormId::FormationForm});
    }
    void OpenScreen() override {
        Open<TeamForm>(UIFormId::TeamForm, static_cast<TeamProgramming*>(m_Main->CurrentGame()));
    }

    // As the page does it when it is asked for a show.
    void CreateShow(const QString& project) {
        ASSERT_TRUE(IsAskedFor(FunctionReturnType::GenerateDanceStep));
        Report(BasicFunctionName::GenerateDanceStep, {.BlockJsonData = project});
    }
    bool Says(const QString& text) {
        return Until([&] { return Shows("m_LargeDialog") && Find("m_LargeDialog")->property("title") == text; });
    }
    // The folders of shows that the user has.
    QStringList Folders() const {
        return QDir(GameEntry::DataFolder() + "/NullValue/ScratchDanceSteps")
            .entryList(QDir::Dirs | QDir::NoDotAndDotDot);
    }
};

TEST_F(TeamFormTest, SavesTheProgramsUnderOneName) {
    EnterNew("Birds in a row");
    EXPECT_EQ(TextOf("m_ProgrammingNameText"), "Bird...");
    const qint64 begun = m_Application.clock.Now().toMSecsSinceEpoch();
    for (const char* program : {R"({"drones":[1]})", R"({"drones":[2]})"}) {
        m_Application.clock.Advance(20);
        Click("m_SaveButton");
        ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
        SendProgram(program);
        EXPECT_TRUE(ShowsTip("30229"));
        EXPECT_EQ(SavedProgram(), program);
        m_Application.Frames(2.1);
    }
    ASSERT_EQ(Saved().size(), 1u);
    EXPECT_EQ(Saved()[0].ProgramName, "Birds in a r");
    EXPECT_EQ(Saved()[0].LocationMode, LocationMode::QR);
    EXPECT_TRUE(Saved()[0].BlockJsonFileName.startsWith("Birds in a row-2@"));
    EXPECT_NEAR(double(Saved()[0].CreateTime), double(begun), 1000) << "its show has the same number";
}

// A page lies over everything else in its place, and the tip that asks to try again must leave the button free.
TEST_F(TeamFormTest, TellsInTheBarThatAProgramIsNotSaved) {
    Dictionary::SwitchTo(Language::Russian);  // the longest texts
    EnterNew("A");
    for (int attempt = 0; attempt < 2; ++attempt) {
        Click("m_SaveButton");
        ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
        const FullDisk disk;
        SendProgram("{}");
        ASSERT_TRUE(ShowsTip("30237"));
    }
    m_Application.SavePicture("programming/NotSaved");
    const auto place = [](const QQuickItem& item) { return item.mapRectToScene(item.boundingRect()); };
    const QRectF bar = place(*Find("m_ReturnButton")->parentItem()->parentItem());
    const auto tips = UIExtension::GetUIForm(UIFormId::TipsForm)->Root()->findChildren<Label*>("m_TipText");
    ASSERT_FALSE(tips.empty());
    for (const Label* tip : tips) {
        EXPECT_LE(place(*tip->parentItem()).bottom(), bar.bottom());
        EXPECT_FALSE(place(*tip->parentItem()).intersects(place(*Find("m_SaveButton"))));
    }
}

TEST_F(TeamFormTest, LetsGoOfItsDronesWhenTheUserLeaves) {
    TestDrone drone(m_Application);
    EnterNew("A");
    EXPECT_EQ(GameEntry::DroneMgr().CurrentAppMode(), AppMode::Formation);
    Click("m_ReturnButton");
    EXPECT_FALSE(Find("m_FormationButton")->Interactable()) << "it would open a screen that nobody closes";
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "1"));
    SendProgram("{}", false);
    EXPECT_TRUE(IsLeaving());
    EXPECT_TRUE(GameEntry::DroneMgr().UdpPlaneDict().empty());
    EXPECT_TRUE(Saved().empty());
}

// Its show has flown, and the drones have new batteries.
TEST_F(TeamFormTest, LeavesTheDronesToTheNextTeam) {
    TestDrone drone(m_Application);
    EnterNew("A");
    drone.TurnOff();
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().UdpPlaneDict().empty(); }));
    ASSERT_TRUE(drone.TurnOn());
    ASSERT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().NetDeviceDict().empty(); }));
    m_Application.Frames(2);
    EXPECT_FALSE(drone.Linked());
}

// Nobody else is to land it.
TEST_F(TeamFormTest, CallsADroneBackThatWasLostInFlight) {
    TestDrone drone(m_Application);
    EnterNew("A");
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    drone.RefuseLinks();
    drone.EndLink();
    ASSERT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LostInFlight().empty(); }));
    ASSERT_TRUE(drone.AcceptLinks());
    EXPECT_TRUE(drone.Until([&] { return drone.Linked(); }));
}

TEST_F(TeamFormTest, AsksBeforeAChangedProgramIsLost) {
    EnterNew("A");
    Report(BasicFunctionName::BlocksNumber, {.SwitchOn = true, .BlocksNumber = 1});
    ASSERT_TRUE(Until([] { return GameEntry::QuitGuard().DelaysLogout(); }));
    GameEntry::QuitGuard().Quit();
    Answer(true);
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
    SendProgram(R"({"v":1})");
    EXPECT_TRUE(ShowsTip("30229"));
    m_Application.Frames(2.1);
    EXPECT_TRUE(m_Device.calls.contains("Quit"));
    EXPECT_EQ(SavedProgram(), R"({"v":1})");
}

TEST_F(TeamFormTest, MakesAShowAndPreviewsIt) {
    EnterNew("Birds");
    for (const std::vector<int>& drones : {std::vector{1}, {1, 2}}) {  // the second show takes the place of the first
        Click("m_GenerateButton");
        EXPECT_TRUE(Says(Text("30243")));
        m_Application.SavePicture("programming/CreatingShow");
        CreateShow(Show(drones));
        ASSERT_TRUE(Says(Text("30244")));
        EXPECT_EQ(Folders().size(), 1);
        m_Application.SavePicture("programming/ShowCreated");
        if (drones.size() == 1) Click("m_CancelButton");
    }
    Click("m_ConfirmButton");
    ASSERT_TRUE(Until([] { return StandInForm::Opened(UIFormId::SimulationForm); }));
    const auto show = std::any_cast<PreviewedShow>(StandInForm::Opened(UIFormId::SimulationForm)->UserData);
    EXPECT_EQ(show.info.dronenum, 2);
    EXPECT_EQ(show.info.name, "Birds");
    EXPECT_EQ(QDir(show.folder).dirName(), Folders().at(0));
    EXPECT_EQ(show.storeMode, StoreMode::Program);
    EXPECT_FALSE(Shows("m_LargeDialog"));
}

TEST_F(TeamFormTest, TellsWhyThereIsNoShow) {
    EnterNew("A");
    Click("m_GenerateButton");
    CreateShow(Show({1}, {{"landing"}}));
    ASSERT_TRUE(Says(Text("30245") + ',' + Text("30254") + " (Drone 1)"));
    m_Application.SavePicture("programming/NoShow");
    Click("m_ConfirmButton");  // try again
    CreateShow("no project");
    EXPECT_TRUE(Says(Text("30245")));
    Click("m_ConfirmButton");
    {
        const FullDisk disk;
        CreateShow(Show({1}));
        EXPECT_TRUE(Says(Text("30245")));
    }
    EXPECT_TRUE(Folders().isEmpty());
}

TEST_F(TeamFormTest, ForgetsAShowThatNobodyWaitsFor) {
    EnterNew("A");
    Click("m_GenerateButton");
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::GenerateDanceStep));
    Click("m_CancelButton");
    Report(BasicFunctionName::GenerateDanceStep, {.BlockJsonData = Show({1})});
    EXPECT_TRUE(Until([this] { return !Folders().isEmpty(); }));
    m_Application.Frames(0.5);
    EXPECT_FALSE(Shows("m_LargeDialog"));
}

TEST_F(TeamFormTest, LeadsToTheConsoleWithoutAShow) {
    EnterNew("A");
    m_Main->StoreMode = StoreMode::Program;
    m_Main->LocationMode = LocationMode::UWB;  // as the last show was flown
    m_Main->DanceStepInfo.fileId = "7";
    Click("m_FormationButton");
    EXPECT_TRUE(Until([] { return StandInForm::Opened(UIFormId::FormationForm); }));
    EXPECT_EQ(m_Main->StoreMode, StoreMode::Universal);
    EXPECT_EQ(m_Main->LocationMode, LocationMode::QR) << "as the program is flown";
    EXPECT_TRUE(m_Main->DanceStepInfo.fileId.isEmpty());
}

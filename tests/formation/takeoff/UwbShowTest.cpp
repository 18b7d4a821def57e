#include "base/TestStation.h"
#include "engine/ui/RowList.h"
#include "formation/SwarmTest.h"
#include "formation/tiles/FormationItem.h"

using enum DroneCommand;

namespace {

// Three drones between base stations, which know where they are as soon as a test says so.
class UwbShowTest : public SwarmTest {
protected:
    UwbShowTest() : SwarmTest(3) {
        for (SimulatedDrone& drone : m_Drones) {
            drone.State().isAmongStations = [this] { return m_Stations.PositionsDrones(); };
            drone.Carry(0, -50 * drone.State().id);  // as the show wants it
        }
        GameEntry::Setting().SetInt("ProgramLocationMode", int(LocationMode::UWB));
        Click("m_LocationModeButton");
        Click("m_UWBLocationButton");
        Click("m_ConfirmLocationModePanelButton");
    }

    void Calibrate(double width, double length) {
        m_Stations.State().stations = SimulatedStationState::Around(4, width, length);
        const auto before = GameEntry::StationModule().StationPostions();
        m_Stations.SayPositions();
        ASSERT_TRUE(Until([&] { return GameEntry::StationModule().StationPostions() != before; }));
        GameEntry::StationModule().SetStationCalibrated(true);
    }
    void Upload() {
        Click("m_UploadButton");
        ASSERT_TRUE(Until([&] { return Message().contains("Succeeded"); })) << Message().toStdString();
        ClickInDialog("m_ConfirmButton");
        Pass(1.5);  // they report what they hold
    }
    // What the check finds: a text for each thing.
    QStringList Check() {
        Click("m_TakeOffCheckButton");
        Click("m_ConfirmPlacementButton");
        EXPECT_TRUE(PassUntil([&] { return Find("m_LargeDialog")->Find<Button>("m_RetryButton")->Active(); }));
        QStringList results;
        for (const Widget* row : Find<RowList>("m_CheckResultsParent")->Rows())
            results += row->Find<Label>("m_Text")->Text();
        return results;
    }

    TestStation m_Stations{m_Application};
};

TEST_F(UwbShowTest, CallsStationsAsLongAsItNeedsThem) {
    const auto isOnline = [] { return GameEntry::StationModule().IsStationOnline(); };
    m_Stations.TurnOff();
    ASSERT_TRUE(Until([&] { return !isOnline(); }, 0.5));
    ASSERT_TRUE(m_Stations.TurnOn());
    EXPECT_TRUE(Until(isOnline, 0.02));
}

TEST_F(UwbShowTest, TheSwarmFliesBetweenItsStations) {
    EXPECT_FALSE(Find("m_StationButton")->property("normal").toBool());
    ChooseShow(3, 5);
    Upload();
    Click("m_TakeOffCheckButton");
    EXPECT_EQ(Tip(), Text("63024")) << "the stations don't know yet where they stand";
    Calibrate(1.5, 1);
    Pass(0.1);
    EXPECT_TRUE(Find("m_StationButton")->property("normal").toBool());

    QStringList results = Check();
    ASSERT_EQ(results.size(), 7);
    EXPECT_EQ(results[4], Text("60116"));
    EXPECT_EQ(results[5], Text("Formation.NoHeading"));
    EXPECT_EQ(results[6], Text("60118"));
    ClickInDialog("m_ConfirmButton");
    Pass(0.1);
    EXPECT_EQ(m_Form->CurrentFormationProgress(), FormationProgress::TakeOffCheck);

    m_Form->ProcedureMain()->Yaw = 30;
    results = Check();
    EXPECT_EQ(results[5], Text("60112"));
    m_Application.SavePicture("formation/uwb-check");
    ClickInDialog("m_ConfirmButton");
    Pass(0.1);
    ASSERT_EQ(m_Form->CurrentFormationProgress(), FormationProgress::Allready);
    const auto takeOff = [this](const std::function<void()>& change) {
        Click("m_TakeOffButton");
        ASSERT_TRUE(Until([&] { return Message() == Text("60101", 3, 0); })) << Message().toStdString();
        Pass(2);
        ClickInDialog("m_ConfirmButton");
        Pass(2);
        change();
        Click("m_ConfirmModifyTakeOffDelayButton");
    };
    takeOff([this] {
        m_Drones[0].EndLink();
        ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == 2; }));
    });
    EXPECT_EQ(Tip(), Text("Formation.NoDroneZero")) << "nobody would tell the others where the show lies";
    ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == 3; }));
    Pass(2);
    takeOff([this] { Type("m_TakeOffDelayInputField", "30"); });
    ASSERT_TRUE(PassUntil([&] { return m_Drones[1].Heard(BeginShow).has_value(); }));
    const int setUps = m_Drones[1].TimesHeard(SetOrigin);
    m_Drones[1].EndLink();
    for (const size_t linked : {2, 3})
        ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == linked; }));
    Pass(2);
    EXPECT_EQ(m_Drones[1].TimesHeard(SetOrigin), setUps) << "it takes off with that of the show";
    ASSERT_TRUE(PassUntil([&] { return m_Drones[2].Flight().Height() > 99; }));
    EXPECT_NEAR(-m_Drones[2].Flight().Y(), 100, 2);
}

TEST_F(UwbShowTest, ADroneThatComesLateLearnsTheHeadingOnceThereIsOne) {
    const auto comeAgain = [this] {
        m_Drones[0].EndLink();
        ASSERT_TRUE(PassUntil([&] { return !m_Drones[0].Linked(); }));
        ASSERT_TRUE(PassUntil([&] { return m_Drones[0].Linked(); }));
        Pass(2);
    };
    comeAgain();
    EXPECT_FALSE(m_Drones[0].Heard(SetOrigin));
    m_Form->ProcedureMain()->Yaw = 30;
    m_Drones[2].Lift(100);  // which is no reason to wait
    ASSERT_TRUE(PassUntil([&] { return m_Form->PilotInFlight(); }));
    comeAgain();
    ASSERT_TRUE(PassUntil([&] { return m_Drones[0].Heard(SetOrigin).has_value(); }));
    EXPECT_EQ(m_Drones[0].Heard(SetOrigin)->yaw, 30);
    EXPECT_FALSE(m_Drones[1].Heard(SetOrigin)) << "the others may be about to take off with that of their show";
}

TEST_F(UwbShowTest, AnOlderTeamLearnsThatItsShowNeedsDroneZero) {
    ChooseShow(3, 5);
    ASSERT_TRUE(QFile::remove(m_Form->ProcedureMain()->DanceStepFolderPath + "/dancestep0.dac"));
    Upload();
    Click("m_TakeOffCheckButton");
    EXPECT_EQ(Tip(), Text("Formation.ShowWithoutZero")) << "to switch it off would help nobody";
}

TEST_F(UwbShowTest, ADroneInTheWrongPlaceIsFound) {
    m_Form->ProcedureMain()->Yaw = 30;
    Calibrate(1.5, 1);
    ChooseShow(3, 5);
    Upload();
    m_Drones[1].Carry(30, -50);
    Pass(1.5);
    EXPECT_EQ(Check()[5], "Drone 1: Wrong position or heading");
    Pass(0.1);
    EXPECT_EQ(m_Form->FormationItems()[1]->Root().property("readiness"), 2);
    EXPECT_EQ(m_Form->FormationItems()[2]->Root().property("readiness"), 1);

    m_Form->ProcedureMain()->LocationMode = LocationMode::QR;
    Pass(0.1);
    EXPECT_FALSE(m_Form->FormationItems()[1]->IsOutOfPlace) << "a mat has other places";
}

TEST_F(UwbShowTest, TheStationsHaveToStandAsTheShowNeedsThem) {
    ChooseShow(3, 5);
    Upload();
    const struct {
        double width, length;
        QString tip;
    } cases[] = {{1, 1, Text("63033", 0.5f)}, {0.8, 1, Text("63033", 0.7f)}, {3.5, 1, Text("63030") + "3"}};
    for (const auto& wanted : cases) {
        Calibrate(wanted.width, wanted.length);
        Click("m_TakeOffCheckButton");
        EXPECT_TRUE(Until([&] { return Tip() == wanted.tip; })) << Tip().toStdString();
    }
    EXPECT_TRUE(Shows("m_TakeOffCheckPanel")) << "too much room is no danger";
}

TEST_F(UwbShowTest, WhoChoosesAnotherShowLearnsWhetherTheStationsHaveToMove) {
    const std::pair<double, const char*> cases[] = {
        {0.7, "Formation.StationsTooNear"}, {1.5, nullptr}, {2.5, "Formation.StationsTooFar"}};
    for (const auto& [width, tip] : cases) {
        Calibrate(width, 1);
        m_Application.Frames(4);  // earlier tips have gone
        const QString folder = m_Application.folder.filePath(QString::number(width));
        WriteShowFolder(folder, 3);
        m_Form->ProcedureMain()->DanceStepFolderPath = folder;
        Pass(0.1);
        EXPECT_EQ(Tip(), tip ? Text(tip) : QString()) << width;
    }
}

}  // namespace

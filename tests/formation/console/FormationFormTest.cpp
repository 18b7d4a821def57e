#include "base/tips/ShowMessageMgr.h"
#include "formation/SwarmTest.h"
#include "formation/tiles/FormationItem.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using enum DroneCommand;

static constexpr auto Reboot = ShutDown;

class FormationFormTest : public SwarmTest {
protected:
    explicit FormationFormTest(int droneCount = 3) : SwarmTest(droneCount) {}

    // Frame by frame, since what counts is where the finger came down.
    void Tap(const Widget& target) {
        m_Application.window.grabWindow();
        Press(Centre(target));
        m_Application.Frame();
        Release(Centre(target));
        m_Application.Frame();
    }
    void Tap(const char* name) { Tap(*Find(name)); }
    const Widget& Tile(int index) const { return m_Form->FormationItems()[index]->Root(); }
    std::vector<int> OperatedDrones() const {
        std::vector<int> ids;
        for (const SimulatedDrone& drone : m_Drones) {
            const auto order = drone.Heard(Operate);
            if (order && order->param1) ids.push_back(drone.State().id);
        }
        return ids;
    }
    void SavePicture(const char* name) { m_Application.SavePicture(QString("gallery/FormationForm-%1").arg(name)); }
};

TEST_F(FormationFormTest, PreparesItsDronesForAShow) {
    for (const SimulatedDrone& drone : m_Drones) {
        EXPECT_EQ(drone.TimesHeard(UseQrMat), 1);
        EXPECT_TRUE(drone.State().knowsItsPlace);
    }
    EXPECT_EQ(m_Form->CurrentFormationProgress(), FormationProgress::UploadDance);
    EXPECT_EQ(m_Form->FormationItems().size(), 8u) << "there is room for more";
    ChooseShow(10);
    EXPECT_EQ(m_Form->FormationItems().size(), 10u);
    ChooseShow(2);
    EXPECT_EQ(m_Form->FormationItems().size(), 3u);
}

TEST_F(FormationFormTest, AnotherShowHasToBeUploadedFirst) {
    ChooseShow(3);
    m_Form->UpdateFormationFormByFormationProgress(FormationProgress::Allready);
    Pass(0.1);
    EXPECT_TRUE(Shows("m_TakeOffButton"));
    m_Form->ProcedureMain()->DanceStepInfo.fileId = "another";
    Pass(0.1);
    EXPECT_EQ(m_Form->CurrentFormationProgress(), FormationProgress::UploadDance);
    EXPECT_FALSE(Shows("m_TakeOffButton"));
}

// As after a restart of the application in the middle of a show.
TEST_F(FormationFormTest, LandsDronesThatFlyWhateverTheStepIs) {
    m_Form->UpdateFormationFormByFormationProgress(FormationProgress::AbortTakeOffCheck);
    m_Drones[1].Lift(100);
    ASSERT_TRUE(PassUntil([&] { return m_Form->PilotInFlight(); }));
    EXPECT_EQ(TextOf("m_TipsText"), Text("50210"));
    for (const auto progress : {FormationProgress::Preparing, FormationProgress::Loading,
                                FormationProgress::UploadDance, FormationProgress::AbortTakeOffCheck}) {
        m_Form->UpdateFormationFormByFormationProgress(progress);
        m_Application.Frame();
        EXPECT_TRUE(Shows("m_TakeOffButton")) << int(progress);
    }
    Tap("m_TakeOffButton");
    Answer(true);
    EXPECT_TRUE(PassUntil([&] { return m_Drones[1].TimesHeard(Land) == 3; }));
}

TEST_F(FormationFormTest, IsLeftOnlyWithAllDronesOnTheGround) {
    m_Drones[1].Lift(100);
    ASSERT_TRUE(PassUntil([&] { return m_Form->PilotInFlight(); }));
    Tap("m_ReturnButton");
    Answer(true);
    Pass(0.5);
    EXPECT_TRUE(m_Drones[0].Linked());
    Tap("m_TakeOffButton");
    Answer(true);
    ASSERT_TRUE(PassUntil([&] { return !m_Form->PilotInFlight(); }));
    Tap("m_ReturnButton");
    Answer(true);
    for (const SimulatedDrone& drone : m_Drones) {
        EXPECT_TRUE(PassUntil([&] { return !drone.Linked(); }));
        EXPECT_EQ(drone.TimesHeard(UseQrMat), 2);
    }
    EXPECT_EQ(GameEntry::DroneMgr().CurrentAppMode(), AppMode::Other) << "a swarm would be linked again at once";
}

TEST_F(FormationFormTest, ADroneThatFliesKeepsItsWayToFindItsPlace) {
    m_Drones[0].Lift(100);
    ASSERT_TRUE(PassUntil([&] { return m_Form->PilotInFlight(); }));
    Tap("m_LocationModeButton");
    Tap("m_UWBLocationButton");
    Tap("m_ConfirmLocationModePanelButton");
    EXPECT_EQ(Tip(), Text("90025"));
    EXPECT_EQ(m_Form->CurrentLocationMode(), LocationMode::QR);
    m_Drones[0].EndLink();
    ASSERT_TRUE(PassUntil([&] { return !m_Drones[0].Linked(); }));
    ASSERT_TRUE(PassUntil([&] { return m_Drones[0].Linked(); }));
    Pass(2);
    EXPECT_EQ(m_Drones[0].TimesHeard(UseQrMat), 1) << "from when it stood on the ground";
}

TEST_F(FormationFormTest, AllDronesFollowTheConfirmedPositioning) {
    Tap("m_LocationModeButton");
    Tap("m_UWBLocationButton");
    Tap("m_TipsText");  // somewhere else
    EXPECT_FALSE(Shows("m_LocationModePanel"));
    EXPECT_EQ(m_Form->CurrentLocationMode(), LocationMode::QR);
    Tap("m_LocationModeButton");
    Tap("m_UWBLocationButton");
    SavePicture("positioning");
    Tap("m_ConfirmLocationModePanelButton");
    EXPECT_EQ(m_Form->CurrentLocationMode(), LocationMode::UWB);
    EXPECT_EQ(GameEntry::Setting().GetInt("LocationMode"), int(LocationMode::UWB));
    EXPECT_TRUE(PassUntil([&] { return m_Drones[2].TimesHeard(UseQrMat) == 2; }));
    EXPECT_TRUE(Shows("m_StationButton"));
    Tap(Tile(0));
    SavePicture("stations");
    EXPECT_TRUE(Shows("m_DetailPanel") && Shows("m_UploadButton"));
    EXPECT_FALSE(Find("m_DetailPanel")->ScreenRect().intersects(Find("m_UploadButton")->ScreenRect()));
}

TEST_F(FormationFormTest, ShowsOneDroneUntilSomethingElseIsTouched) {
    Tap(Tile(1));
    Pass(0.2);
    EXPECT_EQ(TextOf("m_DetailPanel/m_PlaneIdText"), "Drone 1");
    EXPECT_THAT(OperatedDrones(), ElementsAre(1));
    Tap(Tile(2));
    Pass(0.2);
    EXPECT_EQ(TextOf("m_DetailPanel/m_PlaneIdText"), "Drone 2");
    EXPECT_THAT(OperatedDrones(), ElementsAre(2));
    SavePicture("detail");
    Tap("m_TipsText");
    Pass(0.2);
    EXPECT_FALSE(Shows("m_DetailPanel"));
    EXPECT_THAT(OperatedDrones(), ElementsAre());
}

TEST_F(FormationFormTest, WhoTapsOnLiftsNoDrone) {
    const auto mayTakeOff = [this] { return Find("m_DetailPanel")->Find<Button>("m_TakeOffButton")->Interactable(); };
    Tap(Tile(1));
    EXPECT_FALSE(mayTakeOff()) << "the second tap is meant for the tile";
    Pass(1.2);
    EXPECT_TRUE(mayTakeOff());
    Tap("m_DetailPanel/m_TakeOffButton");
    Tap("m_RebootButton");
    ASSERT_TRUE(PassUntil([this] { return m_Drones[1].Flight().Height() > 80; }));
    Tap("m_DetailPanel/m_TakeOffButton");
    ASSERT_TRUE(PassUntil([this] { return m_Form->FormationItems()[1]->NetDevice()->OnGround(); }));
    Pass(1);
    EXPECT_FALSE(mayTakeOff());
    Tap("m_DetailPanel/m_TakeOffButton");
    EXPECT_TRUE(PassUntil(mayTakeOff));
    EXPECT_EQ(m_Drones[1].TimesHeard(TakeOff), 1);
    EXPECT_EQ(m_Drones[1].TimesHeard(Reboot), 0) << "it flew already, though it hadn't said so yet";
}

TEST_F(FormationFormTest, TheShownDroneStaysTheSameWhenOthersComeAndGo) {
    m_Drones[0].TurnOff();
    ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == 2; }));
    Tap(Tile(0));
    ASSERT_EQ(TextOf("m_DetailPanel/m_PlaneIdText"), "Drone 1");
    m_Drones[0].TurnOn();
    ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == 3; }));
    EXPECT_EQ(TextOf("m_DetailPanel/m_PlaneIdText"), "Drone 1");
    EXPECT_TRUE(m_Form->FormationItems()[1]->Selected);
    Tap("m_RebootButton");
    EXPECT_TRUE(PassUntil([&] { return m_Drones[1].TimesHeard(Reboot) == 1; }));
    EXPECT_EQ(m_Drones[0].TimesHeard(Reboot), 0);
    EXPECT_FALSE(Shows("m_DetailPanel"));
}

TEST_F(FormationFormTest, AFailedUploadStaysWithItsDroneWhenOthersGo) {
    ChooseShow(3);
    m_Drones[1].Answer(AcceptFile, 5);
    Tap("m_UploadButton");
    ASSERT_TRUE(PassUntil([&] { return Message().contains("Succeeded"); }));
    ClickInDialog("m_ConfirmButton");
    m_Drones[0].TurnOff();
    ASSERT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == 2; }));
    EXPECT_TRUE(m_Form->FormationItems()[0]->UploadDanceFailure);
    EXPECT_FALSE(m_Form->FormationItems()[1]->UploadDanceFailure);
}

TEST_F(FormationFormTest, ADroneGetsANumberThatNobodyHas) {
    Tap(Tile(1));
    const auto refuses = [&](const QString& number, const QString& tip) {
        Tap("m_ModifyButton");
        Type("m_NewIdInputField", number);
        Tap("m_ModifyPlaneIdPanel/m_ConfirmButton");
        EXPECT_EQ(TextOf("m_ModifyPlaneIdPanel/m_TipsText"), tip);
        Tap("m_ModifyPlaneIdPanel/m_CancelButton");
    };
    refuses("1", Text("60037"));
    refuses("2", Text("60038", 2));
    Tap("m_ModifyButton");
    Tap("m_ModifyPlaneIdPanel/m_ConfirmButton");
    EXPECT_EQ(TextOf("m_ModifyPlaneIdPanel/m_TipsText"), Text("60039"));
    Type("m_NewIdInputField", "\r");
    EXPECT_EQ(TextOf("m_ModifyPlaneIdPanel/m_TipsText"), Text("60039")) << "nothing isn't the number 0";
    Type("m_NewIdInputField", "1200\r");
    EXPECT_EQ(Typed("m_NewIdInputField"), "999");
    Tap("m_ModifyPlaneIdPanel/m_ConfirmButton");
    EXPECT_TRUE(PassUntil([&] { return m_Drones[1].State().id == 999; }));
    EXPECT_FALSE(Shows("m_DetailPanel"));
}

TEST_F(FormationFormTest, LooksForAPlaceOnTheMatThreeTimes) {
    const auto getLost = [&] {
        m_Drones[0].State().sensorsHealthy &= ~SimulatedDroneState::QrPositioning;
        Pass(1.1);
    };
    getLost();
    Tap(Tile(0));
    for (int time = 1; time <= 3; ++time) {
        Tap("m_LocationButton");
        Tap("m_LocationButton");  // too early
        ASSERT_TRUE(PassUntil([&] { return m_Drones[0].TimesHeard(UseQrMat) == 1 + time; }));
        getLost();
    }
    Tap("m_LocationButton");
    EXPECT_EQ(Tip(), Text("60121"));
    EXPECT_EQ(m_Drones[0].TimesHeard(UseQrMat), 4);
}

TEST_F(FormationFormTest, WarnsOfWhatGoesWrongInTheAirOnceUntilItComesBack) {
    const auto hasWarned = [&](int percent) {
        m_Drones[2].State().battery = percent;
        GameEntry::ShowMessageMgr().ShowBlackTip("nothing");
        Pass(1);
        return Tip() == Text("60080");
    };
    EXPECT_FALSE(hasWarned(10)) << "it stands on the ground";
    m_Drones[2].Lift(100);
    ASSERT_TRUE(PassUntil([&] { return m_Form->PilotInFlight(); }));
    EXPECT_FALSE(hasWarned(50));
    EXPECT_TRUE(hasWarned(9));
    EXPECT_FALSE(hasWarned(8));
    EXPECT_FALSE(hasWarned(50));
    EXPECT_TRUE(hasWarned(9));
}

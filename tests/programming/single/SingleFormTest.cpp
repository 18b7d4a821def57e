#include "base/drone/DroneProgram.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "programming/page/WebForm.h"
#include "programming/single/SingleScreenTest.h"

class SingleFormTest : public SingleScreenTest {
protected:
    SingleGameProgrammingAdapter& Runner() { return static_cast<SingleProgramming*>(m_Main->CurrentGame())->Runner(); }
    void Hold(double seconds) {
        const QPoint button = Centre(*Find("m_TakeOffButton"));
        Press(button);
        m_Application.Frames(seconds);
        Release(button);
    }
    void SendTakeOff() {
        Report(BasicFunctionName::LaunchHeight, {.Height = 1, .Speed = 0.5f});
        EXPECT_TRUE(Until([this] { return GameEntry::DroneMgr().PilotInFlight(false); }));
    }
    void SlideToStop() {
        Click("m_LockButton");
        const auto& slider = *Find("m_LockSlider");
        const auto at = [&](double x) { return slider.mapToScene({x, slider.height() / 2}).toPoint(); };
        Drag(at(60), at(slider.width() - 2));
    }
};

TEST_F(SingleFormTest, RunsPausesAndResetsTheSimulation) {
    EnterNew("A");
    const Widget& run = *Find("m_RunningButton");
    Click(run);
    EXPECT_TRUE(IsAskedFor(FunctionReturnType::StartCommand));
    EXPECT_TRUE(run.property("playing").toBool());
    EXPECT_FALSE(Find("m_TakeOffButton")->Interactable());
    Click(run);
    EXPECT_TRUE(Runner().IsPaused());
    EXPECT_FALSE(run.property("playing").toBool());
    EXPECT_TRUE(Find("m_TakeOffButton")->Interactable());
    Click("m_ResetButton");
    EXPECT_TRUE(IsAskedFor(FunctionReturnType::StopCommand));
    EXPECT_FALSE(Runner().IsRunSimulation());
}

TEST_F(SingleFormTest, FliesTheRealDroneWhileItsButtonIsHeld) {
    EnterNew("A");
    Hold(1.4);
    EXPECT_TRUE(ShowsTip("90020"));
    TestDrone drone(m_Application);
    m_Application.Frames(2);
    Hold(0.1);
    EXPECT_FALSE(Runner().IsRunRealMachine());
    Hold(1.4);
    ASSERT_TRUE(Runner().IsRunRealMachine());
    SendTakeOff();
    ASSERT_TRUE(drone.Until([&] { return Find("m_TakeOffButton")->property("flying").toBool(); }));
    EXPECT_FALSE(Find("m_ResetButton")->Interactable());
    Hold(1.4);
    EXPECT_FALSE(Runner().IsRunRealMachine());
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Land) && !drone.Flight().Airborne(); }));
}

TEST_F(SingleFormTest, WhoHoldsLandUntilTheDroneIsDownDoesNotLiftItAgain) {
    TestDrone drone(m_Application);
    EnterNew("A");
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() > 80; }));
    GameEntry::DroneMgr().LinkedManager().Land();
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() < 10; }));
    const Widget& button = *Find("m_TakeOffButton");
    Press(Centre(button));
    ASSERT_TRUE(drone.Until([&] { return !button.property("flying").toBool(); }));
    EXPECT_FALSE(button.Interactable());
    m_Application.Frames(3);
    EXPECT_FALSE(Runner().IsRunRealMachine());
    Release(Centre(button));
    Hold(1.4);
    EXPECT_TRUE(Runner().IsRunRealMachine());
}

// Its next take-off block would lift the drone again.
TEST_F(SingleFormTest, EndsAProgramWhoseDroneStands) {
    TestDrone drone(m_Application);
    EnterNew("A");
    Hold(1.4);
    ASSERT_TRUE(Runner().IsRunRealMachine());
    Hold(1.4);
    EXPECT_FALSE(Runner().IsRunRealMachine());
}

// A drone may fly its program alone, and only this screen and the one in front can stop it.
TEST_F(SingleFormTest, StaysOpenForWhoTapsBackTwiceInPython) {
    EnterNew("A");
    const Widget& back = *Find("m_ReturnButton");
    QString error;
    const QString table = QString("\t%1\t\tPythonForm\tDefault\tFalse\tFalse\n").arg(int(UIFormId::PythonForm));
    ASSERT_TRUE(GameEntry::DataTable().Load("GameMain.DRUIForm", {}, table, error)) << error.toStdString();
    Open(UIFormId::PythonForm, static_cast<SingleProgramming*>(m_Main->CurrentGame()));
    m_Application.window.grabWindow();
    const auto area = [](const Widget& widget) { return widget.mapRectToScene(widget.boundingRect()); };
    const QRectF both = area(back) & area(*Find("m_ReturnButton"));
    ASSERT_FALSE(both.isEmpty());
    QTest::mouseDClick(&m_Application.window, Qt::LeftButton, {}, both.center().toPoint());
    m_Application.Frame();
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::PythonForm));
    EXPECT_TRUE(back.Interactable()) << "it is on its way out";
}

TEST_F(SingleFormTest, LandsADroneThatWasLostInTheAirOnceItIsBack) {
    TestDrone drone(m_Application);
    EnterNew("A");
    Hold(1.4);
    SendTakeOff();
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() > 80; }));
    drone.RefuseLinks();
    drone.EndLink();
    ASSERT_TRUE(drone.Until([this] { return !Runner().IsRunRealMachine(); }));
    m_Application.Frame();
    EXPECT_TRUE(Find("m_ResetButton")->Interactable()) << "the scene doesn't wait for it";
    Hold(1.4);
    EXPECT_TRUE(ShowsTip("Flight.LandsOnceBack"));
    ASSERT_TRUE(drone.AcceptLinks());
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Land) && !drone.Flight().Airborne(); }));
}

// The next take-off block would start the motors in the hand that picks the drone up.
TEST_F(SingleFormTest, EndsTheProgramBeforeItStopsTheMotors) {
    TestDrone drone(m_Application);
    EnterNew("A");
    Hold(1.4);
    SendTakeOff();
    SlideToStop();
    EXPECT_FALSE(Runner().IsRunRealMachine());
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Disarm).has_value(); }));
    const int takeOffs = drone.TimesHeard(DroneCommand::TakeOff);
    Report(BasicFunctionName::LaunchHeight, {.Height = 1, .Speed = 0.5f});
    m_Application.Frames(1);
    EXPECT_EQ(drone.TimesHeard(DroneCommand::TakeOff), takeOffs);
}

TEST_F(SingleFormTest, StopsADroneThatFliesAlone) {
    TestDrone drone(m_Application);
    EnterNew("A");
    const auto device = GameEntry::DroneMgr().LinkedPlane()->NetDevice();
    DroneProgram::NoteStart(*device);
    GameEntry::DroneMgr().Disconnect(device, Unbind::RunsPython);
    SlideToStop();
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::Beacon) == 5; }));
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::Beacon) == 10; })) << "it may have been away";
}

// Ten seconds after its start. The program may still let it take off once more.
TEST_F(SingleFormTest, EndsTheProgramOfADroneThatIsLinkedAgain) {
    TestDrone drone(m_Application);
    EnterNew("A");
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() > 80; }));
    Hold(1.4);
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::Beacon) == 5; }));
    SlideToStop();
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::Beacon) == 10; }));
}

TEST_F(SingleFormTest, LeavesNoDroneThatHasJustTakenOff) {
    TestDrone drone(m_Application);
    EnterNew("A");
    Hold(1.4);
    SendTakeOff();
    m_Requests.clear();
    Click("m_ReturnButton");
    EXPECT_TRUE(ShowsTip("90025"));
    EXPECT_TRUE(m_Requests.empty()) << "who returns first asks the page for the program";
}

TEST_F(SingleFormTest, LeavesNoDroneThatTakesOffAfterTheQuestion) {
    TestDrone drone(m_Application);
    EnterNew("A");
    Click("m_ReturnButton");
    SendProgram("{}");
    ASSERT_TRUE(Until([] { return IsAsked(); }));
    Answer(true);
    ASSERT_TRUE(IsAskedFor(FunctionReturnType::SaveProgram, "0"));
    SendProgram("{}");
    ASSERT_TRUE(ShowsTip("30229"));
    ASSERT_TRUE(Runner().PlayOnRealMachine());
    SendTakeOff();
    EXPECT_TRUE(drone.Until([] { return Tip() == Text("90025"); }));
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId", -1), -1);
}

// A program no longer steers it: somebody has to land it.
TEST_F(SingleFormTest, TellsOfADroneThatComesBackFlying) {
    TestDrone drone(m_Application);
    EnterNew("A");
    Hold(1.4);
    SendTakeOff();
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() > 80; }));
    drone.EndLink();
    ASSERT_TRUE(drone.Until([this] { return !Runner().IsRunRealMachine(); }));
    drone.Link();
    ASSERT_TRUE(drone.Until([] { return Tip() == Text("30239"); }));
    GameEntry::DroneMgr().LinkedManager().Land();
    EXPECT_TRUE(drone.Until([] { return Tip() != Text("30239"); }));
}

TEST_F(SingleFormTest, NamesThePresentViewOnItsButton) {
    EnterNew("A");
    const auto name = [this](const char* button) { return Find(button)->property("text").toString(); };
    EXPECT_EQ(name("m_DefaultViewButton"), Text("30213"));
    Click("m_DefaultViewButton");
    m_Application.SavePicture("programming/Views");
    Click("m_TopViewButton");
    EXPECT_FALSE(Shows("m_ViewButtonsPanel"));
    EXPECT_EQ(name("m_DefaultViewButton"), Text("30217"));
    EXPECT_EQ(name("m_TopViewButton"), Text("30213"));
    Click("m_ResetButton");
    EXPECT_EQ(name("m_DefaultViewButton"), Text("30213"));
    Click("m_DefaultViewButton");
    m_Application.Frames(0.1);  // the finger has gone
    Click("m_DayNightButton");
    EXPECT_FALSE(Shows("m_ViewButtonsPanel"));
    EXPECT_TRUE(Shows("m_DayNightPanel"));
}

TEST_F(SingleFormTest, ShowsTheBlocksThatNeedAMissingLibrary) {
    EnterNew("A");
    const auto turnWheel = [this](int notches) {
        QWheelEvent wheel({700, 500}, {700, 500}, {}, {0, 120 * notches}, {}, {}, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&m_Application.window, &wheel);
        m_Application.Frame(0.1);
    };
    const Widget& picture = *Find("m_UnvalidBlockImage");
    for (int visit = 0; visit < 2; ++visit) {
        Click("m_UnvalidBlockButton");
        ASSERT_TRUE(Shows("m_UnvalidBlockPanel"));
        m_Application.SavePicture("programming/Unsupported");
        EXPECT_EQ(picture.scale(), 1) << "also after it was changed";
        turnWheel(100);
        EXPECT_EQ(picture.scale(), 5);
        turnWheel(-100);
        EXPECT_EQ(picture.scale(), 0.5);
        Click("m_CloseUnvalidBlockButton");
        EXPECT_FALSE(Shows("m_UnvalidBlockPanel"));
    }
}

TEST_F(SingleFormTest, ShowsTheSceneWhereThePageLeavesRoom) {
    EnterNew("A");
    const auto area = [this] {
        m_Application.Frame();
        m_Application.Frame();
        return GameEntry::Scene().GetWorld().MainCamera()->ScreenArea().value_or(QRectF());
    };
    EXPECT_EQ(area(), QRectF(1550, 70, 370, 1010));
    Click("m_ShowOrHideBlockButton");
    EXPECT_EQ(area(), QRectF(0, 70, 1920, 1010));
}

#include "base/drone/DroneProgram.h"
#include "base/QuitGuard.h"
#include "engine/ui/Slider.h"
#include "piloting/PilotTest.h"

class TakeOff : public PilotTest {
protected:
    void Hold(double seconds) {
        Press(Centre(*m_Button));
        m_Application.Frames(seconds);
        Release(Centre(*m_Button));
    }
    static bool Flies(const SimulatedDrone& drone) { return drone.Flight().Height() > 80; }
    // It takes off, its link breaks, and the user taps "Land".
    void LandWhileLost(TestDrone& drone) {
        Hold(1.4);
        ASSERT_TRUE(drone.Until([&] { return m_Form->Flying() && Flies(drone); }));
        drone.RefuseLinks();
        drone.EndLink();
        ASSERT_TRUE(Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
        m_Application.Frame();
        Hold(0.1);
        Answer(true);
    }

    const Widget* m_Button = Find("m_TakeOffButton");
};

TEST_F(TakeOff, TakesAHoldOfAMoment) {
    TestDrone drone(m_Application);
    Press(Centre(*m_Button));
    m_Application.Frames(0.7);
    EXPECT_NEAR(Find<Slider>("m_TakeOffProgressImage")->Value(), 0.5, 0.05);
    EXPECT_FALSE(drone.Heard(DroneCommand::TakeOff));
    m_Application.Frames(0.6);
    EXPECT_FALSE(Shows("m_TakeOffProgressPanel"));
    ASSERT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::TakeOff).has_value(); }));
    EXPECT_EQ(drone.Heard(DroneCommand::TakeOff)->param1, 100);
    Release(Centre(*m_Button));
    EXPECT_TRUE(drone.Until([&] { return Flies(drone); }));
}

TEST_F(TakeOff, IsLeftOffWithTheFinger) {
    TestDrone drone(m_Application);
    Hold(0.1);
    EXPECT_TRUE(Shows("m_TakeOffProgressPanel"));  // says what to do
    m_Application.Frames(3.1);
    EXPECT_FALSE(Shows("m_TakeOffProgressPanel"));
    Hold(1.1);
    m_Application.Frame();
    EXPECT_FALSE(Shows("m_TakeOffProgressPanel"));

    Press(Centre(*m_Button));
    QTest::mouseMove(&m_Application.window, Centre(*m_Button) - QPoint(0, 300));
    m_Application.Frames(2);
    Release(Centre(*m_Button) - QPoint(0, 300));

    Press(Centre(*m_Button));
    UIExtension::OpenDialog({.Mode = 1});  // comes over the finger
    m_Application.Frames(2);
    QTest::qWait(100);
    EXPECT_FALSE(drone.Heard(DroneCommand::TakeOff));
}

TEST_F(TakeOff, GoesOnWhileTheFingerRollsOverTheRim) {
    TestDrone drone(m_Application);
    const QPoint rim = Centre(*m_Button) + QPoint(int(m_Button->ScreenRect().width()) / 2 - 2, 0);
    Press(rim);
    QTest::mouseMove(&m_Application.window, rim + QPoint(5, 0));
    m_Application.Frames(1.3);
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::TakeOff).has_value(); }));
    Release(rim + QPoint(5, 0));
}

TEST_F(TakeOff, GoesOnWhileTheOtherThumbComesToItsStick) {
    TestDrone drone(m_Application);
    Touch().press(0, Centre(*m_Button)).commit();
    m_Application.Frames(0.5);
    Touch().stationary(0).press(1, Centre(*m_Left)).commit();
    m_Application.Frames(0.8);
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::TakeOff).has_value(); }));
}

TEST_F(TakeOff, NeedsADrone) {
    Hold(1.4);
    EXPECT_EQ(Tip(), Text("90020"));
}

// By somebody who tries again and again.
TEST_F(TakeOff, LiftsNoDroneBeforeTheUserCanNoticeIt) {
    Hold(1.4);
    Press(Centre(*m_Button));
    m_Application.Frames(0.5);
    TestDrone drone(m_Application);
    m_Application.Frames(0.5);
    Release(Centre(*m_Button));
    m_Application.Frames(0.2);
    Hold(1.4);
    EXPECT_FALSE(drone.Heard(DroneCommand::TakeOff));
    Hold(1.4);
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::TakeOff).has_value(); }));
}

TEST_F(TakeOff, NeedsUpToDateSoftware) {
    TestDrone drone(m_Application, {.systemVersion = 1400});
    Hold(1.4);
    m_Application.Frames(0.5);
    EXPECT_EQ(Tip(), Text("12348"));
    EXPECT_FALSE(drone.Heard(DroneCommand::TakeOff));

    m_Left->OnDragging({-1000, -1000});  // both down and outward
    m_Right->OnDragging({1000, -1000});
    Pass(drone, 5);
    EXPECT_EQ(drone.Flight().CurrentPhase(), SimulatedDroneFlight::Phase::Standby);
}

TEST_F(TakeOff, BecomesLandingInTheAirWhichIsAskedFor) {
    TestDrone drone(m_Application);
    Hold(1.4);
    ASSERT_TRUE(drone.Until([&] { return m_Form->Flying() && Flies(drone); }));
    EXPECT_FALSE(IsAsked()) << "the press that took off doesn't land";
    for (const double seconds : {0.1, 1.4}) {
        Hold(seconds);
        Answer(false);
    }
    m_Application.Frames(0.2);
    EXPECT_EQ(drone.TimesHeard(DroneCommand::TakeOff), 1);
    EXPECT_FALSE(drone.Heard(DroneCommand::Land));

    Hold(1.4);
    Answer(true);
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Land) && !drone.Flight().Airborne(); }));
}

// Its own program may let it take off once more.
TEST_F(TakeOff, EndsTheProgramOfADroneThatLands) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([&] { return m_Form->Flying(); }));
    Hold(0.1);
    Answer(true);
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::Beacon) == 5; }));
}

TEST_F(TakeOff, LandsADroneThatWasLostInTheAirOnceItIsBack) {
    TestDrone drone(m_Application);
    LandWhileLost(drone);
    ASSERT_TRUE(drone.AcceptLinks());
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Land) && !drone.Flight().Airborne(); }));
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::Beacon) == 5; })) << "for its own program";
}

// Somebody else may fly it by now.
TEST_F(TakeOff, LeavesTheDroneBeforeAloneWhileItsOwnIsLost) {
    TestDrone before(m_Application, {.address = LoopbackAddress(2), .id = 2});
    DroneProgram::NoteStart(*GameEntry::DroneMgr().LinkedPlane()->NetDevice());
    TestDrone drone(m_Application);
    LandWhileLost(drone);
    Pass(drone, 1);
    EXPECT_EQ(before.TimesHeard(DroneMessage::Beacon), 0);
}

// The drone may report a second ago that it stands.
TEST_F(TakeOff, CountsAsFlightAtOnce) {
    TestDrone drone(m_Application);
    drone.Ignore(DroneCommand::TakeOff);
    Hold(1.4);
    EXPECT_TRUE(m_Form->Flying());
    EXPECT_TRUE(GameEntry::QuitGuard().DelaysLogout());
    Click("m_ReturnButton");
    Answer(true);
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::AerialForm));
    EXPECT_TRUE(drone.Until([&] { return !m_Form->Flying(); }));  // it never did
    EXPECT_FALSE(GameEntry::QuitGuard().DelaysLogout());
}

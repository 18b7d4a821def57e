#include "engine/data/Log.h"
#include "engine/ui/widgets/CustomSlider.h"
#include "piloting/PilotTest.h"

class EmergencyStopTest : public PilotTest {
protected:
    void DragTo(double part) {
        const auto at = [this](double value) {
            return m_Slider->mapToScene({28 + value * (m_Slider->width() - 56), m_Slider->height() / 2}).toPoint();
        };
        Drag(at(0.14), at(part));
    }
    CustomSlider* m_Slider = Find<CustomSlider>("m_LockSlider");
};

TEST_F(EmergencyStopTest, TakesTheWholeWay) {
    TestDrone drone(m_Application);
    EXPECT_FALSE(m_Slider->Active());
    Click("m_LockButton");
    m_Application.Frames(0.2);
    EXPECT_EQ(Tip(TipsLevel::Red), Text("30240"));
    DragTo(0.9);
    EXPECT_FLOAT_EQ(m_Slider->Value(), 0.14f);
    EXPECT_TRUE(m_Slider->Active());
    DragTo(1.2);
    EXPECT_FALSE(m_Slider->Active());
    ASSERT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Disarm).has_value(); }));
    m_Application.Frames(0.2);
    EXPECT_EQ(drone.TimesHeard(DroneCommand::Disarm), 1);
}

TEST_F(EmergencyStopTest, SaysThatNoDroneHeardIt) {
    Click("m_LockButton");
    m_Application.Frames(0.2);
    DragTo(1.2);
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("90020"));
}

TEST_F(EmergencyStopTest, LandsADroneThatWasLostOnceItIsBack) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([&] { return m_Form->Flying(); }));
    drone.RefuseLinks();
    drone.EndLink();
    ASSERT_TRUE(drone.Until([] { return Tip(TipsLevel::Yellow) == Text("90106"); }));
    const LogCapture log;
    Click("m_LockButton");
    m_Application.Frames(0.2);
    DragTo(1.2);
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("Flight.LandsOnceBack"));
    EXPECT_FALSE(log.Contains(LogLevel::Info, Text("90106"))) << "that was told when it was lost";

    ASSERT_TRUE(drone.AcceptLinks());
    drone.Link();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(DroneCommand::Land).has_value(); }));
}

TEST_F(EmergencyStopTest, GoesWhenNobodyTouchesIt) {
    Click("m_LockButton");
    m_Application.Frames(4.9);
    EXPECT_TRUE(m_Slider->Active());
    Press(Centre(*m_Slider));
    m_Application.Frames(6);
    EXPECT_TRUE(m_Slider->Active());
    Release(Centre(*m_Slider));
    m_Application.Frames(5.1);
    EXPECT_FALSE(m_Slider->Active());
    m_Application.Frames(1);
    EXPECT_EQ(Tip(TipsLevel::Red), "");
}

TEST_F(EmergencyStopTest, NeedsAFingerThatIsLiftedHere) {
    TestDrone drone(m_Application);
    Click("m_LockButton");
    const QPoint end = m_Slider->mapToScene({m_Slider->width() - 10, m_Slider->height() / 2}).toPoint();
    Press(Centre(*m_Slider));
    MoveTo(end);
    ASSERT_EQ(m_Slider->Value(), 1);
    QWindow other;  // a phone call, say
    other.show();
    other.requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&other));
    m_Application.Frames(0.1);
    Release(end);
    const int heard = drone.TimesHeard(DroneMessage::ManualControl);
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::ManualControl) > heard + 3; }));
    EXPECT_FALSE(drone.Heard(DroneCommand::Disarm));
}

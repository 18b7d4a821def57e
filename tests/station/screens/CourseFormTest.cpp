/*
 * Drives the course form with a simulated drone and device and checks which heading ends up in the
 * shared Yaw and in the drone. A click on the button takes the number from the field into Yaw, and
 * the drone then hears it as part of SetOrigin. An empty field or a drone in the air leads to a
 * tip instead. On a phone the compass fills the field until the user types a number.
 */
#include "station/screens/StationScreenTest.h"

static constexpr auto SetOrigin = DroneCommand::SetOrigin;

class CourseFormTest : public StationScreenTest {
protected:
    explicit CourseFormTest(DeviceKind device = DeviceKind::Linux) : StationScreenTest(device) {}
    void OpenForm() { Open(UIFormId::CourseForm, Shared()); }
};

class CourseFormOnPhoneTest : public CourseFormTest {
protected:
    CourseFormOnPhoneTest() : CourseFormTest(DeviceKind::Android) {}
};

TEST_F(CourseFormTest, SendsOnlyAHeadingThatWasEntered) {
    TestDrone drone(m_Application);
    Shared()->Yaw = ProcedureMain::YawNotSet;
    OpenForm();
    EXPECT_EQ(Typed("m_CourseInputField"), "");
    Click("m_CourseButton");
    EXPECT_TRUE(Says(Text("90047")));
    EXPECT_EQ(Shared()->Yaw, ProcedureMain::YawNotSet);

    Type("m_CourseInputField", "-90\r");
    m_Application.SavePicture("station/CourseForm");
    // A number that is out of range is dropped and the field returns to the last accepted one, so
    // the click below sends -90.
    Type("m_CourseInputField", "40000\r");
    EXPECT_EQ(Typed("m_CourseInputField"), "-90");
    Click("m_CourseButton");
    EXPECT_TRUE(Says(Text("63107")));
    EXPECT_EQ(Shared()->Yaw, -90);
    ASSERT_TRUE(drone.Until([&] { return drone.Heard(SetOrigin).has_value(); }));
    EXPECT_EQ(drone.Heard(SetOrigin)->yaw, -90);
}

TEST_F(CourseFormTest, DronesInTheAirKeepTheirHeading) {
    TestDrone drone(m_Application);
    Shared()->Yaw = 30;
    OpenForm();
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    Click("m_CourseButton");
    EXPECT_TRUE(Says(Text("90025")));
}

TEST_F(CourseFormOnPhoneTest, FollowsTheCompassUntilSomethingIsTyped) {
    m_Device.compassHeading = 10;
    OpenForm();
    // The field shows the compass plus 270 as a whole number, not wrapped at 360: 10 gives 280,
    // 100.9 gives 370 and 200 gives 470.
    EXPECT_EQ(Typed("m_CourseInputField"), "280");
    m_Device.compassHeading = 100.9f;
    m_Application.Frame();
    EXPECT_EQ(Typed("m_CourseInputField"), "370");
    Type("m_CourseInputField", "45\r");
    m_Device.compassHeading = 200;
    m_Application.Frame();
    EXPECT_EQ(Typed("m_CourseInputField"), "45");
    UIExtension::GetUIForm(UIFormId::CourseForm)->Close();
    EXPECT_EQ(m_Device.calls, QStringList({"SetCompass on", "SetCompass off"}));
    OpenForm();
    EXPECT_EQ(Typed("m_CourseInputField"), "470");
}

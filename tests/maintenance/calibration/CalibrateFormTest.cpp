/*
 * Runs the accelerometer calibration through its form, with a simulated drone at the other end. A
 * click sends CalibrateAccelerometer, and the drone's status texts then move the form on: one for
 * each finished face, one for the end and one for a failure. Tests that need control over these
 * texts let the drone ignore the command and send them through Warn().
 */
#include "base/ScreenTest.h"
#include "engine/ui/Slider.h"

using enum DroneCommand;

class CalibrateFormTest : public ScreenTest {
protected:
    // Needs a linked drone, whose device the form is bound to.
    UGuiForm* OpenForm() { return Open(UIFormId::CalibrateForm, GameEntry::DroneMgr().LinkedPlane()->NetDevice()); }
    int FacesDone() const {
        int done = 0;
        // The form marks a finished face with the property "done" on its widget, and a property
        // that isn't set counts as false.
        for (Widget* point : m_Screen->FindAll<Widget>("m_PointsImage")) done += point->property("done").toBool();
        return done;
    }
    void Warn(TestDrone& drone, const QByteArray& text) {
        drone.Warn(39, text);
        // Waits until the text has arrived and then runs a frame, so a check that nothing changed
        // isn't just made too early.
        EXPECT_TRUE(
            drone.Until([&] { return GameEntry::DroneMgr().StatusTexts().StatusTextContent == QString(text); }));
        m_Application.Frame();
    }
};

TEST_F(CalibrateFormTest, GuidesThroughAllSides) {
    TestDrone drone(m_Application);
    auto* form = OpenForm();
    m_Application.SavePicture("Calibrate");
    Click("m_CalibrateButton");
    EXPECT_EQ(TextOf("m_TipsText"), Text("12139", 1));
    ASSERT_TRUE(drone.Until([&] { return FacesDone() == 3; }));
    // Faces count from 0, so with three done the form shows the fourth.
    EXPECT_EQ(Find("m_ExampleImage")->property("face"), 3);
    // The bar includes the face in progress: three done and one under way give 4 of 6.
    EXPECT_FLOAT_EQ(Find<Slider>("m_ProgressImage")->Value(), 4 / 6.f);
    ASSERT_TRUE(drone.Until([&] { return TextOf("m_TipsText") == Text("12142"); }));
    EXPECT_EQ(FacesDone(), 6);
    form->Close();
    EXPECT_TRUE(drone.Until([&] { return drone.Heard(EndAccelerometer).has_value(); }));
    EXPECT_EQ(drone.TimesHeard(CalibrateAccelerometer), 1);
    // Closing the form ends the calibration on the drone once, even though all faces were done.
    EXPECT_EQ(drone.TimesHeard(EndAccelerometer), 1);
}

TEST_F(CalibrateFormTest, BeginsAnewAfterEachFailure) {
    TestDrone drone(m_Application);
    drone.Ignore(CalibrateAccelerometer);
    OpenForm();
    for (int attempt = 1; attempt <= 2; ++attempt) {
        SCOPED_TRACE(attempt);
        Click("m_CalibrateButton");
        ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(CalibrateAccelerometer) == attempt; }));
        EXPECT_FALSE(Shows("m_CalibrateButton"));
        // The first attempt fails after some progress and the second before any, and both must
        // leave the form ready to start.
        if (attempt == 1) {
            Warn(drone, "acc_cal_0_ok");
            Warn(drone, "acc_cal_ok");  // of no face
            EXPECT_EQ(FacesDone(), 1);
        }
        Warn(drone, "acc_cal_failed");
        EXPECT_EQ(TextOf("m_TipsText"), Text("12140"));
        EXPECT_TRUE(Shows("m_CalibrateButton"));
        EXPECT_EQ(FacesDone(), 0);
    }
}

TEST_F(CalibrateFormTest, HearsItsOwnDroneAlone) {
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);  // in which several are linked
    TestDrone drone(m_Application);
    drone.Ignore(CalibrateAccelerometer);
    OpenForm();
    // Linked after the form was opened, so the form stays with the first drone.
    TestDrone other(m_Application, {.address = LoopbackAddress(2), .id = 2});
    Click("m_CalibrateButton");
    Warn(other, "acc_cal_0_ok");
    EXPECT_EQ(FacesDone(), 0);
    Warn(drone, "acc_cal_1_ok");
    EXPECT_EQ(FacesDone(), 1);
}

TEST_F(CalibrateFormTest, GoesOnWithItsDroneAfterTheLinkWasLost) {
    TestDrone drone(m_Application);
    OpenForm();
    Click("m_CalibrateButton");
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(CalibrateAccelerometer) == 1; }));
    // Must come before the link ends, or the drone could be linked again before the form is seen
    // without one.
    drone.RefuseLinks();
    drone.EndLink();
    ASSERT_TRUE(drone.Until([&] { return TextOf("m_TipsText") == Text("12140"); }));
    Click("m_CalibrateButton");
    EXPECT_EQ(Tip(), Text("90019"));
    ASSERT_TRUE(drone.AcceptLinks());
    drone.Link();
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().StatusTexts().StatusTextContent.endsWith("_ok"); }))
        << "it goes on by itself";
    m_Application.Frame();
    // The drone still reports faces of the old run, but the form gave that run up and counts none
    // until the next click.
    EXPECT_EQ(FacesDone(), 0);
    Click("m_CalibrateButton");
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(CalibrateAccelerometer) == 2; }));
}

TEST_F(CalibrateFormTest, TellsTheDroneNothingUnlessItIsStarted) {
    TestDrone drone(m_Application);
    OpenForm()->Close();
    Open(UIFormId::CalibrateForm);  // without a drone
    Click("m_CalibrateButton");
    EXPECT_EQ(Tip(), Text("90019"));
    Click("m_CloseButton");
    // Commands arrive in order, so once this one is there, a calibration command sent earlier
    // would have been heard too.
    GameEntry::DroneMgr().LinkedManager().CancelRGB();  // comes after whatever was sent before
    ASSERT_TRUE(drone.Until([&] { return !drone.Commands().empty() && drone.Commands().back().IsFlight(); }));
    EXPECT_EQ(drone.TimesHeard(CalibrateAccelerometer) + drone.TimesHeard(EndAccelerometer), 0);
}

/*
 * Runs the level calibration, the take-off and the reset of the level through their form and reads
 * the outcome from the tip on the screen. The simulated drone reports the start, success and
 * failure of a calibration with the warnings 140, 141 and 142, which the form shows as the tips
 * 12158, 64010 and 12140. Where a calibration must stay unfinished, the drone ignores the command
 * and the test sends the warnings itself. Tips fade, so some tests wait until one is gone before
 * they expect it again.
 */
#include "base/ScreenTest.h"

using enum DroneCommand;

class DeviationFormTest : public ScreenTest {
protected:
    void HoldTakeOff() {
        const QPoint button = Centre(*Find("m_TakeOffButton"));
        Press(button);
        // The drone takes off when the button is held, whereas landing needs a click and an
        // answer.
        m_Application.Frames(1.4);
        Release(button);
    }
};

TEST_F(DeviationFormTest, TellsHowEachAttemptEnds) {
    TestDrone drone(m_Application);
    Open(UIFormId::DeviationForm);
    m_Application.SavePicture("Deviation");
    Click("m_CalibrateButton");
    ASSERT_TRUE(drone.Until([] { return Tip() == Text("12158"); }));
    ASSERT_TRUE(drone.Until([] { return Tip() == Text("64010"); }));

    drone.Ignore(CalibrateLevel);
    for (int attempt = 2; attempt <= 3; ++attempt) {  // both fail at once, with the same words
        SCOPED_TRACE(attempt);
        Click("m_CalibrateButton");
        // The first calibration was heard as well, so the count begins at 2.
        ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(CalibrateLevel) == attempt; }));
        drone.Warn(142);
        ASSERT_TRUE(drone.Until([] { return Tip() == Text("12140"); }));
        // Without this wait the tip of one failure could pass for that of the next.
        ASSERT_TRUE(drone.Until([] { return Tip() != Text("12140"); }));
    }
    // These attempts ended by themselves, so there was nothing for the form to call off.
    EXPECT_EQ(drone.TimesHeard(EndLevel), 0);

    Click("m_CalibrateButton");
    drone.EndLink();
    EXPECT_TRUE(drone.Until([] { return Tip() == Text("12140"); })) << "the drone is lost";
}

TEST_F(DeviationFormTest, HearsItsOwnDroneAlone) {
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);  // in which several are linked
    // Both are linked before the form opens, and the form goes with the one declared last.
    TestDrone other(m_Application, {.address = LoopbackAddress(2), .id = 2}), drone(m_Application);
    drone.Ignore(CalibrateLevel);
    Open(UIFormId::DeviationForm);
    Click("m_CalibrateButton");
    other.Warn(141);
    // The warning has to be known to the application, and the form needs some frames to react,
    // before the missing tip proves anything.
    ASSERT_TRUE(other.Until([] { return GameEntry::DroneMgr().StatusTexts().StatusTextId == 141; }));
    m_Application.Frames(0.1);
    EXPECT_NE(Tip(), Text("64010"));
    drone.Warn(141);
    EXPECT_TRUE(drone.Until([] { return Tip() == Text("64010"); }));
}

TEST_F(DeviationFormTest, StaysOnTheGroundWhileItCalibrates) {
    TestDrone drone(m_Application);
    drone.Ignore(CalibrateLevel);
    auto* form = Open(UIFormId::DeviationForm);
    Click("m_CalibrateButton");
    for (const auto& press : std::vector<std::function<void()>>{
             [this] { HoldTakeOff(); }, [this] { Click("m_TakeOffButton"); }, [this] { Click("m_ResetButton"); }}) {
        // The tip of the calibration or of the press before must be gone, so that the one below
        // comes from this press.
        ASSERT_TRUE(drone.Until([] { return Tip() != Text("12158"); }));
        press();
        m_Application.Frame();
        EXPECT_EQ(Tip(), Text("12158"));
    }
    form->Close();
    // Closing the form calls off the unfinished calibration. Waiting for this command first gives
    // earlier ones time to arrive, so the two checks below mean something.
    ASSERT_TRUE(drone.Until([&] { return drone.Heard(EndLevel).has_value(); }));
    EXPECT_FALSE(drone.Heard(TakeOff));
    EXPECT_FALSE(drone.Heard(ForgetLevel));

    form = Open(UIFormId::DeviationForm);
    HoldTakeOff();
    ASSERT_TRUE(drone.Until([&] { return drone.Flight().Height() > 80; }));
    EXPECT_FALSE(Find("m_CalibrateButton")->Interactable());
    EXPECT_FALSE(Find("m_ResetButton")->Interactable());
    Click("m_CloseButton");
    Answer(true);
    // The form can't be left in flight, even when the question is answered with yes.
    EXPECT_TRUE(form->IsOpen());
    Click("m_TakeOffButton");
    Answer(true);
    EXPECT_TRUE(drone.Until([&] { return !drone.Flight().Airborne(); }));
}

TEST_F(DeviationFormTest, LeavesNoTipBehindThatTheDroneStillCalibrates) {
    TestDrone drone(m_Application);
    auto* form = Open(UIFormId::DeviationForm);
    // The drone starts by itself here, without a click, and the form shows the tip all the same.
    drone.Warn(140);
    ASSERT_TRUE(drone.Until([] { return Tip() == Text("12158"); }));
    // It replaces warning 140 as the latest status, so the form can't tell from that status that
    // its tip is still up.
    drone.Warn(139, "flight log");  // the latest that it says before the user leaves
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().StatusTexts().StatusTextContent == "flight log"; }));
    form->Close();
    EXPECT_TRUE(drone.Until([] { return Tip() != Text("12158"); }));
}

TEST_F(DeviationFormTest, TellsWhetherTheDroneForgotItsLevel) {
    TestDrone drone(m_Application);
    Open(UIFormId::DeviationForm);
    for (const auto& [result, tip] : {std::pair{0, "90047"}, std::pair{255, "90048"}}) {
        // The answer must be set before the click that asks for it. A result of 0 means success
        // and 255 a refusal.
        drone.Answer(ForgetLevel, quint8(result));
        Click("m_ResetButton");
        // The name comes from a structured binding, which not every compiler lets a lambda capture
        // directly, so it is copied.
        EXPECT_TRUE(drone.Until([&, tip = tip] { return Tip() == Text(tip); }));
    }
}

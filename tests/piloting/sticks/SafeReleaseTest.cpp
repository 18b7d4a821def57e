#include "base/StandInForm.h"
#include "piloting/PilotTest.h"
#include "play/ProcedureChangeScene.h"
#include "shell/startup/EndSignals.h"
#include "WaitFor.h"

#include <csignal>
#include <QWindow>

// A drone hears zeros as soon as its pilot looks elsewhere.

class SafeRelease : public PilotTest {
protected:
    // The left thumb flies up, a key turns right.
    void Fly(TestDrone& drone) {
        const QPoint centre = Centre(*m_Left);
        Press(centre);
        MoveTo(centre + QPoint(0, -60));
        PressKey(Qt::Key_D);
        ASSERT_TRUE(drone.Until([&] { return HeardSticks(drone).r == 1000 && HeardSticks(drone).z == 600; }));
    }
    static bool Rests(const SimulatedDrone& drone) { return HeardSticks(drone) == HeardSticks(0, 0, 0, 0); }

    // X11 repeats a held key as a release and a press of one moment, and a frame may come in between.
    void RepeatKey(Qt::Key key) {
        const auto moment = quint64(++m_Moment);
        for (const QEvent::Type type : {QEvent::KeyRelease, QEvent::KeyPress}) {
            QKeyEvent event(type, key, Qt::NoModifier);
            event.setTimestamp(moment);
            QCoreApplication::sendEvent(&m_Application.window, &event);
            if (moment % 2 == 0) m_Application.Frame();
        }
        m_Application.Frame();
    }

    // Neither the finger that is still down nor the keys that are still held fly on.
    void ExpectToStayAtRest(TestDrone& drone) {
        for (const Qt::Key key : {Qt::Key_D, Qt::Key_W, Qt::Key_D, Qt::Key_W}) RepeatKey(key);
        MoveTo(Centre(*m_Left) + QPoint(0, -80));
        m_Application.Frames(0.2);
        EXPECT_TRUE(drone.Until([&] { return Rests(drone); }));
        EXPECT_EQ(m_LeftValue, QPointF());
    }

    int m_Moment = 0;
};

TEST_F(SafeRelease, WhenTheScreenOpens) {
    TestDrone drone(m_Application);
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneMessage::ManualControl) > 0; }));
    EXPECT_TRUE(Rests(drone));
}

TEST_F(SafeRelease, ButNotWhileAKeyRepeats) {
    PressKey(Qt::Key_D);
    m_Left->onValueChanged.AddListener([](QPointF value) { EXPECT_EQ(value.x(), 1); });
    for (int times = 0; times < 10; ++times) RepeatKey(Qt::Key_D);
    m_Left->onValueChanged.RemoveAllListeners();
}

TEST_F(SafeRelease, ButNotUnderWhatBelongsToTheFlight) {
    struct GameForm : StandInForm {
        bool LeavesSticks() const override { return true; }
    };
    StandInForm::Install("AerialForm", UIFormId::AerialForm, {UIFormId::ARBalloonForm});
    GameEntry::FormHelper().Register<GameForm>("Card");
    TestDrone drone(m_Application);
    Fly(drone);
    ASSERT_TRUE(m_Application.Open<GameForm>(UIFormId::ARBalloonForm));
    m_Application.Frames(0.2);
    EXPECT_EQ(m_LeftValue, QPointF(1, 0.6));
}

TEST_F(SafeRelease, UnderAnyFormOrDialog) {
    TestDrone drone(m_Application);
    ProcedureChangeScene* const scene = nullptr;  // whose loading form stays when the video starts
    const std::pair<UIFormId, std::any> forms[] = {{UIFormId::DialogForm, DialogParams{.Mode = 1}},
                                                   {UIFormId::LoadingForm, scene},
                                                   {UIFormId::AuthenticationForm, {}}};
    for (const auto& [form, userData] : forms) {
        Fly(drone);
        UIExtension::OpenUIForm(form, userData);
        EXPECT_TRUE(drone.Until([&] { return Rests(drone); })) << int(form);
        PressKey(Qt::Key_W);  // typed into the form
        ExpectToStayAtRest(drone);
        UIExtension::GetUIForm(form)->Close();
        m_Application.Frames(0.1);
        ExpectToStayAtRest(drone);
        ReleaseKey(Qt::Key_W);
        ReleaseKey(Qt::Key_D);
        Release({960, 300});
    }
}

TEST_F(SafeRelease, WhenTheWindowLosesTheFocus) {
    TestDrone drone(m_Application);
    Fly(drone);
    QWindow other;
    other.show();
    other.requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&other));
    EXPECT_TRUE(drone.Until([&] { return Rests(drone); }));
    m_Application.window.requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&m_Application.window));
    ExpectToStayAtRest(drone);
}

TEST_F(SafeRelease, WhenTheScreenCloses) {
    TestDrone drone(m_Application);
    Fly(drone);
    m_Form->Close();
    EXPECT_TRUE(drone.Until([&] { return Rests(drone); }));
    const int times = drone.TimesHeard(DroneMessage::ManualControl);
    QTest::qWait(150);
    EXPECT_EQ(drone.TimesHeard(DroneMessage::ManualControl), times);
}

TEST_F(SafeRelease, WhenTheApplicationQuits) {
    TestDrone drone(m_Application);
    Fly(drone);
    m_Application.entry.reset();
    EXPECT_TRUE(WaitFor([&] { return Rests(drone); }));
}

TEST_F(SafeRelease, WhenTheApplicationIsEndedFromOutside) {
    TestDrone drone(m_Application);
    Fly(drone);
    const FrameLoop::Connection endSignals = EndOnSignals();
    QTimer frames, patience;
    frames.callOnTimeout([this] { m_Application.Frame(); });
    frames.start(10);
    patience.callOnTimeout([] { QCoreApplication::exit(1); });
    patience.start(Patience);
    QTimer::singleShot(0, [] { std::raise(SIGTERM); });
    EXPECT_EQ(QCoreApplication::exec(), 0);
    std::signal(SIGINT, SIG_DFL);
    frames.stop();
    m_Application.entry.reset();
    EXPECT_TRUE(WaitFor([&] { return Rests(drone); }));
}

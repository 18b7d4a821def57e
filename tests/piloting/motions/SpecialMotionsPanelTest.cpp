#include "piloting/FreeDroneId.h"
#include "piloting/PilotTest.h"

// A drone at a height at which it does its tricks, and a pilot who opens a mode.
class SpecialMotionsPanelTest : public PilotTest {
protected:
    SpecialMotionsPanelTest() {
        m_Drone.Lift(100);
        EXPECT_TRUE(m_Drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->TOFAltitude() >= 99; }));
    }

    void OpenMode(const char* motion) {
        Click("m_OptionsButton");
        Click(motion);
        Click("m_IntroducePanelConfirmButton");
    }
    bool Walks() const { return Find("m_LineWalkingPanel")->property("following").toBool(); }
    bool HearsWalk(quint32 function, quint32 distance, quint32 color) {
        return m_Drone.Until([&] {
            const auto walk = m_Drone.Heard(DroneMessage::LineWalking);
            return walk && walk->Get<quint32>(0) == function && walk->Get<quint32>(4) == distance &&
                   walk->Get<quint32>(12) == color;
        });
    }
    int VideoType() const {
        const auto order = m_Drone.Heard(DroneCommand::ChooseResolution);
        return order ? order->type : -1;
    }
    void Swipe(QPoint way) {
        const QPoint start = Centre(*Find("m_FlipPanel"));
        Press(start);
        for (const double part : {0.3, 0.6, 1.0}) MoveTo(start + way * part);
        Release(start + way);
    }
    // The load of the battery marks the newest report.
    void HearAllReports() {
        const double battery = std::ceil(--m_Drone.State().battery);
        EXPECT_TRUE(m_Drone.Until(
            [&] { return GameEntry::DroneMgr().LinkedPlane()->NetDevice()->BatteryVolume() <= battery; }));
    }
    int Flips() const {
        return int(std::ranges::count(m_Drone.Commands(), DroneCommand::Flip, &HeardCommand::command));
    }

    static constexpr quint32 Walk = 0, Stop = 10, Endless = 0xFFFFFFFF, White = 255, Black = 0;
    TestDrone m_Drone{m_Application, {.id = FreeDroneId()}};
};

TEST_F(SpecialMotionsPanelTest, FollowsALine) {
    OpenMode("m_SwitchLineButton");
    Click("m_PlayPauseButton");
    EXPECT_TRUE(Walks());
    EXPECT_TRUE(HearsWalk(Walk, Endless, White));
    EXPECT_EQ(VideoType(), 2);
    m_Application.Frame();
    EXPECT_FALSE(Find("m_LineColorSwitchButton")->Interactable());

    Click("m_PlayPauseButton");
    EXPECT_TRUE(HearsWalk(Stop, Endless, White));
    m_Application.Frame();
    Click("m_LineColorSwitchButton");
    Click("m_PlayPauseButton");
    EXPECT_FALSE(Walks()) << "a second tap wants it to stop, too";
    Pass(m_Drone, 1);
    Click("m_PlayPauseButton");
    EXPECT_TRUE(HearsWalk(Walk, Endless, Black));
    m_Drone.Send(DroneMessage(DroneMessage::LineWalking).Set<quint8>(16, 2));
    Pass(m_Drone, 0.3);
    EXPECT_TRUE(Walks());
    m_Drone.Send(DroneMessage(DroneMessage::LineWalking).Set<quint8>(16, 1));  // the line ends
    EXPECT_TRUE(m_Drone.Until([&] { return !Walks(); }));
    Click("m_PlayPauseButton");
    EXPECT_FALSE(Walks()) << "who taps just then wants it to stop, too";

    Click("m_QuitButton");
    EXPECT_TRUE(HearsWalk(Stop, 0, Black));
    EXPECT_TRUE(m_Drone.Until([&] { return VideoType() == 0; }));
    EXPECT_TRUE(Shows("m_ReturnButton"));
    EXPECT_FALSE(Shows("m_SpecialMotionsPanel"));
}

TEST_F(SpecialMotionsPanelTest, FollowsALineInWhateverVideoTheDroneKeeps) {
    for (const bool answers : {true, false}) {
        answers ? m_Drone.Refuse(DroneCommand::ChooseResolution) : m_Drone.Ignore(DroneCommand::ChooseResolution);
        OpenMode("m_SwitchLineButton");
        Click("m_PlayPauseButton");
        EXPECT_TRUE(HearsWalk(Walk, Endless, White)) << answers;
        m_Application.Frame();
        EXPECT_EQ(Tip(), Text("90036"));
        Click("m_QuitButton");
        EXPECT_TRUE(HearsWalk(Stop, 0, White));
        Pass(m_Drone, 1);
    }
}

TEST_F(SpecialMotionsPanelTest, NeverStartsWhatWasStoppedMeanwhile) {
    m_Drone.Delay(DroneCommand::ChooseResolution, std::chrono::seconds(1));
    OpenMode("m_SwitchLineButton");
    Click("m_PlayPauseButton");
    Click("m_PlayPauseButton");
    Pass(m_Drone, 2);
    EXPECT_EQ(m_Drone.TimesHeard(DroneMessage::LineWalking), 1);
    EXPECT_TRUE(HearsWalk(Stop, Endless, White));
}

TEST_F(SpecialMotionsPanelTest, StopsADroneThatFollowedOnWhileItWasLost) {
    OpenMode("m_SwitchLineButton");
    Click("m_PlayPauseButton");
    ASSERT_TRUE(HearsWalk(Walk, Endless, White));
    m_Drone.RefuseLinks();
    m_Drone.EndLink();
    ASSERT_TRUE(m_Drone.Until([&] { return !Walks(); }));
    Click("m_QuitButton");
    ASSERT_TRUE(m_Drone.AcceptLinks());
    m_Drone.Link();
    EXPECT_TRUE(HearsWalk(Stop, 0, White));
    EXPECT_TRUE(m_Drone.Until([&] { return !m_Drone.Flight().Busy(); }));
}

TEST_F(SpecialMotionsPanelTest, StartsOnlyAtASafeHeightAndStopsAtAny) {
    OpenMode("m_SwitchLineButton");
    Click("m_PlayPauseButton");
    EXPECT_TRUE(HearsWalk(Walk, Endless, White));
    GameEntry::DroneMgr().LinkedManager().Land();
    EXPECT_TRUE(m_Drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->TOFAltitude() < 35; }));
    Click("m_PlayPauseButton");
    EXPECT_TRUE(HearsWalk(Stop, Endless, White));
    Pass(m_Drone, 1);
    Click("m_PlayPauseButton");
    m_Application.Frame();
    EXPECT_FALSE(Walks());
    EXPECT_EQ(Tip(), Text("50025", 0.5, 3));
}

TEST_F(SpecialMotionsPanelTest, StopsWithAnEmptyBattery) {
    OpenMode("m_SwitchLineButton");
    Click("m_PlayPauseButton");
    EXPECT_TRUE(HearsWalk(Walk, Endless, White));
    m_Drone.State().battery = 0;
    EXPECT_TRUE(HearsWalk(Stop, 0, White));
    ASSERT_TRUE(m_Drone.Until([] { return IsAsked(); }));
    Answer(true);
    m_Application.Frames(0.5);
    EXPECT_FALSE(Shows("m_SpecialMotionsPanel"));
}

TEST_F(SpecialMotionsPanelTest, FlipsWhereTheFingerOrTheKeyPoints) {
    OpenMode("m_FlipButton");
    Swipe({150, 0});  // too short
    Pass(m_Drone, 0.2);
    EXPECT_EQ(Flips(), 0);

    int flips = 0;
    for (const auto& [way, direction] :
         {std::pair(QPoint(0, -250), 0), {QPoint(40, 250), 1}, {QPoint(-250, 40), 2}, {QPoint(250, 0), 3}}) {
        Swipe(way);
        EXPECT_TRUE(m_Drone.Until([&] { return Flips() == flips + 1; }));
        EXPECT_EQ(m_Drone.Heard(DroneCommand::Flip)->param1, direction);
        ++flips;
        Pass(m_Drone, 1.5);
        HearAllReports();
        Pass(m_Drone, 3.5);
    }
    PressKey(Qt::Key_Left);
    ReleaseKey(Qt::Key_Left);
    EXPECT_TRUE(m_Drone.Until([&] { return Flips() == flips + 1; }));
    EXPECT_EQ(m_Drone.Heard(DroneCommand::Flip)->param1, 2);

    Pass(m_Drone, 2);
    Swipe({250, 0});
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("50114"));
    EXPECT_EQ(Flips(), flips + 1);
}

TEST_F(SpecialMotionsPanelTest, FlipsByNoKeyThatIsTypedIntoADialog) {
    OpenMode("m_FlipButton");
    UIExtension::OpenDialog({.Mode = 1});
    m_Application.Frames(0.1);
    PressKey(Qt::Key_Up);
    ReleaseKey(Qt::Key_Up);
    Pass(m_Drone, 0.3);
    EXPECT_EQ(Flips(), 0);
}

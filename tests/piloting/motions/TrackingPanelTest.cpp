#include "piloting/FreeDroneId.h"
#include "piloting/PilotTest.h"

// A drone that hovers over its field, and a pilot who sees through its eye.
class TrackingPanelTest : public PilotTest {
protected:
    TrackingPanelTest() {
        m_Drone.Lift(100);
        EXPECT_TRUE(m_Drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->TOFAltitude() >= 99; }));
        EXPECT_TRUE(Watch([this] { return Find("m_VideoMaskImage")->Alpha() == 0; }));
    }

    // In real time, since the camera doesn't film faster.
    bool Watch(const std::function<bool()>& isSo) { return Until(isSo, 0.01); }
    void OpenPanel() {
        for (const char* button : {"m_OptionsButton", "m_TrackingButton", "m_IntroducePanelConfirmButton"}) {
            Click(button);
        }
        m_Application.Frames(0.5);  // the finger leaves the last one
    }
    // A tree stands there.
    void TrackTree() {
        OpenPanel();
        Press(Tree);
        Release(Tree);
        Click(Start);
    }
    bool Hears(quint8 function) {
        return Watch([&] {
            const auto order = m_Drone.Heard(DroneMessage::TrackTarget);
            return order && order->Get<quint8>(24) == function;
        });
    }
    bool Sees() const { return Find("m_TrackingPanel")->property("sees").toBool(); }

    static constexpr const char* Start = "m_TrackingPanel/m_PlayPauseButton";
    static constexpr quint8 StopAtOnce = 0, Stop = 3, Track = 4;
    static constexpr QPoint Tree{200, 430};
    TestDrone m_Drone{m_Application, {.id = FreeDroneId()}};
};

TEST_F(TrackingPanelTest, KeepsItsFrameOnWhatTheDroneTurnsTo) {
    OpenPanel();
    EXPECT_FALSE(Shows("m_StickPanelRectTransform"));
    const Widget& frame = *Find("m_OuterFrameImage");
    Drag({700, 500}, {1, 1});
    m_Application.Frames(0.1);
    EXPECT_EQ(frame.ScreenRect(), QRectF(0, 920, 160, 160)) << "it stays on the screen";
    Press(Tree);
    Release(Tree);
    m_Application.SavePicture("Tracking-framed");
    Click(Start);
    EXPECT_TRUE(Shows("m_StickPanelRectTransform"));
    ASSERT_TRUE(Hears(Track));
    const DroneMessage order = *m_Drone.Heard(DroneMessage::TrackTarget);
    EXPECT_EQ(QRect(order.Get<quint32>(8), order.Get<quint32>(12), order.Get<quint32>(16), order.Get<quint32>(20)),
              QRect(120, 350, 160, 160));
    EXPECT_EQ(std::pair(order.Get<quint32>(0), order.Get<quint32>(4)), std::pair(7u, 7u));

    ASSERT_TRUE(Watch([this] { return Sees(); }));
    EXPECT_TRUE(Watch([&] { return std::abs(Centre(frame).x() - 960) < 80; }));
    EXPECT_NEAR(m_Drone.Flight().Heading(), 33, 5);
    m_Application.SavePicture("Tracking");

    m_Drone.State().cameraTilt = 80;
    EXPECT_TRUE(Watch([this] { return !Sees(); })) << "it sees nothing but sky";
    m_Drone.State().cameraTilt = 0;
    EXPECT_TRUE(Watch([this] { return Sees(); }));

    Click(Start);
    EXPECT_TRUE(Hears(Stop));
    EXPECT_EQ(frame.ScreenRect(), QRectF(880, 460, 160, 160));
    EXPECT_FALSE(Shows("m_StickPanelRectTransform"));
}

TEST_F(TrackingPanelTest, EndsWithThePanelHoweverThatEnds) {
    TrackTree();
    ASSERT_TRUE(Hears(Track));
    Click("m_QuitButton");
    EXPECT_TRUE(Hears(Stop));
    EXPECT_TRUE(Shows("m_ReturnButton") && Shows("m_StickPanelRectTransform"));
    EXPECT_TRUE(Watch([&] { return m_Drone.Heard(DroneCommand::ChooseResolution)->type == 0; }));

    ASSERT_TRUE(Watch([this] { return m_Drone.State().streaming; }));
    TrackTree();
    ASSERT_TRUE(Hears(Track));
    m_Form->Close();
    EXPECT_TRUE(Hears(Stop));
}

TEST_F(TrackingPanelTest, EndsWithAnEmptyBattery) {
    TrackTree();
    ASSERT_TRUE(Hears(Track));
    m_Drone.State().battery = 0;
    EXPECT_TRUE(Hears(StopAtOnce));
    ASSERT_TRUE(Watch(IsAsked));
    Answer(true);
    EXPECT_FALSE(Shows("m_SpecialMotionsPanel"));
}

TEST_F(TrackingPanelTest, NeedsAVideo) {
    Click("m_OpenOrCloseVideoButton");
    OpenPanel();
    Click(Start);
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("Flight.VideoIsOff"));
    EXPECT_FALSE(Find("m_TrackingPanel")->property("following").toBool());
}

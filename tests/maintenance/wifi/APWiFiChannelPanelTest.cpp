#include "engine/ui/Slider.h"
#include "piloting/settings/SettingsTest.h"

// How a drone's channels look, and the way to a better one.
class APWiFiChannelPanelTest : public SettingsTest {
protected:
    struct Row {
        int channel;
        double strength;
        bool isInUse;
        bool operator==(const Row&) const = default;
    };

    void OpenPanel() {
        OpenTab("m_SystemButton");
        Click("m_SwitchChannelButton");
    }
    std::vector<Widget*> Cells() const {
        std::vector<Widget*> cells;
        for (Button* button : Find("m_ChannelScrollView")->Descendants<Button>()) {
            auto* cell = qobject_cast<Widget*>(button->parentItem());
            if (cell && cell->ActiveInHierarchy()) cells.push_back(cell);
        }
        return cells;
    }
    std::vector<Row> Rows() const {
        std::vector<Row> rows;
        for (const Widget* cell : Cells())
            rows.push_back({cell->property("channel").toInt(),
                            std::round(cell->property("strength").toDouble() * 10) / 10,
                            cell->property("isInUse").toBool()});
        return rows;
    }
    // For the drone as well, which would be lost otherwise.
    static void Pass(int seconds, TestDrone& drone) {
        int steps = 0;
        drone.Until([&] { return ++steps > 10 * seconds; });
    }
    bool IsLooking() const { return Shows("m_RefreshingPanel"); }
};

static QByteArray Survey(const QByteArray& of24GHz, const QByteArray& of52GHz, const QByteArray& of58GHz) {
    return of24GHz.leftJustified(11, '\xff') + of52GHz.leftJustified(5, '\xff') + of58GHz.leftJustified(5, '\xff');
}

TEST_F(APWiFiChannelPanelTest, ShowsTheChannelsOfTheBandInUse) {
    TestDrone drone(m_Application, {.wifiMode = SimulatedDroneState::On52GHz, .wifiChannel = 40});
    drone.State().channels = Survey("\x01\x01\x01", QByteArray("\x00\x72\x73\xa6", 4), "\x01\x01");
    OpenPanel();
    EXPECT_TRUE(IsLooking());
    EXPECT_TRUE(drone.Until([this] { return !IsLooking(); }));
    EXPECT_EQ(Rows(), (std::vector<Row>{{36, 1, false}, {40, 0.6, true}, {44, 0.5, false}, {48, 0.3, false}}));
    EXPECT_EQ(TextOf("m_PilotNameText"), "Tavi-SIM0001");
    EXPECT_EQ(TextOf("m_BandText"), "5.2GHz");
    EXPECT_FALSE(Cells()[1]->Find<Button>("m_ChannelSelectButton")->ActiveInHierarchy());

    const TestDrone other(m_Application,
                          {.address = LoopbackAddress(2), .id = 2, .wifiMode = SimulatedDroneState::On52GHz});
    EXPECT_TRUE(Until([this] { return Rows().empty(); })) << "they are those of a drone that is gone";
}

TEST_F(APWiFiChannelPanelTest, MovesTheDroneToAnotherChannel) {
    TestDrone drone(m_Application, {.wifiMode = SimulatedDroneState::On58GHz});
    OpenTab("m_SystemButton");
    drone.Ignore(DroneCommand::SetWifiMode);
    Click("m_WiFiBroadcastButton");
    constexpr int Hide = 6;
    ASSERT_TRUE(drone.Until([&] { return TimesTold(drone, DroneCommand::SetWifiMode, Hide) == 1; }));
    drone.AnswerAsUsual(DroneCommand::SetWifiMode);
    Click("m_SwitchChannelButton");
    ASSERT_TRUE(drone.Until([this] { return !IsLooking(); }));
    ASSERT_EQ(Rows().size(), 5u);
    m_Application.SavePicture("Settings-Channels");
    Click(*Cells()[4]->Find<Button>("m_ChannelSelectButton"));
    EXPECT_TRUE(Shows("m_SwitchChannelLoadingImage") && !Shows("m_ConfirmSwitchChannelDialogButton"));
    EXPECT_TRUE(drone.Until([this] { return Shows("m_SwitchChannelSuccessImage"); }));
    EXPECT_EQ(drone.State().wifiChannel, 165);
    EXPECT_NE(Tip(), Text("90048")) << "the broadcast switch was not answered";
    m_Application.SavePicture("Settings-ChannelSwitched");
    Click("m_ConfirmSwitchChannelDialogButton");
    EXPECT_FALSE(Shows("m_APWiFiChannelPanel"));
}

TEST_F(APWiFiChannelPanelTest, EndsEachWaitForADroneThatDoesNotAnswer) {
    TestDrone drone(m_Application, {.wifiMode = SimulatedDroneState::On58GHz});
    OpenPanel();
    ASSERT_TRUE(drone.Until([this] { return !IsLooking(); }));
    drone.Ignore(DroneCommand::SetWifiMode);
    Click(*Cells()[1]->Find<Button>("m_ChannelSelectButton"));
    Pass(5, drone);
    EXPECT_TRUE(Shows("m_SwitchChannelLoadingImage"));
    Pass(1, drone);
    EXPECT_TRUE(Shows("m_SwitchChannelFailureImage"));
    EXPECT_EQ(TextOf("m_SwitchChannelDescriptionText"), Text("90047"));
    Click("m_ConfirmSwitchChannelDialogButton");

    EXPECT_FALSE(Find("m_SwitchChannelButton")->Interactable()) << "a survey disturbs the network";
    ASSERT_TRUE(drone.Until([this] { return Find("m_SwitchChannelButton")->Interactable(); }));
    Click("m_SwitchChannelButton");
    EXPECT_FALSE(Find("m_RefreshButton")->Interactable());
    Pass(14, drone);
    EXPECT_TRUE(IsLooking());
    Pass(1, drone);
    EXPECT_TRUE(!IsLooking() && Rows().empty());
    EXPECT_TRUE(Find("m_RefreshButton")->Interactable());
}

TEST_F(APWiFiChannelPanelTest, LeavesAFlyingDroneWhereItIs) {
    TestDrone drone(m_Application, {.wifiMode = SimulatedDroneState::On58GHz});
    OpenPanel();
    ASSERT_TRUE(drone.Until([this] { return !IsLooking(); }));
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 1; }));
    Click(*Cells()[1]->Find<Button>("m_ChannelSelectButton"));
    EXPECT_TRUE(Until([] { return Tip() == Text("90025"); }));
    EXPECT_FALSE(Shows("m_SwitchChannelDialog"));
    Click("m_ReturnButton");
    ASSERT_TRUE(drone.Until([this] { return Find("m_SwitchChannelButton")->Interactable(); }));
    Click("m_SwitchChannelButton");
    EXPECT_FALSE(Shows("m_APWiFiChannelPanel"));
}

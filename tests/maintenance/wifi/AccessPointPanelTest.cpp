#include "base/localization/Dictionary.h"
#include "piloting/settings/SettingsTest.h"

// The drone's own Wi-Fi, on the system tab of the settings.
class AccessPointPanelTest : public SettingsTest {
protected:
    using State = SimulatedDroneState;

    AccessPointPanelTest() { OpenTab("m_SystemButton"); }

    TestDrone DroneOn(quint8 wifiMode, const QByteArray& serial = "SIM0001") {
        return TestDrone(m_Application, {.serial = serial, .wifiMode = wifiMode});
    }
    void Rename(const QString& name, const QString& password) {
        Click("m_APWiFiButton");
        Type("m_APWiFiNameInputField", name);
        Type("m_APWiFiPasswordInputField", password);
        Click("m_ConfirmModifyWiFiButton");
        m_Application.Frame();
    }
    void Lift(TestDrone& drone) {
        drone.Lift(100);
        ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 1; }));
    }
};

TEST_F(AccessPointPanelTest, RenamesTheNetworkAndRestartsTheDrone) {
    TestDrone drone = DroneOn(State::On58GHz);
    Rename("Sky-_ é1234567890", "short 12");
    EXPECT_EQ(Typed("m_APWiFiNameInputField"), "Sky1234567") << "ten plain letters and digits at most";
    EXPECT_EQ(Tip(), Text("12225"));
    Type("m_APWiFiNameInputField", "");
    Click("m_ConfirmModifyWiFiButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("12227"); }));
    m_Application.SavePicture("Settings-RenameWifi");
    Click("m_CancelModifyWiFiButton");
    EXPECT_EQ(drone.TimesHeard(DroneCommand::SetWifi), 0);

    Rename("Hawk", "１２345678");  // from a Japanese keyboard
    EXPECT_FALSE(Shows("m_ModifyAPWiFiPanel"));
    EXPECT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::ShutDown) == 1; }));
    EXPECT_EQ(drone.Heard(DroneCommand::ShutDown)->type, 0) << "it comes back";
    EXPECT_EQ(drone.State().ownWifi, (State::Wifi{"Tavi-Hawk", "12345678"}));
    EXPECT_EQ(Tip(), Text("90029"));
}

TEST_F(AccessPointPanelTest, GivesTheNewNameToNoOtherDrone) {
    Click("m_APWiFiButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90019"); }));
    EXPECT_FALSE(Shows("m_ModifyAPWiFiPanel")) << "or the first drone that is switched on would get it";
    TestDrone drone = DroneOn(State::On58GHz);
    Click("m_APWiFiButton");
    drone.TurnOff();
    ASSERT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    TestDrone other = DroneOn(State::On58GHz, "SIM0002");
    Type("m_APWiFiNameInputField", "Hawk");
    Type("m_APWiFiPasswordInputField", "12345678");
    Click("m_ConfirmModifyWiFiButton");
    EXPECT_TRUE(other.Until([] { return Tip() == Text("Drone.NotConnected", "SIM0001"); }));
    EXPECT_EQ(other.TimesHeard(DroneCommand::SetWifi), 0);
}

TEST_F(AccessPointPanelTest, NeverRestartsADroneThatRefusedOrFlies) {
    TestDrone drone = DroneOn(State::On58GHz);
    drone.Refuse(DroneCommand::SetWifi);
    Rename("Hawk", "12345678");
    EXPECT_TRUE(Until([] { return Tip() == Text("90028"); }));

    drone.Ignore(DroneCommand::SetWifi);
    Rename("Hawk", "12345678");
    ASSERT_TRUE(Until([&] { return drone.TimesHeard(DroneCommand::SetWifi) == 2; }));
    Lift(drone);
    drone.Acknowledge(DroneCommand::SetWifi);  // at last
    EXPECT_TRUE(Until([] { return Tip() == Text("90025"); }));
    EXPECT_EQ(drone.TimesHeard(DroneCommand::ShutDown), 0);
}

TEST_F(AccessPointPanelTest, HidesTheNetworkButNotInFlight) {
    Click("m_WiFiBroadcastButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90047"); }));
    EXPECT_TRUE(IsStored("WiFiBroadcastOn", false)) << "for the next drone";

    TestDrone drone = DroneOn(State::On58GHz);
    drone.TakeSettings();
    EXPECT_FALSE(drone.State().wifiIsVisible);
    Click("m_WiFiBroadcastButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90048"); }));
    EXPECT_TRUE(drone.State().wifiIsVisible);
    Lift(drone);
    Click("m_WiFiBroadcastButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90025"); }));
    EXPECT_TRUE(IsOn("m_WiFiBroadcastButton") && IsStored("WiFiBroadcastOn", true) && drone.State().wifiIsVisible);
}

TEST_F(AccessPointPanelTest, ChangesTheBandOfTheDroneThatItAskedAbout) {
    Click("m_WiFi24GBandButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90019"); }));
    TestDrone drone = DroneOn(State::On58GHz);
    drone.TakeSettings();
    EXPECT_TRUE(Until([this] { return IsChosen("m_WiFi58GBandButton") && !IsChosen("m_WiFi24GBandButton"); }));
    Click("m_WiFi58GBandButton");
    EXPECT_FALSE(IsAsked()) << "it is there already";

    Click("m_WiFi24GBandButton");
    Lift(drone);
    Answer(true);
    EXPECT_TRUE(Until([] { return Tip() == Text("90025"); }));
    EXPECT_EQ(drone.State().wifiMode, State::On58GHz);

    GameEntry::DroneMgr().LinkedManager().Land();
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 0; }));
    drone.Ignore(DroneCommand::SetWifiMode);
    const int before = drone.TimesHeard(DroneCommand::SetWifiMode);
    Click("m_WiFiBroadcastButton");  // remains unanswered
    ASSERT_TRUE(drone.Until([&] { return drone.TimesHeard(DroneCommand::SetWifiMode) > before; }));
    drone.AnswerAsUsual(DroneCommand::SetWifiMode);
    Click("m_WiFi24GBandButton");
    Answer(true);
    EXPECT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); }));
    EXPECT_EQ(drone.State().wifiMode, State::On24GHz);
    EXPECT_NE(Tip(), Text("90048")) << "the broadcast switch was not answered";
    drone.Link();
    EXPECT_TRUE(Until([this] { return IsChosen("m_WiFi24GBandButton") && !IsChosen("m_WiFi58GBandButton"); }));
}

TEST_F(AccessPointPanelTest, ShowsWhatFitsTheDrone) {
    struct Case {
        quint8 wifiMode;
        const char* serial;
        bool isAccessPoint, hasBands, has52GHz;
    };
    for (const auto& [mode, serial, isAccessPoint, hasBands, has52GHz] :
         {Case{State::On58GHz, "SIM0001", true, true, false},
          {State::On52GHz, "JA0002", true, true, true},
          {State::On24GHz, "JP0003", true, false, false},
          {State::JoinedToRouter, "SIM0004", false, false, false}}) {
        TestDrone drone = DroneOn(mode, serial);
        m_Application.Frame();
        EXPECT_EQ(Shows("m_APWiFiGroup"), isAccessPoint) << serial;
        EXPECT_EQ(Shows("m_WiFiChannelGroup"), isAccessPoint) << serial;
        EXPECT_EQ(Shows("m_WiFiBandGroup"), hasBands) << serial;
        EXPECT_EQ(Shows("m_WiFi52GBandButton"), has52GHz) << serial;
        drone.TurnOff();
        ASSERT_TRUE(Until([] { return GameEntry::DroneMgr().NetDeviceDict().empty(); }, 0.1));
    }
}

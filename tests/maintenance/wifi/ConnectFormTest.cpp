#include "base/ScreenTest.h"
#include "engine/data/Settings.h"
#include "maintenance/wifi/ConnectForm.h"

class ConnectFormTest : public ScreenTest {
protected:
    void OpenDeviceTab() {
        m_Form = Open<ConnectForm>(UIFormId::ConnectForm);
        Click("m_RouterConnectButton");
        Click("m_ModifyDeviceWifiButton");
    }
    void TypeRouter(const QString& name, const QString& password) {
        Type("m_RouteNameInputField", name);
        Type("m_RoutePwdInputField", password);
    }
    QString Router() const { return Typed("m_RouteNameInputField") + " / " + Typed("m_RoutePwdInputField"); }

    ConnectForm* m_Form = nullptr;
};

TEST_F(ConnectFormTest, LeadsThroughBothWaysAndBack) {
    m_Form = Open<ConnectForm>(UIFormId::ConnectForm);
    const auto isAtStart = [this] { return Shows("m_TitleText") && Shows("m_ConnectModeButtonsGroup"); };
    EXPECT_TRUE(isAtStart());
    Click("m_WifiConnectButton");
    EXPECT_TRUE(Shows("m_WiFiModePanel") && Shows("m_TitleText") && !isAtStart());
    Click("m_DirectPanelConnectButton");
    EXPECT_EQ(m_Device.calls, QStringList{"OpenWiFiSettings"});
    Click("m_WifiPasswordButton");
    EXPECT_TRUE(Shows("m_PasswordPanel"));
    Click("m_ClosePasswordPanelButton");
    EXPECT_FALSE(Shows("m_PasswordPanel"));
    Click("m_ReturnButton");
    EXPECT_TRUE(isAtStart());

    Click("m_RouterConnectButton");
    EXPECT_TRUE(Shows("m_ModifyRouterWifiPanel") && !Shows("m_ModifyDeviceWifiPanel") && !Shows("m_TitleText"));
    Click("m_MercuryButton");
    EXPECT_TRUE(m_Device.calls.back().endsWith("/routers/Mercury.html")) << qPrintable(m_Device.calls.back());
    Click("m_ModifyDeviceWifiButton");
    EXPECT_TRUE(!Shows("m_ModifyRouterWifiPanel") && Shows("m_ModifyDeviceWifiPanel"));
    EXPECT_FALSE(Shows("m_SwitchSTAModeButton"));
    Click("m_ReturnButton");
    EXPECT_TRUE(isAtStart());
    Click("m_ReturnButton");
    EXPECT_FALSE(m_Form->IsOpen());
}

TEST_F(ConnectFormTest, TeachesTheDroneItsRouter) {
    TestDrone drone(m_Application);
    OpenDeviceTab();
    Click("m_GetWifiButton");
    EXPECT_TRUE(Until([this] { return Router() == "Classroom / blackboard"; }));

    Click("m_ModifyWifiButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90030"); })) << "it knows that one";
    TypeRouter("Gym", "");
    Click("m_ModifyWifiButton");
    TypeRouter("Gym ", "climbing-wall");
    Click("m_ModifyWifiButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90029"); }));
    EXPECT_EQ(drone.State().router, (SimulatedDroneState::Wifi{"Gym", "climbing-wall"}));
    EXPECT_EQ(drone.TimesHeard(DroneCommand::SetWifi), 2) << "never without a password";

    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 1; }));
    for (const char* button : {"m_ModifyWifiButton", "m_Switch24GModeButton"}) {
        Click(button);
        EXPECT_TRUE(Until([] { return Tip() == Text("90025"); })) << button;
    }
    EXPECT_EQ(drone.TimesHeard(DroneCommand::SetWifi), 2);
    EXPECT_EQ(drone.State().wifiMode, SimulatedDroneState::JoinedToRouter);
}

TEST_F(ConnectFormTest, ReadsWhateverTheDroneSaysOfItsRouter) {
    struct Case {
        quint8 result;
        const char* text;
        const char* shown;
    };
    TestDrone drone(m_Application);
    OpenDeviceTab();
    for (const auto& [result, text, shown] :
         {Case{1, "a|b|c", "a / b"}, {1, "no separator", " / "}, {0, "a|b", " / "}}) {
        TypeRouter("typed", "before");
        drone.Answer(DroneCommand::GetRouter, result, text);
        Click("m_GetWifiButton");
        EXPECT_TRUE(Until([&] { return Router() == shown; })) << text;
    }
    EXPECT_TRUE(Until([] { return Tip() == Text("90027"); }));
}

TEST_F(ConnectFormTest, TeachesOneDroneAfterTheOtherButNoneByMistake) {
    TestDrone first(m_Application);
    OpenDeviceTab();
    TypeRouter("Gym", "climbing-wall");
    TestDrone second(m_Application, {.address = LoopbackAddress(2), .id = 2});  // in its place
    Click("m_ModifyWifiButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("Drone.NotConnected", "SIM0001"); }));

    first.Link();
    Click("m_ModifyWifiButton");
    EXPECT_TRUE(first.Until([] { return Tip() == Text("90029"); }));
    EXPECT_EQ(second.TimesHeard(DroneCommand::SetWifi), 0);
    second.Link();
    Click("m_ModifyWifiButton");
    EXPECT_TRUE(second.Until([&] { return second.State().router.name == "Gym"; }));
}

TEST_F(ConnectFormTest, TeachesTheDroneWhoseOwnWiFiTheUserHasJoinedMeanwhile) {
    const TestDrone old(m_Application);
    OpenDeviceTab();
    TypeRouter("Gym", "climbing-wall");
    TestDrone joined(m_Application, {.address = LoopbackAddress(2), .id = 2, .wifiMode = SimulatedDroneState::On24GHz});
    Click("m_ModifyWifiButton");
    EXPECT_TRUE(joined.Until([&] { return joined.State().router.name == "Gym"; }));
}

TEST_F(ConnectFormTest, SaysSoWithoutADrone) {
    OpenDeviceTab();
    TypeRouter("Gym", "climbing-wall");
    Click("m_ModifyWifiButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90028"); }));
    Click("m_GetWifiButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90027"); }));
    EXPECT_EQ(Router(), " / ");
}

TEST_F(ConnectFormTest, MovesTheDroneToAnotherNetwork) {
    GameEntry::DroneMgr().SetDeveloperMode(true);
    TestDrone drone(m_Application);
    drone.TakeSettings();
    OpenDeviceTab();
    m_Application.SavePicture("ConnectForm-Device");
    Click("m_SwitchSTAModeButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90030"); }));
    Click("m_Switch58GModeButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("90029"); }));
    EXPECT_EQ(drone.State().wifiMode, SimulatedDroneState::On58GHz);
    EXPECT_TRUE(drone.Until([] { return !GameEntry::DroneMgr().LinkedPlane(); })) << "over the former one";
}

// Several drones are linked at a time in a formation.
TEST_F(ConnectFormTest, HearsOnlyTheDroneThatItAsked) {
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);
    SimulatedDrone other({.address = LoopbackAddress(2), .announcePort = m_Application.dronePort, .id = 2});
    ASSERT_TRUE(other.TurnOn());
    const auto linked = [] { return GameEntry::DroneMgr().UdpPlaneDict().size(); };
    ASSERT_TRUE(Until([] { return GameEntry::DroneMgr().NetDeviceDict().size() == 1; }));
    GameEntry::DroneMgr().TryConnect(GameEntry::DroneMgr().NetDeviceDict().begin()->second);
    ASSERT_TRUE(Until([&] { return linked() == 1; }));
    TestDrone drone(m_Application);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().NetDeviceDict().size() == 2; }));
    for (const auto& [address, device] : GameEntry::DroneMgr().NetDeviceDict()) {
        if (device->SN() == "SIM0001") GameEntry::DroneMgr().TryConnect(device);
    }
    ASSERT_TRUE(Until([&] { return linked() == 2; }));
    ASSERT_EQ(GameEntry::DroneMgr().LinkedPlane()->NetDevice()->SN(), "SIM0001");

    OpenDeviceTab();
    drone.Ignore(DroneCommand::GetRouter);
    Click("m_GetWifiButton");
    ASSERT_TRUE(Until([&] { return drone.TimesHeard(DroneCommand::GetRouter) == 1; }));
    other.Acknowledge(DroneCommand::GetRouter, 1, "wrong|drone");
    other.Warn(1, "after that");
    EXPECT_TRUE(Until([] { return GameEntry::DroneMgr().StatusTexts().StatusTextContent.contains("after that"); }));
    EXPECT_EQ(Router(), " / ");
    drone.Acknowledge(DroneCommand::GetRouter, 1, "right|drone");
    EXPECT_TRUE(Until([this] { return Router() == "right / drone"; }));
}

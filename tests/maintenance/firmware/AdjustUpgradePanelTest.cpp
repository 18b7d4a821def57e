#include "base/TestCloud.h"
#include "base/TestStation.h"
#include "cloud/HttpComponent.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "maintenance/firmware/UpgradeForm.h"
#include "maintenance/swarm/AdjustTest.h"
#include "peers/station/SimulatedStationPackage.h"

// The firmware tab of the screen that tends a swarm.
class AdjustUpgradePanelTest : protected WithCloud, public AdjustTest {
protected:
    AdjustUpgradePanelTest() { GameEntry::Http().RefreshOfficialUrl(); }

    Widget& In(const char* group, const char* name) { return *Find(group)->Find<Widget>(name); }
    bool Says(const char* group, const char* row, const QString& title, const char* action) {
        Widget& widget = In(group, row);
        return PassUntil(
            [&] { return widget.property("title") == title && widget.property("action") == Text(action); });
    }
    // What it offers to do; empty when it refuses.
    QString JobOf(const char* group, const char* button) {
        Click(In(group, button));
        m_Application.Frame();
        auto* form = static_cast<UpgradeForm*>(UIExtension::GetUIForm(UIFormId::UpgradeForm));
        if (!form) return {};
        const QString title = form->IsForSwarm() ? "for the swarm" : form->Root()->property("title").toString();
        form->Close();
        m_Application.Frame();
        return title;
    }
};

TEST_F(AdjustUpgradePanelTest, UpgradesASwarmOfWhichOneIsBehind) {
    constexpr const char* Drones = "m_PilotFirmwareGroup";
    KeepFirmware(SimulatedFirmware().Image(1000));
    for (SimulatedDrone& drone : m_Drones) {
        drone.State().systemVersion = 1508;
        drone.State().firmwareVersion = 1160;
    }
    Click("m_AdjustUpgradeButton");
    const QString version = "SoC3  <size=30><b>|</b></size>  V1.5.0.8.1.1.";
    EXPECT_TRUE(Says(Drones, "m_DeviceFirmwareRow", version + "6.0", "12314"));
    EXPECT_FALSE(Shows("m_UWBFirmwareGroup"));
    m_Drones[1].State().firmwareVersion = 1159;
    EXPECT_TRUE(Says(Drones, "m_DeviceFirmwareRow", version + "5.9", "62501"));
    SavePicture("Firmware");
    EXPECT_EQ(JobOf(Drones, "m_UpgradeFirmwareButton"), "for the swarm");

    m_Drones[2].Lift(100);
    ASSERT_TRUE(PassUntil([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    EXPECT_EQ(JobOf(Drones, "m_UpgradeFirmwareButton"), "");
    EXPECT_EQ(Tip(), Text("90025"));
}

TEST_F(AdjustUpgradePanelTest, ShowsDevelopersTheBaseStations) {
    constexpr const char* Stations = "m_UWBFirmwareGroup";
    GameEntry::DroneMgr().SetDeveloperMode(true);
    const SimulatedStationPackage newest;
    newest.OfferIn(m_Cloud, newest.Image());
    Click("m_AdjustUpgradeButton");
    EXPECT_TRUE(Says(Stations, "m_PilotFirmwareRow", Text("12304", "1.3.0.0"), "12305"));
    EXPECT_TRUE(Says(Stations, "m_DeviceFirmwareRow", "", "12343"));
    const TestStation station(m_Application);
    EXPECT_TRUE(Says(Stations, "m_DeviceFirmwareRow", "V1.2.0.0", "12344"));
    SavePicture("FirmwareForDevelopers");
    EXPECT_EQ(JobOf(Stations, "m_UpgradeFirmwareButton"), "");
    EXPECT_EQ(Tip(), Text("12309"));
    EXPECT_EQ(JobOf(Stations, "m_DownloadFirmwareButton"), "12347");
    KeepStationFirmware(newest.Image());
    EXPECT_TRUE(Says(Stations, "m_PilotFirmwareRow", Text("12313", "1.3.0.0"), "12314"));
    EXPECT_EQ(JobOf(Stations, "m_UpgradeFirmwareButton"), "12344");
}

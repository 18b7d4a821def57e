#include "base/StandInForm.h"
#include "base/TestCloud.h"
#include "cloud/HttpComponent.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "piloting/settings/SettingsTest.h"

// The firmware tab of the settings. Its upgrades are another screen's work.
class FirmwarePanelTest : protected WithCloud, public SettingsTest {
protected:
    FirmwarePanelTest() {
        StandInForm::Install("SettingsForm", UIFormId::SettingsForm, {UIFormId::UpgradeForm});
        GameEntry::Http().RefreshOfficialUrl();
    }

    bool Says(const char* row, const QString& title, const char* action) {
        return Until(
            [&] { return Find(row)->property("title") == title && Find(row)->property("action") == Text(action); });
    }
    bool SaysOfDownload(const char* text, const char* action) {
        return Says("m_PilotFirmwareRow", Text(text, "1.5.0.8.1.1.6.0"), action);
    }
    const UpgradePackage* Job() {
        m_Application.Frame();
        const StandInForm* form = StandInForm::Opened(UIFormId::UpgradeForm);
        return form ? std::any_cast<UpgradePackage>(&form->UserData) : nullptr;
    }

    const QByteArray m_Newest = SimulatedFirmware().Image(1000);
};

TEST_F(FirmwarePanelTest, ComparesWhatIsHereOfferedAndRunning) {
    OpenTab("m_FirmwareButton");
    EXPECT_TRUE(SaysOfDownload("12303", "12315")) << "neither cloud nor device have any";
    EXPECT_TRUE(Says("m_DeviceFirmwareRow", "", "12308"));
    Click("m_UpgradeFirmwareButton");
    EXPECT_TRUE(m_Device.calls.contains("OpenWiFiSettings"));

    SimulatedFirmware().OfferIn(m_Cloud, m_Newest);
    const TestDrone drone(m_Application);
    EXPECT_TRUE(SaysOfDownload("12304", "12305"));
    EXPECT_TRUE(Says("m_DeviceFirmwareRow", "SoC3  <size=30><b>|</b></size>  V1.5.0.7.1.1.5.0", "12307"));
    m_Application.SavePicture("Firmware-Offered");
    Click("m_UpgradeFirmwareButton");
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("12309"));
    Click("m_DownloadFirmwareButton");
    ASSERT_TRUE(Job());
    EXPECT_EQ(Job()->PackageMode, PackageMode::DownloadFirmware);
    EXPECT_EQ(Job()->RelatedUGuiForm, m_Form);

    KeepFirmware(m_Newest);  // as that job does
    StandInForm::Opened(UIFormId::UpgradeForm)->Close();
    EXPECT_TRUE(SaysOfDownload("12313", "12314"));
    Click("m_UpgradeFirmwareButton");
    ASSERT_TRUE(Job());
    EXPECT_EQ(Job()->PackageMode, PackageMode::UpgradeFirmware);
    EXPECT_EQ(Job()->PackageInfo.version, "1.5.0.8.1.1.6.0");
}

TEST_F(FirmwarePanelTest, OffersTheNewestToAVeryOldDrone) {
    KeepFirmware(m_Newest);
    const TestDrone drone(m_Application, {.systemVersion = 999});
    OpenTab("m_FirmwareButton");
    EXPECT_TRUE(Says("m_DeviceFirmwareRow", "SoC3  <size=30><b>|</b></size>  V0.9.9.9.1.1.5.0", "12307"));
}

TEST_F(FirmwarePanelTest, DoesNotTrustADamagedImage) {
    KeepFirmware(m_Newest);
    OpenTab("m_FirmwareButton");
    EXPECT_TRUE(SaysOfDownload("12313", "12314"));
    WriteFile(GameEntry::ExternalData().LocalPilotFirmwarePath(), "damaged");
    Click("m_FirmwareButton");
    EXPECT_TRUE(SaysOfDownload("12303", "12315"));
}

TEST_F(FirmwarePanelTest, FetchesAgainWhatHasComeWithoutItsRecord) {
    const PackageInfo old = KeepFirmware("old", "1.0");
    KeepFirmware(m_Newest);
    ASSERT_TRUE(GameEntry::ExternalData().OverWriteLocalPilotFirmwareInfo(old));  // only the image was replaced
    SimulatedFirmware().OfferIn(m_Cloud, m_Newest);
    OpenTab("m_FirmwareButton");
    EXPECT_TRUE(SaysOfDownload("12304", "12305"));
}

TEST_F(FirmwarePanelTest, LeavesAFlyingDroneAlone) {
    KeepFirmware(m_Newest);
    TestDrone drone(m_Application);
    OpenTab("m_FirmwareButton");
    EXPECT_TRUE(SaysOfDownload("12313", "12314"));
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 1; }));
    Click("m_UpgradeFirmwareButton");
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("90025"));
    EXPECT_FALSE(Job());
}

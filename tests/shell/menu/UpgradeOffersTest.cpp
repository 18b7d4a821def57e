#include "shell/menu/UpgradeOffers.h"

#include "base/BuiltinDataComponent.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "Files.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "shell/menu/MenuTest.h"

#include <QDir>

class UpgradeOffersTest : public MenuTest {
protected:
    static constexpr const char* Application = "0";
    static constexpr const char* Firmware = "2";

    UpgradeOffersTest() {
        GameEntry::BuiltinData().InitBuildInfo();
        Offer(Application, {{"storeurl", "http://localhost/new"}, {"filename", "new.apk"}, {"version", "999.0"}});
    }

    void Offer(const char* product, const Json& package) { m_Cloud.State().json["packages"][product] = package; }

    // This device has downloaded a firmware.
    static void Keep(const QString& version) {
        const PackageInfo firmware{.filename = "Firmware.img", .fullsize = 100, .version = version};
        ASSERT_TRUE(GameEntry::ExternalData().OverWriteLocalPilotFirmwareInfo(firmware));
    }

    // The job that the upgrade form was opened with, once it is.
    const UpgradePackage* Job() {
        m_Application.Frames(0.1);
        const StandInForm* form = StandInForm::Opened(UIFormId::UpgradeForm);
        return form ? std::any_cast<UpgradePackage>(&form->UserData) : nullptr;
    }
    bool HasAnswered(const char* product) {
        return Until([&] { return m_Log.Contains(LogLevel::Info, product); });
    }
    static constexpr const char* ApplicationAnswer = "获取软件安装包的网络反馈";
    static constexpr const char* FirmwareAnswer = "获取飞控固件信息的网络反馈";

    const LogCapture m_Log;
};

TEST_F(UpgradeOffersTest, OpensTheUpgradeFormForOneJobAfterTheOther) {
    Offer(Firmware, {{"firm", {{"version", "1/5/0/7/1/1/5/1"}, {"md5", "AB"}}}});
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    ASSERT_TRUE(HasAnswered(ApplicationAnswer) && HasAnswered(FirmwareAnswer));
    std::set<PackageMode> jobs;
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(Until([&] { return Job(); }));
        EXPECT_EQ(Job()->RelatedUGuiForm, m_Menu);
        jobs.insert(Job()->PackageMode);
        StandInForm::Opened(UIFormId::UpgradeForm)->Close();
    }
    EXPECT_EQ(jobs, std::set({PackageMode::UpgradeSoftware, PackageMode::DownloadFirmware}));
    EXPECT_FALSE(Job());
}

TEST_F(UpgradeOffersTest, WaitsWhileAnotherScreenLiesOverTheMenu) {
    EnterMenuAsGuest({UIFormId::UpgradeForm, UIFormId::HelpForm});
    Click("m_HelpButton");
    ASSERT_TRUE(HasAnswered(ApplicationAnswer));
    EXPECT_FALSE(Job());
    StandInForm::Opened(UIFormId::HelpForm)->Close();
    EXPECT_TRUE(Job());
}

TEST_F(UpgradeOffersTest, TakesTheOfferAlongWhenTheUserLeaves) {
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    ASSERT_TRUE(Until([&] { return Job(); }));
    m_Menu->ClosingForm = true;
    EXPECT_FALSE(Job());
}

TEST_F(UpgradeOffersTest, AsksForNothingThatIsUpToDate) {
    Offer(Application, {{"storeurl", "http://localhost/old"}, {"filename", "old.apk"}, {"version", "0.0.1"}});
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    ASSERT_TRUE(HasAnswered(ApplicationAnswer));
    EXPECT_FALSE(Job());
    const int timesAsked = m_Cloud.TimesAsked("/Apps/version");
    m_Menu->Close();
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    m_Application.Frames(1);
    EXPECT_EQ(m_Cloud.TimesAsked("/Apps/version"), timesAsked);
}

TEST_F(UpgradeOffersTest, DeletesAnEarlierInstallerButNothingElsewhere) {
    QDir(m_Application.folder.path()).mkdir("data");
    const auto exists = [this](const char* name) { return QFile::exists(m_Application.folder.filePath(name)); };
    const auto create = [this](const char* name) { WriteFile(m_Application.folder.filePath(name), {}); };
    create("new.apk");
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    EXPECT_TRUE(Until([&] { return !exists("new.apk"); }));
    ASSERT_TRUE(Until([&] { return Job(); }));
    StandInForm::Opened(UIFormId::UpgradeForm)->Close();
    m_Menu->Close();

    for (const char* name : {"data/mine", "records.json", "AuditStatus.txt"}) {
        create(name);
        Offer(Application, {{"storeurl", "http://localhost/new"}, {"filename", name}, {"version", "999.0"}});
        EnterMenuAsGuest({UIFormId::UpgradeForm});
        EXPECT_TRUE(Until([&] { return m_Log.Contains(LogLevel::Error, name); }));
        EXPECT_TRUE(exists(name)) << name;
        EXPECT_FALSE(Job()) << name;
        m_Menu->Close();
    }
}

TEST_F(UpgradeOffersTest, OffersTheDownloadAgainWhoseRecordIsMissing) {
    bool& isUpToDate = GameEntry::Http().IgnoreDownloadFirmware;
    GameEntry::Http().IgnoreUpgradeSoftware = true;
    const PackageInfo old = KeepFirmware("old", "1.0"), newest = KeepFirmware("new");
    Offer(Firmware, {{"firm", {{"version", "1/5/0/8/1/1/6/0"}, {"md5", newest.md5.toStdString()}}}});
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    EXPECT_TRUE(Until([&] { return isUpToDate; }));
    m_Menu->Close();

    ASSERT_TRUE(GameEntry::ExternalData().OverWriteLocalPilotFirmwareInfo(old));  // only the image was replaced
    isUpToDate = false;
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    ASSERT_TRUE(Until([&] { return Job(); }));
    EXPECT_EQ(Job()->PackageMode, PackageMode::DownloadFirmware);
}

TEST_F(UpgradeOffersTest, OffersTheDownloadedFirmwareToEachDroneThatNeedsIt) {
    GameEntry::Http().IgnoreUpgradeSoftware = GameEntry::Http().IgnoreDownloadFirmware = true;
    Keep("1/5/0/7/1/1/5/1");
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    EXPECT_FALSE(Job());
    const TestDrone upToDate(m_Application, {.firmwareVersion = 1151});
    EXPECT_FALSE(Job());

    for (const quint16 id : {2, 3}) {  // each in place of the one before
        const TestDrone old(m_Application, {.address = LoopbackAddress(id), .id = id});
        ASSERT_TRUE(Job());
        EXPECT_EQ(Job()->PackageMode, PackageMode::UpgradeFirmware);
        EXPECT_EQ(Job()->PackageInfo.version, "1.5.0.7.1.1.5.1");
        GameEntry::Http().IgnoreUpgradeFirmware.insert(old.State().serial);  // as the form does
        StandInForm::Opened(UIFormId::UpgradeForm)->Close();
        EXPECT_FALSE(Job());
    }
    const TestDrone known(m_Application, {.address = LoopbackAddress(2), .id = 2});
    EXPECT_FALSE(Job()) << "its user has answered";
}

TEST_F(UpgradeOffersTest, WaitsUntilTheDroneHasLanded) {
    Keep("1/5/0/7/1/1/5/1");
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    ASSERT_TRUE(HasAnswered(ApplicationAnswer));
    EXPECT_FALSE(Job());
    GameEntry::DroneMgr().Land();
    EXPECT_TRUE(drone.Until([this] { return Job(); }));
}

TEST_F(UpgradeOffersTest, OffersADroneWhatIsHereWhenAllElseIsAnswered) {
    Offer(Firmware, {{"firm", {{"version", "1/5/0/7/1/1/5/2"}, {"md5", "AB"}}}});
    Keep("1/5/0/7/1/1/5/1");
    EnterMenuAsGuest({UIFormId::UpgradeForm});
    ASSERT_TRUE(HasAnswered(ApplicationAnswer) && HasAnswered(FirmwareAnswer));
    ASSERT_TRUE(Until([&] { return Job(); }));
    const TestDrone drone(m_Application);
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(Until([&] { return Job(); }));
        EXPECT_NE(Job()->PackageMode, PackageMode::UpgradeFirmware);
        if (Job()->PackageMode == PackageMode::DownloadFirmware) Keep("1/5/0/7/1/1/5/2");
        StandInForm::Opened(UIFormId::UpgradeForm)->Close();
    }
    ASSERT_TRUE(Job());
    EXPECT_EQ(Job()->PackageMode, PackageMode::UpgradeFirmware);
    EXPECT_EQ(Job()->PackageInfo.version, "1.5.0.7.1.1.5.2");
}

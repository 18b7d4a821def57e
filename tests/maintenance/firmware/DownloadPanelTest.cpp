#include "base/ScreenTest.h"
#include "base/TestCloud.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Settings.h"
#include "FullDisk.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "maintenance/firmware/UpgradeForm.h"

// The upgrade form offers a package that the cloud hands out.
class DownloadPanelTest : protected WithCloud, public ScreenTest {
protected:
    PackageInfo Publish(const QByteArray& content, const QString& name = "new.img") {
        return {.storeurl = QString::fromStdString(m_Cloud.Publish("new", content)),
                .filename = name,
                .md5 = QCryptographicHash::hash(content, QCryptographicHash::Md5).toHex().toUpper(),
                .fullsize = quint32(content.size()),
                .version = "1/5/0/8/1/1/6/0"};
    }
    void Offer(const PackageInfo& package, PackageMode mode = PackageMode::DownloadFirmware) {
        m_Form = Open<UpgradeForm>(UIFormId::UpgradeForm, UpgradePackage{package, mode});
    }
    bool HasTip(const char* key) {
        return Until([&] { return Tip() == Text(key); });
    }

    static ExternalDataComponent& Data() { return GameEntry::ExternalData(); }
    static QByteArray Image() { return ReadFile(Data().LocalPilotFirmwarePath()); }
    static QStringList FirmwareFolder() {
        return QFileInfo(Data().LocalPilotFirmwarePath()).dir().entryList(QDir::Files);
    }

    const QByteArray m_New = SimulatedFirmware().Image(1'000'000);
    UpgradeForm* m_Form = nullptr;
};

TEST_F(DownloadPanelTest, KeepsTheOldFirmwareUntilTheNewOneIsHere) {
    KeepFirmware("old", "1.0");
    m_Cloud.AnswerSlowly(50);
    Offer(Publish(m_New));
    EXPECT_EQ(TextOf("m_SizeText"), Text("12217", "1"));
    Click("m_ConfirmButton");
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_DownloadingGroup") && !Shows("m_CloseButton"));
    EXPECT_EQ(Image(), "old");
    EXPECT_EQ(Data().LocalFirmwareInfo().FirmwareVersion, "1.0");

    EXPECT_TRUE(Until([this] { return Shows("m_UnderstandButton"); }));
    EXPECT_EQ(TextOf("m_DownloadProgressText"), Text("12338"));
    m_Application.SavePicture("Upgrade-Downloaded");
    EXPECT_EQ(Image(), m_New);
    EXPECT_EQ(Data().LocalFirmwareInfo().FirmwareVersion, "1.5.0.8.1.1.6.0");
    EXPECT_EQ(FirmwareFolder(), QStringList({"Firmware.img", "FirmwareInfo.json"}));
}

TEST_F(DownloadPanelTest, GoesOnWhenTheFormCloses) {
    m_Cloud.AnswerSlowly(50);
    Offer(Publish(m_New));
    Click("m_ConfirmButton");
    m_Form->Close();
    EXPECT_TRUE(Until([this] { return Image() == m_New; }));
    EXPECT_EQ(Data().LocalFirmwareInfo().FirmwareVersion, "1.5.0.8.1.1.6.0");
}

TEST_F(DownloadPanelTest, LetsTheUserGoWhenNothingComes) {
    m_Cloud.AnswerSlowly(60'000);
    Offer(Publish(m_New));
    Click("m_ConfirmButton");
    m_Application.Frames(14);
    EXPECT_FALSE(Shows("m_CloseButton"));
    m_Application.Frames(1.5);
    EXPECT_TRUE(Shows("m_CloseButton"));
    m_Cloud.AnswerSlowly(0);
    m_Cloud.AnswerNow();
    EXPECT_TRUE(Until([this] { return Shows("m_UnderstandButton"); }, 0.1));
}

TEST_F(DownloadPanelTest, OffersItAgainWhenItFails) {
    struct Case {
        const char* fault;
        const char* tip;
        std::function<void()> cause;
    };
    const PackageInfo package = Publish(m_New);
    const QByteArray damaged(m_New.size(), 'x'), tooShort = m_New.first(1000);
    KeepFirmware("old", "1.0");
    for (const auto& [fault, tip, cause] :
         {Case{"damaged", "12222", [&] { Publish(damaged); }}, Case{"too short", "10039", [&] { Publish(tooShort); }},
          Case{"gone", "10039", [&] { m_Cloud.AnswerAlways({.status = 404}); }}}) {
        SCOPED_TRACE(fault);
        cause();
        Offer(package);
        Click("m_ConfirmButton");
        EXPECT_TRUE(HasTip(tip));
        m_Application.Frame();
        EXPECT_TRUE(Shows("m_VersionGroup"));
        EXPECT_EQ(Image(), "old");
        EXPECT_EQ(Data().LocalFirmwareInfo().FirmwareVersion, "1.0");
        EXPECT_EQ(FirmwareFolder().size(), 2);
        Click("m_CloseButton");
        m_Application.Frames(3);  // until the tip has gone
    }
}

TEST_F(DownloadPanelTest, KeepsTheOldFirmwareOnAFullDisk) {
    KeepFirmware("old", "1.0");
    Offer(Publish(m_New));
    const FullDisk full(100'000);
    Click("m_ConfirmButton");
    EXPECT_TRUE(HasTip("10039"));
    EXPECT_EQ(Image(), "old");
    EXPECT_EQ(FirmwareFolder().size(), 2);
}

TEST_F(DownloadPanelTest, ClosesWhenTheRecordIsIncomplete) {
    PackageInfo package = Publish(m_New);
    package.fullsize = 0;
    Offer(package);
    Click("m_ConfirmButton");
    EXPECT_FALSE(m_Form->IsOpen());
    EXPECT_TRUE(GameEntry::Http().IgnoreDownloadFirmware);
}

// ---- The application ----

TEST_F(DownloadPanelTest, ANewerApplicationTakesThePlaceOfTheOneUnderWay) {
    const PackageInfo older = Publish(m_New, "whirligig-2.exe");
    PackageInfo newer = older;
    const QByteArray content = m_New.repeated(3);
    newer.storeurl = QString::fromStdString(m_Cloud.Publish("newer", content));
    newer.filename = "whirligig-3.exe";
    newer.md5 = QCryptographicHash::hash(content, QCryptographicHash::Md5).toHex();
    newer.fullsize = quint32(content.size());
    m_Cloud.AnswerSlowly(60'000);
    for (const PackageInfo& package : {older, newer}) {
        Offer(package, PackageMode::UpgradeSoftware);
        Click("m_ConfirmButton");
        m_Form->Close();
    }
    ASSERT_TRUE(Until([this] { return m_Cloud.Requests().size() == 2; }));
    m_Cloud.AnswerNow();  // the older one comes, too
    m_Application.Frames(1);
    Offer(newer, PackageMode::UpgradeSoftware);
    Click("m_ConfirmButton");
    m_Cloud.AnswerNow();
    const QString path = m_Application.folder.filePath(newer.filename);
    EXPECT_TRUE(Until([&] { return QFile::exists(path) || !Tip().isEmpty(); }));
    EXPECT_EQ(Tip(), "");
    EXPECT_EQ(ReadFile(path), content);
}

TEST_F(DownloadPanelTest, InstallsTheApplicationOnlyWhenItsFileIsRight) {
    struct Case {
        const char* md5;
        const char* setting;
        bool isInstalled;
    };
    const QByteArray right = QCryptographicHash::hash(m_New, QCryptographicHash::Md5).toHex(),
                     capitals = right.toUpper();
    const QString path = m_Application.folder.filePath("whirligig-2.exe");
    for (const auto& [md5, setting, isInstalled] : {Case{right, "", true},
                                                    {capitals, "", false},
                                                    {"", right, true},
                                                    {"", "NullValue", false},
                                                    {"00", right, false}}) {
        SCOPED_TRACE(md5);
        m_Device.calls.clear();
        GameEntry::Setting().SetString("LocalPackageMD5Info", setting);
        PackageInfo package = Publish(m_New, "whirligig-2.exe");
        package.md5 = md5;
        Offer(package, PackageMode::UpgradeSoftware);
        EXPECT_FALSE(QFile::exists(path)) << "the offer deletes earlier installers";
        Click("m_ConfirmButton");
        if (isInstalled) {
            EXPECT_TRUE(Until([this] { return !m_Form->IsOpen(); }));
            EXPECT_EQ(m_Device.calls, QStringList("InstallPackage " + path));
            EXPECT_EQ(ReadFile(path), m_New);
        } else {
            EXPECT_TRUE(HasTip("12222"));
            m_Application.Frame();
            EXPECT_TRUE(Shows("m_VersionGroup") && m_Device.calls.isEmpty());
            Click("m_CloseButton");
            m_Application.Frames(3);  // until the tip has gone
        }
    }
}

TEST_F(DownloadPanelTest, PutsAnInstallerNowhereElse) {
    for (const char* name : {"../whirligig.exe", "settings.json", ""}) {
        Offer(Publish(m_New, name), PackageMode::UpgradeSoftware);
        Click("m_ConfirmButton");
        m_Application.Frame();
        EXPECT_TRUE(Shows("m_VersionGroup")) << name;
        Click("m_CloseButton");
    }
    EXPECT_TRUE(m_Cloud.Requests().empty());
}

TEST_F(DownloadPanelTest, AsksOnWindowsWhereTheInstallerBelongs) {
    m_Device.info.kind = DeviceKind::Windows;
    const QTemporaryDir folder;
    for (const QStringList& picked : {QStringList(folder.path()), QStringList()}) {
        m_Device.pickedPaths = picked;
        PackageInfo package = Publish(m_New, "whirligig-2.exe");
        package.md5 = package.md5.toLower();
        Offer(package, PackageMode::UpgradeSoftware);
        Click("m_ConfirmButton");
        EXPECT_TRUE(Until([this] { return !m_Form->IsOpen(); }));
    }
    EXPECT_EQ(m_Device.calls.count("InstallPackage " + folder.filePath("whirligig-2.exe")), 1);
}

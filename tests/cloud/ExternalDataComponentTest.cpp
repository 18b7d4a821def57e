#include "cloud/CloudTest.h"
#include "cloud/data/StoredLogin.h"
#include "engine/device/RecordingDevice.h"
#include "Files.h"
#include "FullDisk.h"

namespace {

class ExternalDataTest : public CloudTest {
protected:
    ~ExternalDataTest() override { Device::SetCurrent(nullptr); }

    void Write(const QString& name, const QByteArray& text) { WriteFile(m_Folder.filePath(name), text); }
    QByteArray Read(const QString& name) const { return ReadFile(m_Folder.filePath(name)); }
    bool Exists(const QString& name) const { return QFileInfo::exists(m_Folder.filePath(name)); }

    // As it goes after a login and after every start.
    void Load(const QString& uid) {
        StoredLogin::SaveUser(m_Setting, uid);
        m_Data.LoadUserDetailInfo();
    }
};

}  // namespace

TEST_F(ExternalDataTest, KeepsOneFolderAUser) {
    EXPECT_EQ(m_Data.UserFolder(), m_Folder.filePath("NullValue"));
    ASSERT_TRUE(m_Data.OverWriteUserDetailInfo({.uid = "7", .nname = "Ada", .modifiedTime = 1767225600000}));
    EXPECT_EQ(m_Data.UserFolder(), m_Folder.filePath("7"));
    EXPECT_TRUE(Read("7/UserDetailInfo.json").startsWith(R"({"uid":"7","nname":"Ada","sex":0,"mobile":null,)"));
    constexpr auto othersMay = QFile::ReadGroup | QFile::ReadOther | QFile::ExeGroup | QFile::ExeOther;
    EXPECT_FALSE(QFile::permissions(m_Folder.filePath("7")) & othersMay);

    Load({});
    EXPECT_TRUE(m_Data.UserDetailInfo().nname.isEmpty());
    EXPECT_EQ(m_Data.UserId(), "NullValue");
    Load("7");
    EXPECT_EQ(m_Data.UserDetailInfo().nname, "Ada");
    EXPECT_EQ(m_Data.UserDetailInfo().modifiedTime, 1767225600000);
}

TEST_F(ExternalDataTest, ReadsTheProfileOfAnEarlierVersion) {
    Write("7/UserDetailInfo.txt", R"({"uid":"7","nname":"Ada"})");
    Load("7");
    EXPECT_EQ(m_Data.UserDetailInfo().nname, "Ada");
    EXPECT_FALSE(Exists("7/UserDetailInfo.txt"));
    EXPECT_TRUE(Exists("7/UserDetailInfo.json"));
}

TEST_F(ExternalDataTest, WorksStayInReachWhenTheProfileIsBroken) {
    for (const char* text : {"", "{\"uid\":\"7\"", "[]", R"({"uid":["7"]})", R"({"uid":"8"})"}) {
        m_Data.OverWriteUserDetailInfo({.uid = "6"});
        Write("7/UserDetailInfo.json", text);
        Load("7");
        EXPECT_EQ(m_Data.UserDetailInfo().uid, QString()) << text;
        EXPECT_EQ(m_Data.UserFolder(), m_Folder.filePath("7")) << text;
    }
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "解析用户信息失败"));
}

TEST_F(ExternalDataTest, NamesFromTheCloudStayInTheFolder) {
    for (const char* uid : {"..", "../7", "/tmp/7", "7/8", "C:7"}) {
        EXPECT_FALSE(m_Data.OverWriteUserDetailInfo({.uid = uid})) << uid;
        EXPECT_EQ(m_Data.UserId(), "NullValue") << uid;
        Load(uid);
        EXPECT_EQ(m_Data.UserId(), "NullValue") << uid;
    }
    m_Data.OverWriteUserDetailInfo({.uid = "7", .photoName = "../8/p1"});
    EXPECT_EQ(m_Data.UserDetailInfo().photoName, QString());

    const std::pair<const char*, const char*> names[] = {{"avatar/2023/u7.png", "u7"},
                                                         {"u7.png.png", "u7"},
                                                         {"u7", "u7"},
                                                         {"avatar/..", ""},
                                                         {"a\\b.png", ""},
                                                         {"", ""}};
    for (const auto& [photoFullName, photoName] : names) EXPECT_EQ(PhotoNameOf(photoFullName), photoName);
}

// The profile that belongs to a new session may never arrive.
TEST_F(ExternalDataTest, ASessionIsNotTakenForThatOfTheUserBefore) {
    LogIn("ada@school.example");
    StoredLogin::Save(m_Setting, "grace@school.example", "session of grace", m_Clock.Now());
    m_Http.RefreshOfficialUrl();
    m_Data.SyncUserDetailInfo();
    EXPECT_EQ(m_Data.UserId(), "NullValue");
    const size_t before = m_Cloud.Requests().size();
    Pass(10);
    Settle();
    EXPECT_EQ(m_Cloud.Requests().size(), before);
}

TEST_F(ExternalDataTest, KeepsWhereTheFirstVisitorPutsTheControls) {
    EXPECT_FALSE(Exists("NullValue"));
    EXPECT_TRUE(m_Data.OverWriteCustomSettings({}, {}, {}, {}, {3, 4}, {}));
    m_Data.LoadCustomSettings();
    EXPECT_EQ(m_Data.CustomSettings().LeftStickAnchoredPositionX, 3);
}

TEST_F(ExternalDataTest, KeepsWhereTheControlsLie) {
    Write("NullValue/CustomSettings.txt", "{}");
    m_Data.LoadCustomSettings();
    EXPECT_EQ(m_Data.CustomSettings().RightFireAnchoredPositionX, -390);
    EXPECT_FALSE(Exists("NullValue/CustomSettings.txt"));

    EXPECT_TRUE(m_Data.OverWriteCustomSettings({12.9, -12.9}, {-497, 40000}, {3, 4}, {5, 6}, {7, 8}, {9, 10}));
    Write("7/CustomSettings.json", "no layout");
    m_Data.OverWriteUserDetailInfo({.uid = "7"});
    m_Data.LoadCustomSettings();
    EXPECT_EQ(m_Data.CustomSettings().LeftLookAnchoredPositionX, 497);
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "读取本地存储的用户自定义设置信息失败"));

    m_Data.OverWriteUserDetailInfo({});
    m_Data.LoadCustomSettings();
    const CustomSettings& layout = m_Data.CustomSettings();
    EXPECT_EQ(layout.LeftLookAnchoredPositionX, 12);
    EXPECT_EQ(layout.LeftLookAnchoredPositionY, -12);
    EXPECT_EQ(layout.RightLookAnchoredPositionY, -25536);
    EXPECT_EQ(layout.RightStickAnchoredPositionY, 10);
}

TEST_F(ExternalDataTest, KnowsBothFirmwaresAfterARestart) {
    const PackageInfo package{.filename = "drone.img", .md5 = "AbC", .fullsize = 4294967295, .version = "1/2/3"};
    ASSERT_TRUE(m_Data.OverWriteLocalPilotFirmwareInfo(package));
    ASSERT_TRUE(m_Data.OverWriteLocalUWBFirmwareInfo({.md5 = "d", .version = "5", .force = 1, .forceVname = "4"}));
    EXPECT_FALSE(m_Data.OverWriteLocalPilotFirmwareInfo({})) << "the cloud has no firmware";

    ExternalDataComponent afterRestart(Environment(), m_Http, m_Storage);
    afterRestart.LoadLocalFirmwareInfo();
    const LocalFirmwareInfo drone{.FirmwareVersion = "1.2.3",
                                  .FirmwareFileName = "drone.img",
                                  .FirmwareMD5Info = "abc",
                                  .FirmwareFullSize = 4294967295};
    EXPECT_EQ(afterRestart.LocalFirmwareInfo(), drone);
    EXPECT_EQ(afterRestart.LocalUWBFirmwareInfo().ForceVersion, "4");
}

TEST_F(ExternalDataTest, AFirmwareWithoutARecordGoes) {
    m_Data.OverWriteLocalUWBFirmwareInfo({.version = "5"});
    Write("Firmware/FirmwareInfo.json", "{");
    for (const char* image : {"Firmware/Firmware.img", "Firmware/QZ_UWB.bin"}) Write(image, "firmware");
    m_Data.LoadLocalFirmwareInfo();
    EXPECT_EQ(m_Data.LocalFirmwareInfo(), LocalFirmwareInfo());
    EXPECT_FALSE(Exists("Firmware/Firmware.img"));
    EXPECT_TRUE(Exists("Firmware/QZ_UWB.bin"));
}

TEST_F(ExternalDataTest, AFullDiskCostsNothingThatWasStored) {
    m_Data.OverWriteUserDetailInfo({.uid = "7", .nname = "Ada"});
    m_Data.OverWriteCustomSettings({1, 1}, {}, {}, {}, {}, {});
    m_Data.OverWriteLocalPilotFirmwareInfo({.version = "1"});
    {
        const FullDisk full;
        EXPECT_FALSE(m_Data.OverWriteUserDetailInfo({.uid = "7", .nname = "Grace"}));
        EXPECT_FALSE(m_Data.OverWriteCustomSettings({2, 2}, {}, {}, {}, {}, {}));
        EXPECT_FALSE(m_Data.OverWriteLocalPilotFirmwareInfo({.version = "2"}));
    }
    Load("7");
    m_Data.LoadCustomSettings();
    m_Data.LoadLocalFirmwareInfo();
    EXPECT_EQ(m_Data.UserDetailInfo().nname, "Ada");
    EXPECT_EQ(m_Data.CustomSettings().LeftLookAnchoredPositionX, 1);
    EXPECT_EQ(m_Data.LocalFirmwareInfo().FirmwareVersion, "1");
}

TEST_F(ExternalDataTest, LooksForItsPlaceWheneverTheNetworkComesBack) {
    RecordingDevice& device = RecordingDevice::Install();
    device.info.kind = DeviceKind::Android;
    device.location = QPointF(13.4, 52.5);
    const auto timesAsked = [&](int addresses) {
        m_Addresses = addresses;
        Pass(10);
        return device.calls.count("RequestLocation");
    };
    EXPECT_EQ(timesAsked(0), 0);
    EXPECT_EQ(timesAsked(2), 1);
    EXPECT_EQ(m_Data.LongitudeLatitude(), QPointF(13.4, 52.5));
    EXPECT_EQ(timesAsked(0), 1);
    device.location = {};
    EXPECT_EQ(timesAsked(2), 2);
    EXPECT_EQ(m_Data.LongitudeLatitude(), QPointF(13.4, 52.5)) << "the last one that was found stays";
}

// An application store wants to see no visitors before it has looked at a version.
TEST_F(ExternalDataTest, OnAnIPhoneVisitorsWaitForTheReview) {
    EXPECT_TRUE(m_Data.CheckOrCreateAuditStatusFile());
    m_Data.OverWriteAuditStatusFile(0);
    EXPECT_FALSE(Exists("AuditStatus.txt"));

    RecordingDevice::Install().info.kind = DeviceKind::IPhone;
    EXPECT_FALSE(m_Data.CheckOrCreateAuditStatusFile());
    for (const auto& [text, mayEnter] :
         {std::pair("1.2.3:1", true), {"1.2.3:0", false}, {"1.2.2:1", false}, {"1", false}}) {
        Write("AuditStatus.txt", text);
        EXPECT_EQ(m_Data.CheckOrCreateAuditStatusFile(), mayEnter) << text;
    }
    m_Data.OverWriteAuditStatusFile(1);
    EXPECT_TRUE(m_Data.CheckOrCreateAuditStatusFile());
}

#include "cloud/CloudTest.h"
#include "Files.h"

namespace {

const QString Pilot = "pilot@school.example";

// A user whose profile lies on the device, as after an earlier login.
class ProfileSyncTest : public CloudTest {
protected:
    ProfileSyncTest() { LogIn(Pilot); }

    void ChangeOnDevice(const QString& nickname, const QString& photoName, const QDateTime& time) {
        UserDetailInfo profile = m_Data.UserDetailInfo();
        profile.nname = nickname;
        profile.photoName = photoName;
        ASSERT_TRUE(m_Data.OverWriteUserDetailInfo(profile));
        QFile file(m_Data.ProfilePath());
        ASSERT_TRUE(file.open(QFile::ReadWrite) && file.setFileTime(time, QFile::FileModificationTime));
    }
    void TakePicture(const QString& photoName) {
        WriteFile(m_Data.UserFolder() + '/' + photoName + ".png", "a picture");
    }
    void ChangeInCloud(const char* nickname, const QDateTime& time) {
        Account(Pilot).update({{"nname", nickname},
                               {"photoFullName", "avatars/default.png"},
                               {"modifiedTime", time.toMSecsSinceEpoch()}});
    }
    bool CloudKnows(const char* nickname) {
        return Until([&] { return CloudSays("nname") == nickname; });
    }
    QString CloudSays(const char* field) { return QString::fromStdString(Account(Pilot)[field].get<std::string>()); }
};

}  // namespace

TEST_F(ProfileSyncTest, TheNewerSideWins) {
    const QDateTime time = m_Clock.Now();
    for (const auto& [cloudIsLaterBy, winner] : {std::pair(1, "Ada"), {0, "Ada"}, {-1, "Grace"}}) {
        ChangeOnDevice("Grace", "default", time);
        ChangeInCloud("Ada", time.addMSecs(cloudIsLaterBy));
        m_Data.SyncUserDetailInfo();
        EXPECT_TRUE(CloudKnows(winner)) << cloudIsLaterBy;
        EXPECT_TRUE(Until([&] { return m_Data.UserDetailInfo().nname == winner; })) << cloudIsLaterBy;
    }
}

TEST_F(ProfileSyncTest, EqualProfilesStayAsTheyAre) {
    ChangeInCloud("Ada", {});
    LogIn(Pilot);
    const QDateTime written = QFileInfo(m_Data.ProfilePath()).lastModified();
    ChangeInCloud("Ada", written.addDays(1));
    m_Data.SyncUserDetailInfo();
    Settle();
    EXPECT_EQ(QFileInfo(m_Data.ProfilePath()).lastModified(), written);
    EXPECT_EQ(m_Cloud.TimesAsked("/usernew/game/editUInfo"), 0);
}

TEST_F(ProfileSyncTest, ANewPictureGoesWithTheProfile) {
    ChangeOnDevice("Grace", "p1", m_Clock.Now().addDays(1));
    TakePicture("p1");
    m_Data.SyncUserDetailInfo();
    EXPECT_TRUE(CloudKnows("Grace"));
    EXPECT_EQ(CloudSays("photoFullName"), "avatars/10001/p1.png");
    EXPECT_EQ(m_Cloud.State().json["pictures"]["avatars/10001/p1.png"],
              QByteArray("a picture").toBase64().toStdString());
}

// Were the profile sent alone, the cloud would count as the newer side from then on, and the picture would be lost.
TEST_F(ProfileSyncTest, APictureThatDoesNotArriveIsSentAgainAfterTheNextStart) {
    ChangeOnDevice("Grace", "p1", m_Clock.Now().addDays(1));
    TakePicture("p1");
    m_Cloud.AnswerAlways({.status = 403}, "/storage");
    m_Data.SyncUserDetailInfo();
    EXPECT_TRUE(Until([this] { return m_Cloud.TimesAsked("/storage/pictures/avatars/10001/p1.png") == 1; }));
    Settle();
    EXPECT_EQ(m_Cloud.TimesAsked("/usernew/game/uploadPicCallback"), 0);
    EXPECT_EQ(m_Cloud.TimesAsked("/usernew/game/editUInfo"), 0);

    m_Cloud.AnswerAsUsual();
    m_Data.SyncUserDetailInfo();
    EXPECT_TRUE(CloudKnows("Grace"));
    EXPECT_EQ(CloudSays("photoFullName"), "avatars/10001/p1.png");
    EXPECT_EQ(m_Data.UserDetailInfo().photoName, "p1");
}

// It got the name that was chosen together with the picture, so that it counts as the newer side.
TEST_F(ProfileSyncTest, APictureThatTheCloudNeverGotIsStillTheNewest) {
    ChangeInCloud("Ada", {});
    LogIn(Pilot);
    ChangeOnDevice("Grace", "p1", m_Clock.Now());
    TakePicture("p1");
    ChangeInCloud("Grace H", m_Clock.Now().addDays(1));
    m_Data.SyncUserDetailInfo();
    EXPECT_TRUE(Until([this] { return CloudSays("photoFullName") == "avatars/10001/p1.png"; }));
    Settle();
    EXPECT_EQ(CloudSays("nname"), "Grace H");
    EXPECT_EQ(m_Data.UserDetailInfo().nname, "Grace H");
    EXPECT_EQ(m_Data.UserDetailInfo().photoName, "p1");
}

TEST_F(ProfileSyncTest, AProfileThatCannotBeReadComesBackFromTheCloud) {
    WriteFile(m_Data.ProfilePath(), {});
    m_Data.SyncUserDetailInfo();
    EXPECT_EQ(m_Data.UserDetailInfo().uid, QString());
    EXPECT_TRUE(Until([this] { return m_Data.UserDetailInfo().uid == "10001"; }));
    EXPECT_EQ(m_Data.UserDetailInfo().nname, CloudSays("nname"));
}

// The user has no picture in the cloud.
TEST_F(ProfileSyncTest, WaitsForTheNetwork) {
    ChangeOnDevice("Grace", {}, m_Clock.Now().addDays(1));
    m_Addresses = 0;
    Pass(3);
    m_Data.SyncUserDetailInfo();
    Settle();
    EXPECT_NE(CloudSays("nname"), "Grace");
    m_Addresses = 2;
    Pass(6);
    EXPECT_TRUE(CloudKnows("Grace"));
}

TEST_F(ProfileSyncTest, AnAnswerForTheUserBeforeChangesNothing) {
    ChangeInCloud("Ada", QDateTime::currentDateTime().addDays(1));
    m_Data.SyncUserDetailInfo();
    m_Data.OverWriteUserDetailInfo({.uid = "7", .nname = "Grace"});
    Settle();
    EXPECT_EQ(m_Data.UserDetailInfo().nname, "Grace");
}

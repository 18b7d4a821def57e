#include "cloud/CloudTest.h"
#include "cloud/packets/AccountPackets.h"
#include "cloud/packets/ARGamePackets.h"
#include "cloud/packets/ChapterPackets.h"
#include "cloud/packets/DancePackets.h"
#include "cloud/packets/NoticePackets.h"
#include "cloud/packets/PackagePackets.h"
#include "engine/net/Downloads.h"

// The whole catalogue of requests, in the order in which users get to it, against a cloud that was built apart from it.
using AccountTest = CloudTest;

static const QString Pilot = "pilot@school.example";

TEST_F(AccountTest, RegistersLogsInAndOut) {
    EXPECT_NE(Ask(GetPhoneStatusRequest(Pilot))->status, 1);
    m_Http.AddRequestHeader("sendsessid", Ask(GetVerifyCodeWhenRegisterOrLoginRequest(Pilot))->sessid);
    EXPECT_EQ(Ask(GetVerifyCodeStatusWhenRegisterOrLoginRequest(Pilot, "0"))->status, 205);
    EXPECT_EQ(Ask(VerifyCodeLoginRequest(Pilot, "0"))->status, 209);
    EXPECT_EQ(Ask(GetVerifyCodeStatusWhenRegisterOrLoginRequest(Pilot, m_Cloud.LastCode()))->status, 1);
    const QString sessid = Ask(VerifyCodeLoginRequest(Pilot, m_Cloud.LastCode()))->sessid;
    EXPECT_EQ(Ask(GetPhoneStatusRequest(Pilot))->status, 1);

    m_Http.AddRequestHeader("sendsessid", sessid);
    EXPECT_EQ(Ask(GetUserLoginStatusRequest())->status, 1);
    EXPECT_EQ(Ask(GetUserInfoRequest())->data.uid, "10001");
    EXPECT_EQ(Ask(UserLogoutRequest())->status, 1);
    EXPECT_EQ(Ask(GetUserLoginStatusRequest())->status, 107);
}

TEST_F(AccountTest, ANewPasswordOpensTheDoor) {
    EXPECT_EQ(Ask(GetVerifyCodeWhenResetPasswordRequest(Pilot))->status, 210);
    LogIn(Pilot);
    EXPECT_EQ(Ask(PasswordLoginRequest(Pilot, "häschen+1"))->status, 109);

    m_Http.AddRequestHeader("sendsessid", Ask(GetVerifyCodeWhenResetPasswordRequest(Pilot))->sessid);
    EXPECT_EQ(Ask(ResetPasswordRequest("häschen+1"))->status, 211) << "no code yet";
    EXPECT_EQ(Ask(GetVerifyCodeStatusWhenResetPasswordRequest(Pilot, m_Cloud.LastCode()))->status, 1);
    EXPECT_EQ(Ask(ResetPasswordRequest("häschen+1"))->status, 1);
    EXPECT_FALSE(Ask(PasswordLoginRequest(Pilot, "häschen+1"))->sessid.isEmpty());
}

TEST_F(AccountTest, AnAccountCanBeDeleted) {
    LogIn(Pilot);
    EXPECT_EQ(Ask(GetAccountStatusWhenLogoffRequest(Pilot))->status, 1);
    m_Http.AddRequestHeader("sendsessid", Ask(GetVerifyCodeWhenLogoffRequest(Pilot))->sessid);
    EXPECT_EQ(Ask(GetVerifyCodeStatusWhenLogoffRequest(Pilot, m_Cloud.LastCode()))->status, 1);
    EXPECT_EQ(Ask(LogoffRequest())->status, 1);
    EXPECT_NE(Ask(GetAccountStatusWhenLogoffRequest(Pilot))->status, 1);
}

TEST_F(AccountTest, NoticesAreReadOnce) {
    LogIn(Pilot);
    const auto list = [this] { return Ask(GetNoticeListRequest(1, QDateTime({2023, 1, 1}, {}), m_Clock.Now()))->data; };
    ASSERT_FALSE(list().empty());
    EXPECT_EQ(list()[0].noticeStat, 1);
    EXPECT_EQ(Ask(GetNoticeDetailRequest(list()[0].noticeId))->data.titleEn, "Welcome");
    EXPECT_EQ(list()[0].noticeStat, 2);
    EXPECT_TRUE(Ask(GetNoticeListRequest(1, m_Clock.Now(), m_Clock.Now()))->data.empty());
}

TEST_F(AccountTest, OffersPackagesAndShows) {
    EXPECT_NE(Ask(GetInstallPackageRequest())->status, 1) << "none is newer";
    Json& packages = m_Cloud.State().json["packages"];
    packages["0"] = {{"version", "2.0.0"}, {"overReview", 1}};
    packages["2"] = {{"firm", {{"version", "1/5"}}}};
    packages["7"] = {{"uwb", {{"version", "3"}, {"fullsize", 4294967295}}}};
    EXPECT_EQ(Ask(GetInstallPackageRequest())->data.overReview, 1);
    EXPECT_EQ(Ask(GetFirmwareRequest())->data.firm.version, "1/5");
    EXPECT_EQ(Ask(GetUWBFirmwareRequest())->data.uwb.fullsize, 4294967295);

    m_Cloud.State().json["shows"] = {{{"bookType", 1}, {"name", "Wave"}}, {{"bookType", 2}, {"name", "Heart"}}};
    const auto shows = Ask(GetDanceInfoListRequest(2))->data.dancestep;
    ASSERT_EQ(shows.size(), 1u);
    EXPECT_EQ(shows[0].name, "Heart");
}

// It waits until the probe page answers, which this cloud serves too.
TEST_F(AccountTest, ABrokenDownloadGoesOn) {
    Downloads download(m_Web, m_Cloud.Address() + "/");
    const QString path = m_Folder.filePath("installer");
    m_Cloud.AnswerAlways({.body = "0123456789", .cutAfter = 4}, "/installer");
    std::optional<QString> error;
    download.Resume(m_Cloud.Address() + "/installer", path, 10, [&](const QString& fault) { error = fault; });
    ASSERT_TRUE(Until([&] { return QFileInfo(path).size() == 4; }));
    m_Cloud.AnswerAlways({.status = 206, .body = "456789"}, "/installer");
    Settle();
    Pass(1.1);
    ASSERT_TRUE(Until([&] { return error.has_value(); }));
    EXPECT_EQ(*error, QString());
    EXPECT_EQ(QFileInfo(path).size(), 10);
}

TEST_F(AccountTest, KeepsProgressAndTheBestScores) {
    LogIn("rival@school.example");
    Ask(AddARGameScoreRequest(2, 5, 50, 500));
    LogIn(Pilot);
    Ask(AddARGameScoreRequest(2, 10, 20, 30));
    Ask(AddARGameScoreRequest(2, 1, 25, 30));
    const UserARScore score = Ask(GetARGameScoreRequest())->data;
    EXPECT_EQ(score.score2_1, 10);
    EXPECT_EQ(score.score2_2, 25);
    const UserARScoreRank rank = Ask(GetARGameHighScoreRequest(2))->data;
    EXPECT_EQ(rank.rank1, "1");
    EXPECT_EQ(rank.rank3, "2");

    CloudTest::Account(Pilot)["chapters"] = {{{"chapterId", 1}, {"levelStarList", {{{"levelId", 3}}}}}};
    const auto chapters = Ask(GetChapterInfosRequest(m_Data.UserId()))->data;
    ASSERT_EQ(chapters.size(), 1u);
    EXPECT_EQ(chapters[0].levelStarList[0].levelId, 3);
}

// Everything that a login leaves in the log, on good days and on bad ones.
TEST_F(AccountTest, NoSecretGetsIntoTheLog) {
    const QString sessid = LogIn(Pilot);
    const QString code = m_Cloud.LastCode();
    Ask(PasswordLoginRequest(Pilot, "open sesame"));
    const OssRelatedInfo credentials = Ask(GetOssRelatedInfoRequest())->data;
    for (const int status : {200, 500}) {
        m_Cloud.AnswerAlways({.status = status, .body = "<p>" + code.toUtf8() + sessid.toUtf8() + "</p>"});
        Ask(GetVerifyCodeStatusWhenRegisterOrLoginRequest(Pilot, code));
        Ask(ResetPasswordRequest("open sesame"));
        bool hasEnded = false;
        m_Data.PutObjectToCloudStorage(credentials, "p1", "png", [&](const QString&) { hasEnded = true; });
        EXPECT_TRUE(Until([&] { return hasEnded; }));
    }
    EXPECT_TRUE(m_Log.Contains(LogLevel::Warning, "/sign/game/verifyCode"));
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "Put object"));
    for (const LogLine& line : m_Log.Lines()) {
        for (const QString& secret : {sessid, code, QString("sesame"), Pilot, credentials.ksecret, credentials.ktoken})
            EXPECT_FALSE(line.text.contains(secret)) << line.text.toStdString();
    }
}

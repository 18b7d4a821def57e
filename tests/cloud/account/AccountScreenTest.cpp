#include "cloud/account/AccountScreenTest.h"

#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"

AccountScreenTest::AccountScreenTest() {
    m_Assets.Write("Assets/GameMain/Scenes/Menu.json", "{}");  // none of these tests goes further
    m_Cloud.State().now = [this] { return m_Application.clock.Now(); };
    GameEntry::Http().RefreshOfficialUrl();
    GameEntry::Http().NetworkReachable = true;
}

Json& AccountScreenTest::Register(const std::string& account, const std::string& password) {
    return m_Cloud.State().json["accounts"][account] = {
               {"uid", "7"}, {"nname", "Ada"}, {"sex", 2}, {"address", "Room 3"}, {"password", password}};
}

QString AccountScreenTest::LogIn(const std::string& account) {
    const QString session = QString::fromStdString(m_Cloud.State().NewSession(account));
    UserDetailInfo profile;
    UpdateByJson(profile, *m_Cloud.State().Account(account));
    StoredLogin::Save(GameEntry::Setting(), account.c_str(), session, m_Application.clock.Now());
    StoredLogin::SaveUser(GameEntry::Setting(), profile.uid);
    EXPECT_TRUE(GameEntry::ExternalData().OverWriteUserDetailInfo(profile));
    GameEntry::Http().AddRequestHeader("sendsessid", session);
    return session;
}

void AccountScreenTest::GetCode(int responseId) {
    Click("m_SendVerificationCodeButton");
    const QString answer = QString("Web event %1: status 1").arg(responseId);
    EXPECT_TRUE(Until([&] { return m_Log.Contains(LogLevel::Debug, answer); }));
}

bool AccountScreenTest::Says(const QString& notice, double frame) {
    const bool says = Until([&] { return Notice() == notice; }, frame);
    if (!says) ADD_FAILURE() << "it says: " << Notice().toStdString();
    return says;
}

void AccountScreenTest::ExpectWordsOnBadDays(const std::function<void()>& act) {
    struct BadDay {
        const char* name;
        std::function<void()> begin;
    };
    const BadDay badDays[] = {
        {"no network", [this] { m_Cloud.TurnOff(); }},
        {"an error status", [this] { m_Cloud.AnswerAlways({.status = 502}); }},
        {"an error page", [this] { m_Cloud.AnswerAlways({.body = "<p>Sorry</p>"}); }},
        {"an answer that doesn't fit", [this] { m_Cloud.AnswerAlways({.body = R"({"status":"sorry"})"}); }},
        {"a slow server", [this] { m_Cloud.AnswerSlowly(60000); }},
    };
    for (const auto& [name, begin] : badDays) {
        SCOPED_TRACE(name);
        begin();
        act();
        EXPECT_TRUE(Says(Text("10029"), 0.5));
        m_Application.Frames(3);
        m_Cloud.AnswerAsUsual();
        m_Cloud.AnswerSlowly(0);
        m_Cloud.TurnOff();
        EXPECT_TRUE(m_Cloud.TurnOn());
    }
}

#include "cloud/CloudTest.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/packets/AccountPackets.h"
#include "cloud/packets/NoticePackets.h"

using testing::ElementsAre;
using testing::Field;

namespace {

class HttpComponentTest : public CloudTest {
protected:
    const SimulatedCloudServer::Request& LastRequest() const { return m_Cloud.Requests().back(); }
};

}  // namespace

// The login form sends a code, then asks for the next thing with another session at once.
TEST_F(HttpComponentTest, RequestsKeepTheHeadersAndTheBodyThatTheyWereAddedWith) {
    m_Http.AddRequestHeader("sendsessid", "first");
    m_Http.AddWebRequest(PasswordLoginRequest("+8613800000000", "a&b=c +ü"));
    m_Http.AddRequestHeader("sendsessid", "");  // changes nothing
    m_Http.AddWebRequest(GetNoticeListRequest(1, m_Clock.Now().addDays(-1), m_Clock.Now()));
    m_Http.RemoveRequestHeader("sendsessid");
    m_Http.AddWebRequest(GetUserLoginStatusRequest());
    ASSERT_TRUE(Until([this] { return m_Cloud.Requests().size() == 3; }));

    std::map<QByteArray, SimulatedCloudServer::Request> requests;
    for (const auto& request : m_Cloud.Requests()) requests[request.path] = request;
    const auto& login = requests["/sign/game/login"];
    EXPECT_EQ(login.Header("sendsessid"), "first");
    EXPECT_EQ(login.Header("content-type"), "application/x-www-form-urlencoded");
    EXPECT_EQ(login.body, "phone=%2B8613800000000&password=a%26b%3Dc%20%2B%C3%BC");
    const auto& notices = requests["/api/game/notice/list"];
    EXPECT_EQ(notices.Header("sendsessid"), "first");
    EXPECT_EQ(notices.Header("content-type"), "application/json");
    EXPECT_EQ(notices.body, R"({"condition":{}})");
    EXPECT_EQ(requests["/sign/game/isLogin"].Header("sendsessid"), QByteArray());
}

TEST_F(HttpComponentTest, SendsWhatTheUserTypesAsItStands) {
    m_Http.AddWebRequest(GetPhoneStatusRequest("+86 138&x=1"));
    ASSERT_TRUE(Until([this] { return m_Cloud.Requests().size() == 1; }));
    EXPECT_EQ(LastRequest().query, "phone=+86%20138&x=1");
}

TEST_F(HttpComponentTest, TheServerFollowsTheLanguage) {
    const auto path = [this] {
        m_Http.RefreshOfficialUrl();
        m_Http.AddWebRequest(GetUserLoginStatusRequest());
        const size_t before = m_Cloud.Requests().size();
        EXPECT_TRUE(Until([&] { return m_Cloud.Requests().size() > before; }));
        return LastRequest().path;
    };
    m_Http.AddRequestHeader("sendsessid", "of the other server");
    m_Localization.SetLanguage(Language::ChineseSimplified);
    EXPECT_EQ(path(), "/mainland/sign/game/isLogin");
    EXPECT_EQ(m_Http.m_ServerLocation, HttpComponent::ServerLocation::SZ);
    EXPECT_EQ(LastRequest().Header("sendsessid"), QByteArray());

    m_Localization.SetLanguage(Language::Korean);
    EXPECT_EQ(path(), "/sign/game/isLogin");
    EXPECT_EQ(m_Http.m_ServerLocation, HttpComponent::ServerLocation::HK);
    EXPECT_EQ(LastRequest().Header("v").split('-').value(1), "4");

    StoredLogin::Save(m_Setting, "grace@school.example", "of this server", m_Clock.Now());
    StoredLogin::SaveUser(m_Setting, "7");
    m_Data.SyncUserDetailInfo();
    m_Localization.SetLanguage(Language::ChineseSimplified);
    m_Http.RefreshOfficialUrl();
    EXPECT_EQ(m_Http.m_ServerLocation, HttpComponent::ServerLocation::HK) << "only that one knows the account";
}

TEST_F(HttpComponentTest, AnswersBringTheirOwnSessionAndTheUserDataOfTheirRequest) {
    struct Listener {
        void OnAnswer(const EventSender&, const GetVerifyCodeWhenRegisterOrLoginResponse& e) {
            if (e.IsFor(this)) sessions.push_back(e.sessid);
        }
        std::vector<QString> sessions;
    } listener, other;
    EventSubscriptions subscriptions(m_Event);
    subscriptions.Subscribe(&listener, &Listener::OnAnswer);
    subscriptions.Subscribe(&other, &Listener::OnAnswer);
    m_Http.AddWebRequest(GetVerifyCodeWhenRegisterOrLoginRequest("a@b.cc"), &listener);
    m_Http.AddWebRequest(GetVerifyCodeWhenRegisterOrLoginRequest("d@e.ff"), &other);
    m_Http.AddWebRequest(GetUserLoginStatusRequest());  // whose answer brings none
    ASSERT_TRUE(Until([&] { return !listener.sessions.empty() && !other.sessions.empty(); }));
    EXPECT_EQ(listener.sessions.size(), 1u);
    EXPECT_FALSE(listener.sessions[0].isEmpty());
    EXPECT_NE(listener.sessions, other.sessions);
}

// A game server at home must not learn the session, and what it says about logins means nothing.
TEST_F(HttpComponentTest, ServersOnTheLocalNetworkHaveNoPartInTheSession) {
    LogIn("pilot@school.example");
    struct RoomResponse : WebResponsePacket<20010> {};
    const auto request = PostJson<RoomResponse>(m_Cloud.Address() + "/game/room/edit", {{"roomId", "7"}});
    m_Cloud.AnswerAlways({.body = R"({"status":107})"});
    m_Http.AddLANRequest(request);
    ASSERT_TRUE(Until([this] { return m_Cloud.TimesAsked("/game/room/edit") == 1; }));
    Settle();
    EXPECT_EQ(LastRequest().Header("sendsessid"), QByteArray());
    EXPECT_EQ(LastRequest().Header("content-type"), "application/json");
    EXPECT_FALSE(LastRequest().Header("v").isEmpty());
    EXPECT_FALSE(m_Http.LoginInvalid);
}

TEST_F(HttpComponentTest, NoticesThatTheSessionHasEndedAndThatTheNextOneHolds) {
    LogIn("pilot@school.example");
    EXPECT_FALSE(m_Http.LoginInvalid);
    m_Cloud.EndSessions();
    EXPECT_EQ(Ask(GetUserLoginStatusRequest())->status, 107);
    EXPECT_TRUE(m_Http.LoginInvalid);
    LogIn("pilot@school.example");
    EXPECT_FALSE(m_Http.LoginInvalid);
}

TEST_F(HttpComponentTest, OnlyWhoShowsTheSessionOfTheLoginCanHearThatItHasEnded) {
    m_Http.AddRequestHeader("sendsessid", "ended long ago");
    m_Http.AddWebRequest(GetUserLoginStatusRequest());
    m_Http.AddRequestHeader("sendsessid", "new");
    m_Http.AddWebRequest(Within("of a code", GetUserLoginStatusRequest()));
    m_Http.AddWebRequest(Within({}, GetUserLoginStatusRequest()));
    ASSERT_TRUE(Until([this] { return m_Cloud.Requests().size() == 3; }));
    Settle();
    EXPECT_FALSE(m_Http.LoginInvalid);
    std::set<QByteArray> sessions;
    for (const auto& request : m_Cloud.Requests()) sessions.insert(request.Header("sendsessid"));
    EXPECT_THAT(sessions, ElementsAre("", "ended long ago", "of a code"));
}

TEST_F(HttpComponentTest, AsksEveryFiveSecondsWhetherTheLoginHolds) {
    const auto timesAsked = [this](double seconds) {
        const int before = m_Cloud.TimesAsked("/sign/game/isLogin");
        Pass(seconds);
        Settle();
        return m_Cloud.TimesAsked("/sign/game/isLogin") - before;
    };
    EXPECT_EQ(timesAsked(10), 0) << "nobody is logged in";
    LogIn("pilot@school.example");
    EXPECT_EQ(timesAsked(10), 2);
    for (const UIFormId form : {UIFormId::LoginForm, UIFormId::LoginPasswordForm, UIFormId::UserPasswordForm}) {
        m_OpenForms = {form};
        EXPECT_EQ(timesAsked(10), 0) << int(form);
    }
    m_OpenForms.clear();
    m_Addresses = 1;
    Pass(2);
    EXPECT_EQ(timesAsked(10), 0) << "no network";
    m_Addresses = 2;
    Pass(2);
    m_Cloud.EndSessions();
    Pass(5);
    ASSERT_TRUE(Until([this] { return m_Http.LoginInvalid; }));
    EXPECT_EQ(timesAsked(20), 0) << "once the session has ended there is nothing more to ask";
}

// Networks that want a login of their own answer every name with the same single address.
TEST_F(HttpComponentTest, OneAddressIsNoNetworkYet) {
    for (const auto& [addresses, isReachable] : {std::pair(2, true), {1, false}, {0, false}, {3, true}}) {
        m_Addresses = addresses;
        Pass(2.1);
        EXPECT_EQ(m_Http.NetworkReachable, isReachable) << addresses;
        EXPECT_EQ(m_Http.AddressesLength, addresses);
    }
}

namespace {

struct BadDay {
    const char* name;
    std::function<void(SimulatedCloud&)> begin;
    double seconds;  // until it is clear that nothing will come
};
void PrintTo(const BadDay& day, std::ostream* stream) { *stream << day.name; }

class BadDayTest : public HttpComponentTest, public testing::WithParamInterface<BadDay> {};

}  // namespace

TEST_P(BadDayTest, EndsEveryRequestInOneFailureThatNamesIt) {
    GetParam().begin(m_Cloud);
    m_Http.AddWebRequest(GetUserLoginStatusRequest(), 42);
    Pass(GetParam().seconds);
    ASSERT_TRUE(Until([this] { return !m_Failures.empty(); }));
    Settle();
    ASSERT_EQ(m_Failures.size(), 1u);
    EXPECT_TRUE(m_Failures[0].IsFor<GetUserLoginStatusResponse>());
    EXPECT_EQ(std::any_cast<int>(m_Failures[0].UserData), 42);
    EXPECT_FALSE(m_Failures[0].ErrorMessage.isEmpty());
    EXPECT_FALSE(m_Http.LoginInvalid);

    m_Cloud.AnswerSlowly(0);
    m_Cloud.AnswerAsUsual();
    m_Cloud.TurnOff();
    ASSERT_TRUE(m_Cloud.TurnOn());
    EXPECT_TRUE(Ask(GetUserLoginStatusRequest())) << "the next day is a better one";
}

INSTANTIATE_TEST_SUITE_P(
    Cloud, BadDayTest,
    testing::Values(
        BadDay{"no server", [](SimulatedCloud& cloud) { cloud.TurnOff(); }, 0},
        BadDay{"silent server", [](SimulatedCloud& cloud) { cloud.AnswerSlowly(3600'000); },
               2 * WebRequests::Patience + 1},
        BadDay{"status 500", [](SimulatedCloud& cloud) { cloud.AnswerAlways({.status = 500}); }, 0},
        BadDay{"page in place of JSON",
               [](SimulatedCloud& cloud) { cloud.AnswerAlways({.body = "<html>Sign in to Wi-Fi</html>"}); }, 0},
        BadDay{"JSON, but no object", [](SimulatedCloud& cloud) { cloud.AnswerAlways({.body = "[1]"}); }, 0},
        BadDay{"half an answer",
               [](SimulatedCloud& cloud) { cloud.AnswerAlways({.body = R"({"status":1})", .cutAfter = 5}); }, 0}));

TEST_F(HttpComponentTest, ARefusalMayHaveAnyNumberAndAnyData) {
    for (const auto& [status, data] : {std::pair(500, R"("none")"), {-1, "[]"}, {0, R"({"uid":{}})"}}) {
        m_Cloud.AnswerAlways({.body = Format(R"({"status":{0},"tips":"Sorry","data":{1}})", status, data).toUtf8()});
        const auto answer = Ask(GetUserDetailInfoRequest());
        ASSERT_TRUE(answer) << data;
        EXPECT_EQ(answer->status, status);
        EXPECT_EQ(answer->tips, "Sorry");
    }
    m_Cloud.AnswerAlways({.body = R"({"status":1,"data":"none"})"});
    EXPECT_FALSE(Ask(GetUserDetailInfoRequest()));
}

TEST_F(HttpComponentTest, AnAnswerThatDoesNotFitIsLoggedWithoutItsContents) {
    m_Cloud.AnswerAlways({.body = R"({"status":"secret word","tips":null})"});
    EXPECT_FALSE(Ask(GetUserLoginStatusRequest()));
    EXPECT_TRUE(m_Failures.empty());
    EXPECT_TRUE(m_Log.Contains(LogLevel::Error, "status"));
    EXPECT_FALSE(m_Log.Contains(LogLevel::Error, "secret word"));
}

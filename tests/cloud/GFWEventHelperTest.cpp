#include "cloud/forms/GFWEventHelper.h"

#include "cloud/CloudTest.h"
#include "cloud/packets/AccountPackets.h"

namespace {

// A form that waits for answers.
class GFWEventHelperTest : public CloudTest {
protected:
    void Send(const char* handler = "answered") {
        m_Helper.SendWebRequset(
            GetUserLoginStatusRequest(),
            [this, handler](const EventSender&, const GetUserLoginStatusResponse&) { m_Calls += handler; },
            [this](const EventSender&, const WebRequestFailureEventArgs&) { m_Calls += "failed"; });
    }
    void PassInForm(double seconds) {
        for (int frame = 0; frame < qRound(seconds * 10); ++frame) m_Helper.OnUpdate(0.1f);
    }
    QStringList Calls() {
        Settle();
        return std::exchange(m_Calls, {});
    }

    QStringList m_Calls;
    GFWEventHelper m_Helper{m_Event, m_Http, [this] { m_Calls += "wait"; }};
};

}  // namespace

TEST_F(GFWEventHelperTest, TellsOnceThatItTakesLong) {
    Send();
    PassInForm(0.9);
    ASSERT_TRUE(Until([this] { return !m_Calls.empty(); }));
    EXPECT_EQ(Calls(), QStringList("answered"));
    PassInForm(9);
    EXPECT_EQ(Calls(), QStringList());

    m_Cloud.AnswerSlowly(50);
    Send();
    PassInForm(2.9);
    ASSERT_TRUE(Until([this] { return m_Calls.size() > 1; }));
    EXPECT_EQ(Calls(), QStringList({"wait", "answered"}));
}

TEST_F(GFWEventHelperTest, GivesUpAfterThreeSecondsUntilTheNextRequest) {
    m_Cloud.AnswerSlowly(50);
    Send();
    PassInForm(3.2);
    const int before = m_Cloud.TimesAsked("/sign/game/isLogin");
    ASSERT_TRUE(Until([&] { return m_Cloud.TimesAsked("/sign/game/isLogin") > before; }));
    m_Cloud.AnswerSlowly(0);
    Send("later");
    ASSERT_TRUE(Until([&] { return m_Calls.contains("later"); }));
    EXPECT_FALSE(m_Calls.contains("answered"));
}

TEST_F(GFWEventHelperTest, ARequestSentAgainKeepsItsFirstHandler) {
    Send("first");
    Send("second");
    ASSERT_TRUE(Until([this] { return m_Calls.size() == 2; }));
    EXPECT_EQ(Calls(), QStringList({"first", "first"}));
}

TEST_F(GFWEventHelperTest, AFailureIsToldOnceAndEndsTheWait) {
    m_Cloud.TurnOff();
    for (int opening = 0; opening < 2; ++opening) {
        Send();
        ASSERT_TRUE(Until([this] { return !m_Calls.empty(); }));
        PassInForm(5);
        EXPECT_EQ(Calls(), QStringList("failed"));
        m_Helper.OnClose();
    }
}

TEST_F(GFWEventHelperTest, AClosedFormHearsNothing) {
    Send();
    m_Helper.OnClose();
    m_Cloud.TurnOff();
    Send();
    m_Helper.OnClose();
    EXPECT_EQ(Calls(), QStringList());
}

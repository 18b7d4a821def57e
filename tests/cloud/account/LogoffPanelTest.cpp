#include "cloud/account/AccountScreenTest.h"
#include "cloud/packets/AccountPackets.h"
#include "shell/states/ProcedureLogin.h"

class LogoffPanelTest : public AccountScreenTest {
protected:
    LogoffPanelTest() {
        StandInForm::Install("LoginForm", UIFormId::LoginForm, {});
        Register();
        GameEntry::Procedure().Start<ProcedureLogin>();
        m_Application.Frame();
        LookAt(UIFormId::LoginForm);
        Click("m_LogoffButton");
        m_Screen = Find("m_LogoffPanel");
    }
    bool IsRegistered(const char* account) { return m_Cloud.State().Account(account); }
};

TEST_F(LogoffPanelTest, DeletesTheAccountThatTheCodeWentTo) {
    Type("m_AccountInputField", Pilot);
    GetCode(GetVerifyCodeWhenLogoffResponse::EventId());
    Type("m_VerificationCodeInputField", m_Cloud.LastCode());
    Click("m_ConfirmButton");
    EXPECT_TRUE(Until([this] { return !IsRegistered(Pilot) && Typed("m_AccountInputField").isEmpty(); }));
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("10038"));
    EXPECT_TRUE(m_Screen->Active());
}

TEST_F(LogoffPanelTest, ForgetsTheCodeWithItsAccount) {
    Register("rival@school.example");
    Type("m_AccountInputField", Pilot);
    GetCode(GetVerifyCodeWhenLogoffResponse::EventId());
    Type("m_VerificationCodeInputField", m_Cloud.LastCode());
    Type("m_AccountInputField", "rival@school.example");
    Click("m_ConfirmButton");
    EXPECT_EQ(Notice(), Text("10005"));
    Type("m_VerificationCodeInputField", m_Cloud.LastCode());
    Click("m_ConfirmButton");
    EXPECT_EQ(Notice(), Text("10020"));
    m_Application.Frames(0.5);
    EXPECT_EQ(m_Cloud.TimesAsked("/sign/game/logoff"), 0);
    EXPECT_TRUE(IsRegistered(Pilot) && IsRegistered("rival@school.example"));
}

TEST_F(LogoffPanelTest, SendsNoCodeToAnAccountThatCannotBeDeleted) {
    Type("m_AccountInputField", "nobody@school.example\r");
    EXPECT_TRUE(Says("There is no such account"));
    m_Application.Frames(3);
    Click("m_SendVerificationCodeButton");
    EXPECT_EQ(Notice(), "There is no such account");
    EXPECT_EQ(m_Cloud.TimesAsked("/signForLogoff/game"), 0);
}

TEST_F(LogoffPanelTest, DeletesNothingOnBadDays) {
    Type("m_AccountInputField", Pilot);
    GetCode(GetVerifyCodeWhenLogoffResponse::EventId());
    Type("m_VerificationCodeInputField", m_Cloud.LastCode());
    ExpectWordsOnBadDays([this] { Click("m_ConfirmButton"); });
    EXPECT_TRUE(IsRegistered(Pilot));
    Click("m_ConfirmButton");
    EXPECT_TRUE(Until([this] { return !IsRegistered(Pilot); }));
}

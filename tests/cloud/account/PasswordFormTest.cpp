#include "cloud/account/AccountScreenTest.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/AccountPackets.h"

class PasswordFormTest : public AccountScreenTest {
protected:
    PasswordFormTest() {
        StandInForm::Install("UserPasswordForm", UIFormId::UserPasswordForm, {});
        Register();
        m_Session = LogIn();
        Open(UIFormId::UserPasswordForm);
    }

    void GoToSecondStep() {
        GetCode(GetVerifyCodeWhenResetPasswordResponse::EventId());
        TypeOn(m_Cloud.LastCode() + '\r');
        ASSERT_TRUE(Until([this] { return Shows("m_ResetGroup"); }));
    }
    bool IsClosed() {
        return Until([] { return !UIExtension::HasUIForm(UIFormId::UserPasswordForm); });
    }

    QString m_Session;
};

TEST_F(PasswordFormTest, ChangesThePasswordWithTheKeyboardAlone) {
    EXPECT_EQ(Typed("m_PhoneNumberInputField"), Pilot);
    GoToSecondStep();
    GameEntry::Http().AddWebRequest(GetUserLoginStatusRequest());
    EXPECT_TRUE(Until([this] { return m_Cloud.TimesAsked("/sign/game/isLogin") == 1; }));
    EXPECT_EQ(m_Cloud.Requests().back().Header("sendsessid"), m_Session.toUtf8()) << "the user is still logged in";

    TypeOn("Häschen1\rHäschen1\r");
    EXPECT_TRUE(IsClosed());
    EXPECT_EQ((*m_Cloud.State().Account(Pilot))["password"], "Häschen1");
    EXPECT_FALSE(GameEntry::Http().LoginInvalid);
}

TEST_F(PasswordFormTest, BeginsWithWhoeverWasTypedAtTheLogin) {
    UIExtension::GetUIForm(UIFormId::UserPasswordForm)->Close();
    Open(UIFormId::UserPasswordForm, QString("rival@school.example"));
    EXPECT_EQ(Typed("m_PhoneNumberInputField"), "rival@school.example");
}

TEST_F(PasswordFormTest, TakesTwoEqualPasswordsOfSixCharacters) {
    GoToSecondStep();
    for (const auto& [password, repetition, text] :
         {std::tuple{"12345", "12345", "10031"}, {"secret", "secre", "10034"}, {"secret", "secreT", "10035"}}) {
        Type("m_NewPasswordInputField", password);
        Type("m_VerifyPasswordInputField", repetition);
        Click("m_ConfirmButton");
        EXPECT_EQ(Notice(), Text(text));
    }
    EXPECT_EQ(m_Cloud.TimesAsked("/sign/game/setPasswd"), 0);
}

TEST_F(PasswordFormTest, ACodeIsGoodForOneAccountOnly) {
    Register("rival@school.example");
    GetCode(GetVerifyCodeWhenResetPasswordResponse::EventId());
    Type("m_PhoneNumberInputField", "rival@school.example\r");
    EXPECT_EQ(Typed("m_VerificationCodeInputField"), "");
    Type("m_VerificationCodeInputField", m_Cloud.LastCode());
    Click("m_NextButton");
    EXPECT_EQ(Notice(), Text("10020"));
    EXPECT_EQ(m_Cloud.TimesAsked("/sign/game/verifyPassCode"), 0);
}

TEST_F(PasswordFormTest, MayAskForACodeAgainAtOnceWhenTheCloudRefuses) {
    Type("m_PhoneNumberInputField", "nobody@school.example");
    Click("m_SendVerificationCodeButton");
    EXPECT_FALSE(Find("m_SendVerificationCodeButton")->Interactable());
    EXPECT_TRUE(Says("There is no such account"));
    EXPECT_TRUE(Find("m_SendVerificationCodeButton")->Interactable());
}

TEST_F(PasswordFormTest, KeepsWhatWasTypedOnBadDays) {
    ExpectWordsOnBadDays([this] { Click("m_SendVerificationCodeButton"); });
    GetCode(GetVerifyCodeWhenResetPasswordResponse::EventId());
    Type("m_VerificationCodeInputField", m_Cloud.LastCode());
    ExpectWordsOnBadDays([this] { Click("m_NextButton"); });
    Click("m_NextButton");
    ASSERT_TRUE(Until([this] { return Shows("m_ResetGroup"); }));
    Type("m_NewPasswordInputField", "secret");
    Type("m_VerifyPasswordInputField", "secret");
    ExpectWordsOnBadDays([this] { Click("m_ConfirmButton"); });
    EXPECT_EQ(Typed("m_NewPasswordInputField"), "secret");
}

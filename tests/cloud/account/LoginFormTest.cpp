#include "cloud/account/AccountScreenTest.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/AccountPackets.h"
#include "cloud/packets/PackagePackets.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Slider.h"
#include "FullDisk.h"
#include "shell/states/ProcedureLogin.h"

#include <QDir>

class LoginFormTest : public AccountScreenTest {
protected:
    LoginFormTest() {
        StandInForm::Install("LoginForm", UIFormId::LoginForm, {UIFormId::MenuForm, UIFormId::LoginPasswordForm});
        GameEntry::Procedure().Start<ProcedureLogin>();
        m_Application.Frame();
        LookAt(UIFormId::LoginForm);
    }

    void Slide() {
        const auto* slider = Find<Slider>("m_ManualVerificationSlider");
        const auto at = [&](double part) {
            return slider->mapToScene({slider->width() * part, slider->height() / 2}).toPoint();
        };
        Drag(at(0.05), at(1));
    }
    bool HasSlid() const { return Find<Slider>("m_ManualVerificationSlider")->Value() > 0; }

    void LogInWithPassword(const QString& password = "open sesame") {
        Type("m_AccountInputField", Pilot);
        Type("m_PasswordInputField", password);
        Slide();
        Click("m_RegisterOrLoginButton");
    }
    bool IsInMenu() {
        return Until([] { return !UIExtension::HasUIForm(UIFormId::LoginForm); });
    }
    QString Stored(const char* name) const { return GameEntry::Setting().GetString(name); }
};

TEST_F(LoginFormTest, RegistersWithACode) {
    Click("m_VerifyGroupButton");
    Type("m_AccountInputField", QString(Pilot) + '\r');
    GetCode(GetVerifyCodeWhenRegisterOrLoginResponse::EventId());
    EXPECT_EQ(TextOf("m_SendVerificationCodeText"), "60");
    Type("m_VerificationCodeInputField", "12345");
    Slide();
    EXPECT_TRUE(Says("The code is wrong"));
    Type("m_VerificationCodeInputField", m_Cloud.LastCode());
    Click("m_AgreeToggle");
    Slide();
    Click("m_RegisterOrLoginButton");
    ASSERT_TRUE(IsInMenu());

    EXPECT_EQ(Stored("PhoneNumber"), Pilot);
    EXPECT_EQ(Stored("UserId"), "10001");
    EXPECT_EQ(m_Cloud.State().json["sessions"][Stored("LoginSessid").toStdString()], Pilot);
    EXPECT_EQ(GameEntry::ExternalData().UserDetailInfo().nname, "Pilot10001");
    EXPECT_TRUE(QFile::exists(GameEntry::DataFolder() + "/10001/UserDetailInfo.json"));
}

TEST_F(LoginFormTest, LogsInWithThePasswordAtTheSecondTry) {
    Register();
    Click("m_AgreeToggle");
    LogInWithPassword("open barley");
    EXPECT_TRUE(Says("The password is wrong"));
    EXPECT_FALSE(HasSlid());
    EXPECT_EQ(Typed("m_PasswordInputField"), "open barley");
    LogInWithPassword();
    EXPECT_TRUE(IsInMenu());
    EXPECT_EQ(Stored("UserId"), "7");

    UIExtension::OpenUIForm(UIFormId::LoginForm, std::function<void()>([] {}));
    m_Application.Frame();
    LookAt(UIFormId::LoginForm);
    EXPECT_EQ(Typed("m_PasswordInputField"), "") << "somebody else sits here now";
}

TEST_F(LoginFormTest, SaysWhatIsMissingAndSendsNothing) {
    struct Case {
        const char* account;
        const char* password;
        bool slides;
        const char* text;
    };
    Click("m_RegisterOrLoginButton");
    EXPECT_EQ(Notice(), Text("10030"));
    Click("m_AgreeToggle");
    for (const auto& [account, password, slides, text] : {Case{"", "open sesame", true, "10018"},
                                                          {"pilot@", "open sesame", true, "10018"},
                                                          {Pilot, "12345", true, "10031"},
                                                          {Pilot, "123456", false, "10007"}}) {
        Type("m_AccountInputField", account);
        Type("m_PasswordInputField", password);
        if (slides) Slide();
        Click("m_RegisterOrLoginButton");
        EXPECT_EQ(Notice(), Text(text)) << account << ' ' << password;
        m_Application.Frames(2.1);
        EXPECT_EQ(Notice(), "");
    }
    EXPECT_EQ(m_Cloud.TimesAsked("/sign/game/login"), 0);
}

TEST_F(LoginFormTest, SlidingCountsForWhatStandsThere) {
    Slide();
    EXPECT_TRUE(HasSlid());
    Click("m_PasswordInputField");
    EXPECT_FALSE(HasSlid());
}

TEST_F(LoginFormTest, KeepsWhatWasTypedOnBadDays) {
    // The form says the same words when it can't ask for a new version.
    const QString newestVersion = Format("Web event {0}", GetInstallPackageResponse::EventId());
    ASSERT_TRUE(Until([&] { return m_Log.Contains(LogLevel::Debug, newestVersion); }));
    Register();
    Click("m_AgreeToggle");
    ExpectWordsOnBadDays([this] { LogInWithPassword(); });
    EXPECT_EQ(Typed("m_AccountInputField"), Pilot);
    EXPECT_EQ(Typed("m_PasswordInputField"), "open sesame");
    LogInWithPassword();
    EXPECT_TRUE(IsInMenu());
}

// The session of one user must never meet the things of another.
TEST_F(LoginFormTest, ForgetsTheUserBeforeWhenTheProfileDoesNotCome) {
    Register();
    StoredLogin::SaveUser(GameEntry::Setting(), "6");
    Click("m_AgreeToggle");
    m_Cloud.AnswerAlways({.status = 500}, "/usernew/game/getUInfo");
    LogInWithPassword();
    EXPECT_TRUE(Says(Text("10029")));
    EXPECT_EQ(Stored("UserId"), "NullValue");
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::LoginForm));
}

TEST_F(LoginFormTest, LetsNobodyInWithoutAPlaceForTheirThings) {
    Json& account = Register();
    Click("m_AgreeToggle");
    {
        const FullDisk disk;
        LogInWithPassword();
        EXPECT_TRUE(Says(Text("10039")));
    }
    for (const char* uid : {"../8", ""}) {
        account["uid"] = uid;
        m_Application.Frames(3);
        LogInWithPassword();
        EXPECT_TRUE(Says(Text("10039"))) << uid;
    }
    EXPECT_FALSE(QFile::exists(GameEntry::DataFolder() + "/../8"));
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::LoginForm));
}

TEST_F(LoginFormTest, WhoeverIsTypedThereGetsANewPassword) {
    Type("m_AccountInputField", Pilot);
    Click("m_ResetPasswordButton");
    m_Application.Frame();
    const auto* form = StandInForm::Opened(UIFormId::LoginPasswordForm);
    ASSERT_TRUE(form);
    EXPECT_EQ(std::any_cast<QString>(form->UserData), Pilot);
}

TEST_F(LoginFormTest, LetsGuestsIn) {
    StoredLogin::Save(GameEntry::Setting(), Pilot, "old session", m_Application.clock.Now());
    Click("m_VisitorLoginButton");
    EXPECT_TRUE(IsInMenu());
    EXPECT_EQ(Stored("LoginSessid"), "NullValue");
    EXPECT_EQ(Stored("UserId"), "NullValue");
    EXPECT_TRUE(GameEntry::Setting().GetBool("VisitorLogin"));
}

TEST_F(LoginFormTest, ChangesTheLanguageAndAsksItsServerForNewVersions) {
    const auto timesAsked = [this] { return m_Cloud.TimesAsked("/Apps/version"); };
    auto* languages = Find<Dropdown>("m_LanguageDropdown");
    EXPECT_EQ(languages->Caption(), "English");
    GameEntry::Setting().SetBool(StoredLogin::IsOnMainland, true);  // the user before
    languages->Pick(int(languages->Options().indexOf("Русский")));
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Http().m_ServerLocation, HttpComponent::ServerLocation::HK);
    EXPECT_EQ(languages->Caption(), "Русский");
    EXPECT_EQ(TextOf("m_LoginText"), "Войти");
    EXPECT_EQ(TextOf("m_SendVerificationCodeText"), "Получить код");
    EXPECT_EQ(Stored("Setting.Language"), "Russian");
    EXPECT_TRUE(Until([&] { return timesAsked() == 2; }));
}

TEST_F(LoginFormTest, OpensThePagesOfTheLaw) {
    for (const char* button : {"m_UserAgreementButton", "m_NormalGuideButton", "m_ChildrenGuideButton"}) Click(button);
    const QString pages = "OpenUrl " + m_Cloud.Address() + "/manuals/K27_";
    EXPECT_EQ(m_Device.calls, (QStringList{pages + "TOU_EN.html", pages + "PP_EN.html", pages + "CPP_EN.html"}));
}

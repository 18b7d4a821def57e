#include "cloud/account/AccountScreenTest.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/ui/ToggleGroup.h"
#include "FullDisk.h"

class UserInfoFormTest : public AccountScreenTest {
protected:
    UserInfoFormTest() {
        StandInForm::Install("UserInfoForm", UIFormId::UserInfoForm, {});
        Register();
        LogIn();
        Open(UIFormId::UserInfoForm);
    }

    bool IsClosed() {
        return Until([] { return !UIExtension::HasUIForm(UIFormId::UserInfoForm); });
    }

    void ChoosePicture(const QString& name) {
        Click("m_ModifyUserIconButton");
        for (const Toggle* toggle : Find<ToggleGroup>("m_UserIconToggleGroup")->Toggles())
            if (toggle->property("source").toString().endsWith(name)) Click(*toggle);
        Click("m_ConfirmModifyUserIconButton");
    }

    const UserDetailInfo& Profile() const { return GameEntry::ExternalData().UserDetailInfo(); }
    Json& Account() { return *m_Cloud.State().Account(Pilot); }
    static constexpr const char* FoxInCloud = "avatars/7/Fox.png";
    bool HasPicture() const { return QFile::exists(GameEntry::DataFolder() + "/7/Fox.png"); }
};

TEST_F(UserInfoFormTest, ChangesNameSexAndPictureHereAndInTheCloud) {
    EXPECT_EQ(Typed("m_NicknameInputField"), "Ada");
    Type("m_NicknameInputField", "Grace");
    for (int press = 0; press < 2; ++press) {  // the second one changes nothing
        Click("m_ModifyUserSexButton");
        Click("m_MaleToggle");
    }
    ChoosePicture("Fox");
    ChoosePicture("Fox");
    Click("m_ConfirmButton");
    ASSERT_TRUE(IsClosed());

    EXPECT_EQ(Account()["nname"], "Grace");
    EXPECT_EQ(Account()["sex"], 1);
    EXPECT_EQ(Account()["address"], "Room 3");
    EXPECT_EQ(Account()["photoFullName"], FoxInCloud);
    EXPECT_EQ(m_Cloud.TimesAsked(QByteArray("/storage/pictures/") + FoxInCloud), 1) << "uploaded once";
    EXPECT_EQ(Profile().nname, "Grace");
    EXPECT_EQ(Profile().photoName, "Fox");
    EXPECT_TRUE(HasPicture());
}

TEST_F(UserInfoFormTest, ReportsAPictureOnlyWhenItHasArrived) {
    m_Cloud.AnswerAlways({.status = 500}, "/storage");
    ChoosePicture("Fox");
    Click("m_ConfirmButton");
    ASSERT_TRUE(IsClosed());
    EXPECT_EQ(m_Cloud.TimesAsked("/usernew/game/uploadPicCallback"), 0);
    EXPECT_EQ(Profile().photoName, "Fox") << "goes there at the next start";
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("Profile.PictureLater"));

    m_Cloud.AnswerAsUsual();
    Open(UIFormId::UserInfoForm);
    ChoosePicture("Fox");
    Click("m_ConfirmButton");
    ASSERT_TRUE(IsClosed());
    EXPECT_EQ(Account()["photoFullName"], FoxInCloud);
}

TEST_F(UserInfoFormTest, KeepsChangesOnTheDeviceWithoutNetwork) {
    GameEntry::Http().NetworkReachable = false;
    Type("m_NicknameInputField", "Grace");
    ChoosePicture("Fox");
    Click("m_ConfirmButton");
    EXPECT_TRUE(IsClosed());
    EXPECT_EQ(Profile().nname, "Grace");
    EXPECT_TRUE(HasPicture());
    EXPECT_EQ(m_Cloud.TimesAsked("/usernew/game/editUInfo"), 0);
}

TEST_F(UserInfoFormTest, StaysWithTheEditsWhenTheyCannotBeSaved) {
    Type("m_NicknameInputField", "Grace");
    ExpectWordsOnBadDays([this] { Click("m_ConfirmButton"); });
    {
        const FullDisk disk;
        Click("m_ConfirmButton");
        EXPECT_TRUE(Says(Text("10039")));
    }
    m_Application.Frames(3);
    m_Cloud.EndSessions();
    Click("m_ConfirmButton");
    EXPECT_TRUE(Says("Please sign in again"));
    EXPECT_EQ(Typed("m_NicknameInputField"), "Grace");
    Type("m_NicknameInputField", "");
    Click("m_ConfirmButton");
    EXPECT_EQ(Notice(), Text("11020"));
}

TEST_F(UserInfoFormTest, TakesNicknamesThatFit) {
    Type("m_NicknameInputField", "Ada_L-o v1234567");
    EXPECT_EQ(Typed("m_NicknameInputField"), "Ada_Lov12345");
    Click("m_CancelButton");
    EXPECT_TRUE(IsClosed());
    EXPECT_EQ(Profile().nname, "Ada");
    Dictionary::SwitchTo(Language::ChineseSimplified);
    Open(UIFormId::UserInfoForm);
    Type("m_NicknameInputField", "飞行员小明同学");
    EXPECT_EQ(Typed("m_NicknameInputField"), "飞行员小明同");
}

/*
 * Tests the user badge of the menu: name, picture, drop-down panel and logout. The fixture fills
 * the settings and lets the cloud answer for /ada.png, then each test saves a profile, enters the
 * menu and reads the widgets by name. The profile has to be stored before EnterMenu, because the
 * badge is filled from it. Pictures come over HTTP, so the tests run frames until the expected
 * state is there instead of checking at once.
 */
#include "shell/menu/UserBadge.h"

#include "base/TestDrone.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Settings.h"
#include "engine/ui/RawImage.h"
#include "shell/menu/MenuTest.h"

#include <QBuffer>

class UserBadgeTest : public MenuTest {
protected:
    // The UserId is the uid that SaveProfile stores, so the profile belongs to the user who is
    // logged in.
    UserBadgeTest() {
        GameEntry::Setting().SetBool("VisitorLogin", false);
        GameEntry::Setting().SetString("UserId", "7");
        GameEntry::Setting().SetString("PhoneNumber", "ada@school.example");
        GameEntry::Http().NetworkReachable = true;
        m_Cloud.AnswerAlways({.contentType = "image/png", .body = Picture(Qt::red)}, "/ada.png");
    }

    // The avatar address stays the same in all calls, so photoName alone decides which local file
    // the picture belongs to: "face" becomes face.png in the user's folder.
    void SaveProfile(const QString& photoName = "face") {
        UserDetailInfo ada;
        ada.uid = "7";
        ada.nname = "Ada";
        ada.sex = 2;
        ada.avatar = m_Cloud.Address() + "/ada.png";
        ada.photoName = photoName;
        EXPECT_TRUE(GameEntry::ExternalData().OverWriteUserDetailInfo(ada));
    }

    // One plain colour in a lossless format, so that comparing a single pixel is enough to
    // recognise the picture.
    static QByteArray Picture(QColor color) {
        QImage picture(30, 20, QImage::Format_RGB32);
        picture.fill(color);
        QBuffer buffer;
        picture.save(&buffer, "PNG");
        return buffer.data();
    }
    // Without an image this gives a default QColor, which is invalid. Tests can therefore compare
    // with QColor() or ask isValid() to find that nothing is shown.
    QColor ShownPicture() const {
        const auto* image = Find<RawImage>("m_UserIconRawImage");
        return image->HasImage() ? image->Image().pixelColor(image->Image().rect().center()) : QColor();
    }
    bool IsPanelOpen() const { return Shows("m_UserSettingsPanel"); }
};

TEST_F(UserBadgeTest, ShowsWhoIsLoggedIn) {
    SaveProfile();
    EnterMenu();
    EXPECT_EQ(TextOf("m_NickNameText"), "Ada");
    EXPECT_EQ(TextOf("m_UserNickNameText"), "Ada");
    EXPECT_TRUE(TextOf("m_UserAccountText").contains("ada@school.example"));
    EXPECT_EQ(TextOf("m_UserSexText"), Text("11009"));
    EXPECT_TRUE(Until([this] { return ShownPicture() == Qt::red; }));
    EXPECT_TRUE(QFile::exists(GameEntry::ExternalData().UserFolder() + "/face.png"));
}

TEST_F(UserBadgeTest, FollowsTheProfileWheneverTheMenuComesIntoViewAgain) {
    SaveProfile();
    EnterMenu({UIFormId::UserInfoForm});
    ASSERT_TRUE(Until([this] { return ShownPicture() == Qt::red; }));
    // The first pass takes the photo name away and expects no picture, the second gives it back
    // and expects red. Both check after a single frame, without waiting for a download.
    for (const auto& [photo, color] : {std::pair("", QColor()), std::pair("face", QColor(Qt::red))}) {
        Click("m_UserButton");
        Click("m_UserInfoButton");
        m_Application.Frame();
        ASSERT_TRUE(StandInForm::Opened(UIFormId::UserInfoForm));
        SaveProfile(photo);
        StandInForm::Opened(UIFormId::UserInfoForm)->Close();
        m_Application.Frame();
        EXPECT_EQ(ShownPicture(), color) << photo;
        // Presses the toggle a second time, so that the next pass can open the panel with its
        // first click.
        Click("m_UserButton");
    }
}

TEST_F(UserBadgeTest, FollowsAProfileThatComesFromTheCloudWhileTheMenuIsOpen) {
    SaveProfile();
    EnterMenu();
    // Changes a copy of the stored profile, so uid and picture stay as they are and only the name
    // differs. The menu isn't entered again.
    UserDetailInfo ada = GameEntry::ExternalData().UserDetailInfo();
    ada.nname = "Ada L.";
    ASSERT_TRUE(GameEntry::ExternalData().OverWriteUserDetailInfo(ada));
    EXPECT_TRUE(Until([this] { return TextOf("m_NickNameText") == "Ada L."; }));
}

// The sign-in page of some Wi-Fi.
TEST_F(UserBadgeTest, LoadsAPictureAgainWhenSomethingElseHasCome) {
    SaveProfile();
    m_Cloud.AnswerAlways({.contentType = "text/html", .body = "<p>Welcome to our Wi-Fi</p>"}, "/ada.png");
    EnterMenu({UIFormId::UserInfoForm});
    ASSERT_TRUE(Until([this] { return m_Cloud.TimesAsked("/ada.png") == 1; }));
    // The count rises when the request reaches the server, which is before the badge has dealt
    // with the answer. These frames give it time to do so.
    m_Application.Frames(0.5);
    EXPECT_FALSE(ShownPicture().isValid());
    m_Cloud.AnswerAlways({.contentType = "image/png", .body = Picture(Qt::red)}, "/ada.png");
    // Opening and closing another form brings the menu into view again, which has to start the
    // second attempt.
    Click("m_UserButton");
    Click("m_UserInfoButton");
    m_Application.Frame();
    StandInForm::Opened(UIFormId::UserInfoForm)->Close();
    EXPECT_TRUE(Until([this] { return ShownPicture() == Qt::red; }));
}

TEST_F(UserBadgeTest, KeepsPicturesInTheFolderOfTheUser) {
    // Put behind the user's folder, this name would lead to face.png one folder higher. The badge
    // must not even ask for such a picture.
    SaveProfile("../face");
    EnterMenu();
    m_Application.Frames(0.5);
    EXPECT_EQ(m_Cloud.TimesAsked("/ada.png"), 0);
    EXPECT_FALSE(ShownPicture().isValid());
}

TEST_F(UserBadgeTest, DropsDownAPanelThatATouchElsewhereHides) {
    SaveProfile();
    EnterMenu();
    EXPECT_FALSE(IsPanelOpen());
    Click("m_UserButton");
    EXPECT_TRUE(IsPanelOpen());
    Click("m_UserButton");
    EXPECT_FALSE(IsPanelOpen());
    Click("m_UserButton");
    // A click on this text leaves the panel open, while one on the screen itself hides it, though
    // perhaps some frames later.
    Click("m_UserNickNameText");
    EXPECT_TRUE(IsPanelOpen());
    Click(*m_Screen);
    EXPECT_TRUE(Until([this] { return !IsPanelOpen(); }));
}

TEST_F(UserBadgeTest, WhoseDroneFliesLandsItFirst) {
    SaveProfile();
    TestDrone drone(m_Application);
    EnterMenu();
    drone.Lift(100);
    // The flight has to be known before the click, or the logout would go ahead and there would be
    // no dialog to read.
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    Click("m_UserButton");
    Click("m_LogoutButton");
    const Widget& dialog = *UIExtension::GetUIForm(UIFormId::DialogForm)->Root();
    EXPECT_EQ(dialog.Find<Label>("m_MessageText")->Text(), Text("90025"));
    // The user is still logged in, as a logout would have left "NullValue" here.
    EXPECT_EQ(GameEntry::Setting().GetString("UserId"), "7");
}

TEST_F(UserBadgeTest, LogsOut) {
    SaveProfile();
    EnterMenu();
    Click("m_UserButton");
    Click("m_LogoutButton");
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Setting().GetString("UserId"), "NullValue");
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), 0);
    EXPECT_TRUE(Until([this] { return m_Cloud.TimesAsked("/sign/game/loginout") == 1; }));
}

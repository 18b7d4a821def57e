#include "shell/menu/MenuTest.h"

#include "base/entity/GameMode.h"
#include "base/entity/PlayModes.h"
#include "base/entity/SurvivalGame.h"
#include "engine/ui/Picture.h"

class MenuFormTest : public MenuTest {};

TEST_F(MenuFormTest, StaysAndSaysSoWhereNothingIsBuiltYet) {
    EnterMenuAsGuest();
    for (const char* button : {"m_AerialButton", "m_LevelButton", "m_ProgramButton", "m_FormationButton",
                               "m_RaceButton", "m_ARButton", "m_ConnectButton", "m_DeviceButton", "m_PhotographsButton",
                               "m_AuthenticationButton", "m_HelpButton", "m_SettingButton"}) {
        ASSERT_NE(Tip(), "Coming soon") << button;
        Click(button);
        EXPECT_TRUE(Until([] { return Tip() == "Coming soon"; })) << button;
        EXPECT_TRUE(m_Menu->Visible() && !m_Menu->ClosingForm) << button;
        m_Application.Frames(3);
        EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureMenu>()) << button;
    }
}

TEST_F(MenuFormTest, OpensScreensOverItself) {
    struct Entry {
        const char* button;
        UIFormId screen;
    };
    const Entry entries[] = {{"m_ConnectButton", UIFormId::ConnectForm},
                             {"m_DeviceButton", UIFormId::DeviceForm},
                             {"m_PhotographsButton", UIFormId::PhotographsForm},
                             {"m_AuthenticationButton", UIFormId::AuthenticationForm},
                             {"m_HelpButton", UIFormId::HelpForm},
                             {"m_SettingButton", UIFormId::SettingsForm}};
    std::vector<UIFormId> screens;
    for (const Entry& entry : entries) screens.push_back(entry.screen);
    EnterMenuAsGuest(screens);
    for (const auto& [button, screen] : entries) {
        Click(button);
        m_Application.Frame();
        ASSERT_TRUE(StandInForm::Opened(screen)) << button;
        EXPECT_TRUE(m_Menu->IsOpen()) << button;
        StandInForm::Opened(screen)->Close();
    }
}

TEST_F(MenuFormTest, StaysBelowAScreenThatAnotherFingerOpensInTheSameMoment) {
    EnterMenuAsGuest({UIFormId::SettingsForm, UIFormId::LabForm, UIFormId::ARModeForm});
    for (const char* button : {"m_ProgramButton", "m_ARButton"}) {
        QTest::mouseClick(&m_Application.window, Qt::LeftButton, {}, Centre(*Find("m_SettingButton")));
        Click(button);
        m_Application.Frame();
        EXPECT_TRUE(m_Menu->IsOpen() && m_Menu->IsCovered()) << button;
        ASSERT_TRUE(StandInForm::Opened(UIFormId::SettingsForm)) << button;
        StandInForm::Opened(UIFormId::SettingsForm)->Close();
    }
}

TEST_F(MenuFormTest, BringsAScreenToTheFrontThatWasLeftOpenBelowIt) {
    EnterMenuAsGuest({UIFormId::SettingsForm});
    Click("m_SettingButton");
    m_Application.Frame();
    GameEntry::UI().RefocusUIForm(m_Menu);
    ASSERT_TRUE(StandInForm::Opened(UIFormId::SettingsForm)->IsCovered());
    Click("m_SettingButton");
    m_Application.Frame();
    EXPECT_FALSE(StandInForm::Opened(UIFormId::SettingsForm)->IsCovered());
    EXPECT_TRUE(m_Menu->IsCovered());
}

TEST_F(MenuFormTest, LeavesForAScreenWithItsStateAsUserData) {
    struct Entry {
        const char* button;
        UIFormId screen;
    };
    for (const auto& [button, screen] : {Entry{"m_ProgramButton", UIFormId::LabForm},
                                         {"m_RaceButton", UIFormId::BattleModeForm},
                                         {"m_ARButton", UIFormId::ARModeForm}}) {
        EnterMenuAsGuest({screen});
        Click(button);
        m_Application.Frame();
        EXPECT_FALSE(m_Menu->IsOpen());
        ASSERT_TRUE(StandInForm::Opened(screen)) << button;
        EXPECT_EQ(std::any_cast<ProcedureMenu*>(StandInForm::Opened(screen)->UserData),
                  GameEntry::Procedure().CurrentState());
        StandInForm::Opened(screen)->Close();
    }
}

TEST_F(MenuFormTest, LeavesForTheSceneOfAPlayMode) {
    struct Entry {
        const char* button;
        UIFormId screen;
        GameMode mode;
        int scene;
    };
    for (const auto& [button, screen, mode, scene] :
         {Entry{"m_AerialButton", UIFormId::AerialForm, GameMode::Aerial, 2},
          {"m_LevelButton", UIFormId::ChapterForm, GameMode::LevelProgramming, 3},
          {"m_FormationButton", UIFormId::FormationForm, GameMode::FormationGame, 5}}) {
        GameEntry::PlayModes().Register<SurvivalGame>(mode);
        EnterMenuAsGuest({screen});
        Click(button);
        m_Application.Frame();
        EXPECT_FALSE(m_Menu->IsOpen()) << button;
        EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), scene);
        EXPECT_EQ(GameEntry::Procedure().GetData<GameMode>("GameMode"), mode);
        EXPECT_TRUE(mode != GameMode::Aerial || StandInForm::Opened(screen)) << "no other state opens it";
    }
}

TEST_F(MenuFormTest, ShowsTheBatteryOfTheLinkedDrone) {
    EnterMenuAsGuest();
    const auto* gauge = Find<Picture>("m_PowerImage");
    EXPECT_EQ(TextOf("m_PowerText"), "");
    EXPECT_EQ(gauge->FillAmount(), 0);

    struct Case {
        int battery;
        const char* color;
    };
    TestDrone drone(m_Application);
    for (const auto& [battery, color] : {Case{50, "#86f4de"}, {49, "#ffc63c"}, {30, "#ffc63c"}, {29, "#f55555"}}) {
        drone.State().battery = battery;
        EXPECT_TRUE(drone.Until([&] { return TextOf("m_PowerText") == QString::number(battery); }));
        EXPECT_EQ(gauge->Color().name().toStdString(), color);
        EXPECT_FLOAT_EQ(gauge->FillAmount(), float(battery) / 100);
    }
}

TEST_F(MenuFormTest, OpensTheWiFiSettingsAndShowsWhetherThereIsANetwork) {
    EnterMenuAsGuest();
    EXPECT_TRUE(Until([this] { return Find("m_WiFiButton")->property("connected").toBool(); }, 1));
    Click("m_WiFiButton");
    EXPECT_TRUE(m_Device.calls.contains("OpenWiFiSettings"));
}

TEST_F(MenuFormTest, AsksAGuestToSignIn) {
    EnterMenuAsGuest();
    Click("m_UserButton");
    Answer(true);
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), 0);
    EXPECT_FALSE(m_Menu->IsOpen());
}

TEST_F(MenuFormTest, WhoSignsOutLeavesTheDroneToOthers) {
    EnterMenuAsGuest();
    TestDrone drone(m_Application);
    Click("m_UserButton");
    Answer(true);
    EXPECT_TRUE(drone.Until([&] { return !drone.Linked(); }));
}

TEST(MenuFormPictures, Show) {
    for (const Language language : {Language::Russian, Language::ChineseSimplified}) {
        for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
            RecordingDevice& device = InstallDeviceWithNetwork();
            device.info.kind = DeviceKind::Android;
            device.screenSize = size;
            device.screenDpi = 420;
            TestApplication application(language, size);
            GameEntry::Setting().SetBool("VisitorLogin", true);
            ProcedureMenu state;
            application.Open<MenuForm>(UIFormId::MenuForm, &state);
            TestDrone drone(application, {.battery = 64});
            application.Frame();
            application.window.setColor("#7d8aa0");
            application.SavePicture(QString("Menu-%1-%2").arg(LanguageName(language)).arg(size.width()));
            Device::SetCurrent(nullptr);
        }
    }
}

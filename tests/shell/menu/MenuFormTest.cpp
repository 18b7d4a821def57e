#include "shell/menu/MenuForm.h"

#include "engine/frame/StateMachine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "shell/entity/GameMode.h"
#include "shell/StandInForm.h"
#include "shell/states/ProcedureChangeScene.h"
#include "shell/states/ProcedureMenu.h"
#include "shell/TestDrone.h"
#include "shell/tips/TipsForm.h"

// A guest in the menu of an application that has no other screens than those that a test asks for.
class MenuFormTest : public testing::Test {
protected:
    ~MenuFormTest() override { Device::SetCurrent(nullptr); }

    void EnterMenu(const std::vector<UIFormId>& otherForms = {}) {
        StandInForm::Install("MenuForm", UIFormId::MenuForm, otherForms);
        GameEntry::Setting().SetBool("VisitorLogin", true);
        GameEntry::Procedure().Start<ProcedureMenu>();
        m_Application.Frame();
        m_Menu = dynamic_cast<MenuForm*>(UIExtension::GetUIForm(UIFormId::MenuForm));
        ASSERT_TRUE(m_Menu);
    }

    void Click(const char* button) { m_Application.Click(*m_Menu->Root()->Find<Button>(button)); }

    QString Tip() const {
        const auto* tips = static_cast<TipsForm*>(UIExtension::GetUIForm(UIFormId::TipsForm));
        return tips->NewestContent(TipsLevel::Black);
    }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    MenuForm* m_Menu = nullptr;
};

TEST_F(MenuFormTest, StaysAndSaysSoWhereNothingIsBuiltYet) {
    EnterMenu();
    for (const char* button :
         {"m_AerialButton", "m_LevelButton", "m_ProgramButton", "m_FormationButton", "m_RaceButton", "m_ARButton",
          "m_ConnectButton", "m_DeviceButton", "m_PhotographsButton", "m_HelpButton", "m_SettingButton"}) {
        ASSERT_EQ(Tip(), "") << button;
        Click(button);
        m_Application.Frames(0.5);
        EXPECT_EQ(Tip(), "Coming soon") << button;
        EXPECT_TRUE(m_Menu->Visible() && !m_Menu->ClosingForm) << button;
        EXPECT_TRUE(GameEntry::Procedure().IsCurrent<ProcedureMenu>()) << button;
        m_Application.Frames(2.5);
    }
}

TEST_F(MenuFormTest, LeavesForAScreenWithItsStateAsUserData) {
    EnterMenu({UIFormId::LabForm});
    Click("m_ProgramButton");
    m_Application.Frame();
    EXPECT_FALSE(m_Menu->IsOpen());
    const auto* lab = dynamic_cast<StandInForm*>(UIExtension::GetUIForm(UIFormId::LabForm));
    ASSERT_TRUE(lab);
    EXPECT_EQ(std::any_cast<ProcedureMenu*>(lab->UserData), GameEntry::Procedure().CurrentState());
}

TEST_F(MenuFormTest, LeavesForTheSceneOfAPlayMode) {
    EnterMenu({UIFormId::AerialForm});
    Click("m_AerialButton");
    m_Application.Frame();
    EXPECT_FALSE(m_Menu->IsOpen());
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::AerialForm));
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), 2);
    EXPECT_EQ(GameEntry::Procedure().GetData<GameMode>("GameMode"), GameMode::Aerial);
}

TEST_F(MenuFormTest, ShowsTheBatteryOfTheLinkedDrone) {
    EnterMenu();
    const auto* gauge = m_Menu->Root()->Find<Picture>("m_PowerImage");
    const auto* text = m_Menu->Root()->Find<Label>("m_PowerText");
    EXPECT_EQ(text->Text(), "");
    EXPECT_EQ(gauge->FillAmount(), 0);

    struct Case {
        int battery;
        const char* color;
    };
    TestDrone drone(m_Application);
    for (const auto& [battery, color] : {Case{50, "#86f4de"}, {49, "#ffc63c"}, {30, "#ffc63c"}, {29, "#f55555"}}) {
        drone.State().battery = battery;
        EXPECT_TRUE(drone.Until([&] { return text->Text() == QString::number(battery); }));
        EXPECT_EQ(gauge->Color().name().toStdString(), color);
        EXPECT_FLOAT_EQ(gauge->FillAmount(), float(battery) / 100);
    }
}

TEST_F(MenuFormTest, OpensTheWiFiSettingsAndShowsWhetherThereIsANetwork) {
    EnterMenu();
    const auto* button = m_Menu->Root()->Find<Button>("m_WiFiButton");
    EXPECT_TRUE(QTest::qWaitFor([&] {
        m_Application.Frame(1);
        return button->property("connected").toBool();
    }));
    Click("m_WiFiButton");
    EXPECT_TRUE(m_Device.calls.contains("OpenWiFiSettings"));
}

TEST_F(MenuFormTest, AsksAGuestToSignIn) {
    EnterMenu();
    Click("m_UserButton");
    m_Application.Frames(0.3);
    const UGuiForm* dialog = UIExtension::GetUIForm(UIFormId::DialogForm);
    ASSERT_TRUE(dialog);
    m_Application.Click(*dialog->Root()->Find<Button>("m_ConfirmButtons1"));
    m_Application.Frame();
    EXPECT_EQ(GameEntry::Procedure().GetData<int>("NextSceneId"), 0);
    EXPECT_FALSE(m_Menu->IsOpen());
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

#include "base/forms/UGuiForm.h"
#include "base/TestApplication.h"
#include "base/TestAssets.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/device/RecordingDevice.h"
#include "engine/frame/StateMachine.h"
#include "engine/sound/SoundManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "Files.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "link/DroneManager.h"
#include "play/Place.h"
#include "play/ProcedureMenu.h"
#include "shell/states/ProcedureLogin.h"

// The application as it is installed, from the first frame on.
class Start : public testing::Test {
protected:
    ~Start() override { Device::SetCurrent(nullptr); }

    void StartAgain() {
        GameEntry::Setting().SetString("userAgreement", "agree");
        m_Application.entry->Start();
    }
    template <class State>
    bool Reaches(double seconds = 0.3) {
        m_Application.Frames(seconds);
        return GameEntry::Procedure().IsCurrent<State>();
    }

    // What lies in front of every form; none: the agreement and the splash are gone.
    template <class T>
    T* FindInFront(const QString& name) {
        for (const QQuickItem* canvas : m_Application.window.contentItem()->childItems()) {
            if (canvas->z() < 100000) continue;
            for (auto* item : canvas->findChildren<T*>(name)) {
                if (item->isVisible()) return item;
            }
        }
        return nullptr;
    }

    RecordingDevice& m_Device = RecordingDevice::Install();
    TestAssets m_Assets;
    TestApplication m_Application;
};

TEST_F(Start, AsksForTheAgreementOnce) {
    m_Application.entry->Start();
    EXPECT_FALSE(Reaches<State>(1));
    m_Application.Click(*FindInFront<Button>("Button_userAgreement"));
    m_Application.Click(*FindInFront<Button>("Button_PrivacyPolicy"));
    m_Application.Click(*FindInFront<Button>("Button_Cancel"));
    ASSERT_EQ(m_Device.calls.size(), 3);
    EXPECT_TRUE(m_Device.calls[0].endsWith("/manuals/K27_TOU_CN.html"));
    EXPECT_TRUE(m_Device.calls[1].endsWith("/manuals/K27_PP_CN.html"));
    EXPECT_EQ(m_Device.calls[2], "Quit");

    m_Application.Click(*FindInFront<Button>("Button_Agreement"));
    EXPECT_TRUE(Reaches<ProcedureLogin>());
    EXPECT_FALSE(FindInFront<QQuickItem>({}));
    EXPECT_EQ(GameEntry::Setting().GetString("userAgreement"), "agree");
}

TEST_F(Start, ShowsTheSplashUntilTheLoginIsThere) {
    StartAgain();
    m_Application.Frame();
    EXPECT_TRUE(FindInFront<QQuickItem>("m_Progress"));
    EXPECT_TRUE(Reaches<ProcedureLogin>());
    EXPECT_FALSE(FindInFront<QQuickItem>({}));
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::TipsForm));
}

TEST_F(Start, ShowsTheSplashFromTheLoginToTheMenu) {
    StartAgain();
    ASSERT_TRUE(Reaches<ProcedureLogin>());
    const Widget* login = UIExtension::GetUIForm(UIFormId::LoginForm)->Root();
    m_Application.Click(*login->Find<Widget>("m_VisitorLoginButton"));
    EXPECT_FALSE(Reaches<ProcedureMenu>());
    EXPECT_TRUE(FindInFront<QQuickItem>("m_Progress"));
    EXPECT_TRUE(Reaches<ProcedureMenu>(1));
    EXPECT_FALSE(FindInFront<QQuickItem>({}));
    EXPECT_FALSE(GameEntry::ChapterInfo().GetChapterStarList().empty());
}

TEST_F(Start, BringsBackWhatAUserHas) {
    const auto write = [this](const char* path, const char* text) {
        WriteFile(m_Application.folder.filePath(path), text);
    };
    write("7/UserDetailInfo.json", R"({"uid": "7", "nname": "Ada"})");
    write("7/CustomSettings.json", R"({"LeftStickAnchoredPositionX": 300})");
    write("Firmware/FirmwareInfo.json",
          R"({"FirmwareVersion": "1.2.3", "Force": 1, "ForceVersion": "1.9.0.0.1.0.0.0"})");
    StoredLogin::Save(GameEntry::Setting(), "138", "abc", m_Application.clock.Now());
    StoredLogin::SaveUser(GameEntry::Setting(), "7");
    StartAgain();
    ASSERT_TRUE(Reaches<ProcedureMenu>(1.3));
    const QList<QQuickItem*> layers = m_Application.window.contentItem()->childItems();
    EXPECT_TRUE(std::ranges::any_of(layers, [](auto* item) { return item->z() == -1; })) << "the room behind the menu";
    const ExternalDataComponent& data = GameEntry::ExternalData();
    EXPECT_EQ(data.UserDetailInfo().nname, "Ada");
    EXPECT_EQ(data.CustomSettings().LeftStickAnchoredPositionX, 300);
    EXPECT_EQ(data.LocalFirmwareInfo().FirmwareVersion, "1.2.3");
    const auto drone = std::make_shared<NetDevice>(mavlink_broadcast_plane_status_t(), m_Application.clock, nullptr);
    drone->Update(mavlink_report_stats_t{.firmware_version = 1150, .system_version = 1507});
    EXPECT_TRUE(GameEntry::DroneMgr().ForceDownloadAndUpgradePilotFirmware({drone})) << "has to be upgraded first";
    EXPECT_FALSE(GameEntry::ChapterInfo().GetChapterStarList().empty());
}

TEST_F(Start, GoesToTheMenuWithALoginOfTheLastMonth) {
    struct Case {
        const char* phoneNumber;
        const char* sessid;
        const char* userId;
        const char* login;
        bool leadsToMenu;
    };
    static constexpr Case Cases[] = {{"138", "abc", "7", "2026-08-01T08:00:10", true},
                                     {"138", "abc", "7", "2026-08-01T08:00:00", false},  // 31 days ago
                                     {"138", "abc", "7", "yesterday", false},
                                     {"138", "abc", "7", "", false},
                                     {"NullValue", "abc", "7", "2026-08-31T08:00:00", false},
                                     {"138", "", "7", "2026-08-31T08:00:00", false},
                                     {"138", "abc", "NullValue", "2026-08-31T08:00:00", false}};
    for (const auto& [phoneNumber, sessid, userId, login, leadsToMenu] : Cases) {
        m_Application.clock.SetNow(QDateTime(QDate(2026, 9, 1), QTime(8, 0)));
        Settings& settings = GameEntry::Setting();
        settings.SetString("PhoneNumber", phoneNumber);
        settings.SetString("LoginSessid", sessid);
        settings.SetString("UserId", userId);
        settings.SetString("LoginDateTime", login);
        settings.Set(Place::MenuForm, UIFormId::LabForm);
        StartAgain();
        EXPECT_EQ(Reaches<ProcedureMenu>(1.3), leadsToMenu) << phoneNumber << sessid << userId << login;
        EXPECT_EQ(Reaches<ProcedureLogin>(), !leadsToMenu);
        EXPECT_EQ(settings.Get(Place::MenuForm), UIFormId::MenuForm);
    }
}

TEST_F(Start, NamesATableOrDictionaryThatDoesNotLoad) {
    m_Assets.Write("Assets/GameMain/DataTables/Drone.txt", "\tthirty\t\tDrone\n");
    StartAgain();
    m_Application.Frames(3);
    EXPECT_TRUE(FindInFront<Label>("m_FailureText")->Text().contains("DataTables/Drone.txt"));
    m_Application.SavePicture("gallery/SplashScreen-failure");
    m_Application.Click(*FindInFront<Button>("m_QuitButton"));
    EXPECT_EQ(m_Device.calls, QStringList{"Quit"});
}

TEST_F(Start, GetsAlongWithoutABuildInfoThatReads) {
    for (const char* text : {"", "[]", R"({"InternalGameVersion": "one"})"}) {
        m_Assets.Write("Assets/GameMain/Configs/BuildInfo.json", text);
        StartAgain();
        EXPECT_TRUE(Reaches<ProcedureLogin>()) << text;
    }
}

TEST_F(Start, SpeaksTheLanguageOfTheDevice) {
    struct Case {
        const char* device;
        const char* stored;
        const char* expected;
    };
    static constexpr Case Cases[] = {{"Japanese", "", "Japanese"},
                                     {"French", "", "English"},
                                     {"Japanese", "Russian", "Russian"},
                                     {"Japanese", "Klingon", "English"}};
    for (const auto& [device, stored, expected] : Cases) {
        m_Device.info.systemLanguage = device;
        GameEntry::Localization().SetLanguage(Language::English);
        GameEntry::Setting().RemoveSetting("Setting.Language");
        if (*stored) GameEntry::Setting().SetString("Setting.Language", stored);
        StartAgain();
        EXPECT_TRUE(Reaches<ProcedureLogin>());
        EXPECT_EQ(LanguageName(GameEntry::Localization().CurrentLanguage()), expected);
    }
}

TEST_F(Start, TakesOverWhatTheUserHasSet) {
    Settings& settings = GameEntry::Setting();
    settings.SetBool("Setting.SoundMuted", true);
    settings.SetBool("DynamicStick", false);
    settings.SetInt("LocationMode", 1);
    settings.SetInt("QualitySetting", 7);  // of a later version, perhaps
    const LogCapture log;
    StartAgain();
    EXPECT_FLOAT_EQ(GameEntry::Sound().Volume("Music"), 0.3f);
    EXPECT_FLOAT_EQ(GameEntry::Sound().Volume("UISound"), 1);
    EXPECT_TRUE(GameEntry::Sound().IsMuted("Sound"));
    EXPECT_FALSE(GameEntry::DroneMgr().DynamicStick);
    EXPECT_EQ(settings.GetInt("LocationMode"), 2);
    EXPECT_TRUE(log.Contains(LogLevel::Info, "Current quality level is High."));
}

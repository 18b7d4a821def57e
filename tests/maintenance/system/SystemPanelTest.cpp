#include "base/BuiltinDataComponent.h"
#include "base/sound/SoundExtension.h"
#include "base/StandInForm.h"
#include "base/TestCloud.h"
#include "cloud/HttpComponent.h"
#include "cloud/offers/UpgradePackage.h"
#include "piloting/settings/SettingsTest.h"

class SystemPanelTest : protected WithCloud, public SettingsTest {
protected:
    SystemPanelTest() {
        StandInForm::Install("SettingsForm", UIFormId::SettingsForm,
                             {UIFormId::UpgradeForm, UIFormId::AuthenticationForm});
        GameEntry::BuiltinData().InitBuildInfo();
        GameEntry::Http().RefreshOfficialUrl();
        GameEntry::Http().NetworkReachable = true;
    }
    bool OffersUpgrade() {
        m_Application.Frame();
        return Find("m_UpgradeButton")->InteractableInHierarchy();
    }
};

TEST_F(SystemPanelTest, OffersANewerVersionWhereTheNetworkReaches) {
    OpenTab("m_SystemButton");
    EXPECT_FALSE(OffersUpgrade());
    EXPECT_TRUE(Find("m_SoftwareVersionPanel")
                    ->property("title")
                    .toString()
                    .endsWith(GameEntry::BuiltinData().BuildInfo().GameVersion));
    m_Form->Close();

    m_Cloud.State().json["packages"]["0"] = {
        {"storeurl", "http://localhost/new"}, {"filename", "new.deb"}, {"version", "999.0"}};
    GameEntry::Http().IgnoreUpgradeSoftware = true;
    OpenTab("m_SystemButton");
    EXPECT_TRUE(Until([this] { return OffersUpgrade(); }));
    EXPECT_TRUE(GameEntry::Http().IgnoreUpgradeSoftware) << "the menu doesn't offer again what the user has declined";
    GameEntry::Http().NetworkReachable = false;
    EXPECT_FALSE(OffersUpgrade());
    GameEntry::Http().NetworkReachable = true;
    m_Application.Frame();
    Click("m_UpgradeButton");
    m_Application.Frame();
    ASSERT_TRUE(StandInForm::Opened(UIFormId::UpgradeForm));
    const auto job = std::any_cast<UpgradePackage>(StandInForm::Opened(UIFormId::UpgradeForm)->UserData);
    EXPECT_EQ(job.PackageMode, PackageMode::UpgradeSoftware);
    EXPECT_EQ(job.PackageInfo.version, "999.0");
    EXPECT_EQ(job.RelatedUGuiForm, m_Form);
}

TEST_F(SystemPanelTest, KeepsEachSwitch) {
    struct Case {
        const char* toggle;
        const char* key;
        bool stored;
    };
    const Case cases[] = {{"m_MusicButton", "Setting.MusicMuted", true},
                          {"m_SoundButton", "Setting.SoundMuted", true},
                          {"m_SoundButton", "Setting.UISoundMuted", true},
                          {"m_ImproveButton", "ProductImprovement", false},
                          {"m_GrowUpButton", "ShowGrowUpData", false}};
    OpenTab("m_SystemButton");
    for (const auto& [toggle, key, stored] : cases) {
        if (IsOn(toggle)) Click(toggle);
        EXPECT_TRUE(IsStored(key, stored)) << key;
    }
    EXPECT_TRUE(SoundExtension::IsMuted("Music") && SoundExtension::IsMuted("UISound"));
    m_Form->Close();
    OpenTab("m_SystemButton");
    for (const Case& entry : cases) EXPECT_FALSE(IsOn(entry.toggle)) << entry.toggle;
}

TEST_F(SystemPanelTest, LeadsToWhatTheLawAsksFor) {
    OpenTab("m_SystemButton");
    for (const auto& [button, page] : {std::pair{"m_UserAggrementButton", "/manuals/K27_TOU_EN.html"},
                                       {"m_NormalGuideButton", "/manuals/K27_PP_EN.html"},
                                       {"m_ChildrenGuideButton", "/manuals/K27_CPP_EN.html"}}) {
        Click(button);
        EXPECT_EQ(m_Device.calls.back(), "OpenUrl " + m_Cloud.Address() + page);
    }
    for (int time = 0; time < 2; ++time) {
        Click("m_DeregistrationButton");
        EXPECT_TRUE(Shows("m_DeregistrationPanel"));
        Click("m_DeregistrationPanel/m_DeregistrationButton");
        Click("m_ConfirmOperateDialogButton");
        m_Application.Frame();
        EXPECT_EQ(Tip(), Text("20055"));
        m_Application.Frames(3);
        EXPECT_EQ(Tip(), "");
        Click("m_CancelOperateDialogButton");
        Click("m_DeregistrationPanel/m_ReturnButton");
    }
    Click("m_AuthenticationButton");
    m_Application.Frame();
    EXPECT_TRUE(StandInForm::Opened(UIFormId::AuthenticationForm));
}

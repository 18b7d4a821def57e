/*
 * Changes the language in the system tab of the settings and checks that open texts, the setting
 * and the version request follow. Choose does the clicking for both tests, and the second one
 * breaks a dictionary first to see the change refused.
 */
#include "base/TestAssets.h"
#include "base/TestCloud.h"
#include "cloud/HttpComponent.h"
#include "piloting/settings/SettingsTest.h"

// Bases are built from left to right, so the cloud and the assets exist before the settings screen
// and outlive it.
class ChangeLanguagePanelTest : protected WithCloud, protected WithAssets, public SettingsTest {
protected:
    ChangeLanguagePanelTest() {
        GameEntry::Http().RefreshOfficialUrl();
        GameEntry::Http().NetworkReachable = true;
        OpenTab("m_SystemButton");
    }
    // In the order in which the application offers them.
    void Choose(int language) {
        // Index 2 is English, 3 is Russian and 5 is Korean.
        Click(*Languages()[language]);
        Click("m_ConfirmButton");
        m_Application.Frames(0.1);
    }
    std::vector<Toggle*> Languages() const { return Find<ToggleGroup>("m_ChangeLanguagePanel/m_Parent")->Toggles(); }
};

TEST_F(ChangeLanguagePanelTest, RelabelsWhatIsOpen) {
    EXPECT_EQ(TextOf("m_LanguageButton/m_ValueText"), "English");
    EXPECT_EQ(TextOf("m_LanguageButton/m_TitleText"), "Language");
    Click("m_LanguageButton");
    EXPECT_TRUE(Languages()[2]->IsOn());
    m_Application.SavePicture("Settings-ChangeLanguagePanel");
    Click("m_ChangeLanguagePanel/m_CancelButton");
    EXPECT_FALSE(Shows("m_ChangeLanguagePanel"));

    Click("m_LanguageButton");
    Choose(3);
    EXPECT_FALSE(Shows("m_ChangeLanguagePanel"));
    EXPECT_EQ(TextOf("m_LanguageButton/m_ValueText"), "Русский");
    EXPECT_EQ(TextOf("m_LanguageButton/m_TitleText"), "Язык");
    EXPECT_EQ(GameEntry::Localization().CurrentLanguage(), Language::Russian);
    EXPECT_EQ(GameEntry::Setting().GetString("Setting.Language"), "Russian");
    EXPECT_TRUE(Until([this] { return m_Cloud.TimesAsked("/Apps/version") == 2; })) << "again, in the new language";
}

TEST_F(ChangeLanguagePanelTest, StaysOpenWhenTheTextsCannotBeRead) {
    // This isn't XML, so choosing Russian fails and the labels stay English. The panel remains
    // usable: Korean is then chosen without opening it again.
    m_Assets.Write("Assets/GameMain/Localization/Russian/Dictionaries/Default.xml", "no texts");
    Click("m_LanguageButton");
    Choose(3);
    EXPECT_TRUE(Shows("m_ChangeLanguagePanel"));
    EXPECT_EQ(TextOf("m_LanguageButton/m_TitleText"), "Language");
    Choose(5);
    EXPECT_FALSE(Shows("m_ChangeLanguagePanel"));
    EXPECT_EQ(TextOf("m_LanguageButton/m_TitleText"), "언어");
}

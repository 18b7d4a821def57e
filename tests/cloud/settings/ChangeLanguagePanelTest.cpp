/*
 * Changes the language through the panel in the settings and checks that labels already on screen
 * follow at once, that the choice is stored, and that a dictionary that cannot be read leaves
 * everything as it was. The fixture brings the form to its system page; Choose then opens the
 * panel, picks a toggle by its index and confirms.
 */
#include "cloud/account/AccountScreenTest.h"
#include "cloud/settings/SettingsForm.h"
#include "engine/data/Settings.h"
#include "engine/ui/ToggleGroup.h"

class ChangeLanguagePanelTest : public AccountScreenTest {
protected:
    ChangeLanguagePanelTest() {
        m_Application->Open<SettingsForm>(UIFormId::SettingsForm);
        m_Application->Frames(0.4);
        Show(UIFormId::SettingsForm);
        Click("m_SystemButton");
    }
    // In the order in which the application offers them.
    void Choose(int language) {
        Click("m_LanguageButton");
        // Grabbing renders the window, which lays out the panel just opened before the click aims
        // at a toggle. The picture itself is dropped.
        m_Application->window.grabWindow();
        m_Application->Click(*Panel().Find<ToggleGroup>("m_Parent")->Toggles()[language]);
        Press("m_ConfirmButton");
        m_Application->Frames(0.1);
    }
    void Press(const char* button) { m_Application->Click(*Panel().Find<Button>(button)); }
    Widget& Panel() const { return *m_Screen->Find<Widget>("m_ChangeLanguagePanel"); }
    QString Shown(const char* path) const { return m_Screen->Find<Label>(path)->Text(); }
};

TEST_F(ChangeLanguagePanelTest, RelabelsWhatIsOpen) {
    EXPECT_EQ(Shown("m_LanguageButton/m_ValueText"), "English");
    EXPECT_EQ(Shown("m_LanguageButton/m_TitleText"), "Language");
    Click("m_LanguageButton");
    // Index 2 is English, the language in use, so the panel opens with the current choice.
    EXPECT_TRUE(Panel().Find<ToggleGroup>("m_Parent")->Toggles()[2]->IsOn());
    m_Application->SavePicture("Settings-ChangeLanguagePanel");
    Press("m_CancelButton");
    EXPECT_FALSE(Panel().Active());

    Choose(3);
    EXPECT_FALSE(Panel().Active());
    EXPECT_EQ(Shown("m_LanguageButton/m_ValueText"), "Русский");
    EXPECT_EQ(Shown("m_LanguageButton/m_TitleText"), "Язык");
    EXPECT_EQ(GameEntry::Localization().CurrentLanguage(), Language::Russian);
    EXPECT_EQ(GameEntry::Setting().GetString("Setting.Language"), "Russian");
    // The change makes the application ask the cloud again, which takes a while, hence the wait.
    EXPECT_TRUE(Until([this] { return m_Cloud.TimesAsked("/Apps/version") == 1; }));
}

TEST_F(ChangeLanguagePanelTest, StaysOpenWhenTheTextsCannotBeRead) {
    // This is no XML, so the Russian texts fail to load and the panel must not close.
    m_Assets.Write("Assets/GameMain/Localization/Russian/Dictionaries/Default.xml", "no texts");
    Choose(3);
    EXPECT_TRUE(Panel().Active());
    EXPECT_EQ(Shown("m_LanguageButton/m_TitleText"), "Language");
    // The panel is still open, so the toggle is clicked directly; Choose would press the language
    // button first.
    m_Application->Click(*Panel().Find<ToggleGroup>("m_Parent")->Toggles()[5]);
    Press("m_ConfirmButton");
    m_Application->Frame();
    EXPECT_FALSE(Panel().Active());
    EXPECT_EQ(Shown("m_LanguageButton/m_TitleText"), "언어");
}

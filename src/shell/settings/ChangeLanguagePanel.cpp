#include "shell/settings/ChangeLanguagePanel.h"

#include "base/GameEntry.h"
#include "base/localization/Dictionary.h"
#include "base/localization/LanguageChangedEventArgs.h"
#include "base/localization/LanguageUtility.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/PackagePackets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ToggleGroup.h"

#include <algorithm>

using LanguageUtility::Languages;

ChangeLanguagePanel::ChangeLanguagePanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_ChangeLanguagePanel")),
      m_LanguageButton(form.Root()->Find<Button>("m_LanguageButton")),
      m_LanguageToggles(Find<ToggleGroup>("m_Parent")->Toggles()) {
    m_LanguageButton->onClick.ListenTo([this] {
        UpdateLanguageToggles();
        SetActive(true);
    });
    OnClick("m_CancelButton", [this] { SetActive(false); });
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
}

void ChangeLanguagePanel::InitializeChangeLanguagePanel() {
    SetActive(false);
    UpdateLanguageButtonText();
    GameEntry::Event().Subscribe(this, &ChangeLanguagePanel::OnLanguageChanged);
}

void ChangeLanguagePanel::ShutdownChangeLanguagePanel() {
    GameEntry::Event().Unsubscribe(this, &ChangeLanguagePanel::OnLanguageChanged);
}

void ChangeLanguagePanel::UpdateLanguageToggles() {
    const auto* current = std::ranges::find(Languages, GameEntry::Localization().CurrentLanguage());
    m_LanguageToggles[current == Languages.end() ? 0 : current - Languages.begin()]->SetIsOn(true);
}

void ChangeLanguagePanel::UpdateLanguageButtonText() {
    m_LanguageButton->Find<Label>("m_ValueText")->SetText(LanguageUtility::GetLanguageStringValue());
}

void ChangeLanguagePanel::OnConfirmButtonClickEvent() {
    const auto chosen = std::ranges::find_if(m_LanguageToggles, &Toggle::IsOn);
    Dictionary::SwitchTo(Languages[chosen - m_LanguageToggles.begin()]);
}

// Never comes when the texts can't be read: the user may then choose another language.
void ChangeLanguagePanel::OnLanguageChanged(const EventSender&, const LanguageChangedEventArgs&) {
    UpdateLanguageButtonText();
    GameEntry::Http().AddWebRequest(GetInstallPackageRequest(), this);  // the cloud describes it in the new language
    SetActive(false);
}

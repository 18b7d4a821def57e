/*
 * Decides on the language, hands it to the texts and the interface font, and reads the dictionary
 * asset. ChooseLanguage or SwitchTo has to set the language before Load, which takes the entries
 * of the current one. The choice is kept in the setting "Setting.Language".
 */
#include "base/localization/Dictionary.h"

#include "base/assets/AssetUtility.h"
#include "base/BuiltinDataComponent.h"
#include "base/GameEntry.h"
#include "base/localization/LanguageChangedEventArgs.h"
#include "base/localization/LanguageUtility.h"
#include "base/localization/XmlLocalizationHelper.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/device/Device.h"
#include "engine/frame/EventPool.h"
#include "engine/ui/InterfaceFont.h"
#include "engine/ui/InterfaceTexts.h"

#include <algorithm>

static void SetLanguage(Language language) {
    GameEntry::Localization().SetLanguage(language);
    InterfaceFont::Instance().SetLanguage(language);
}

void Dictionary::ChooseLanguage() {
    const QString key = "Setting.Language";
    Settings& settings = GameEntry::Setting();
    Localization& localization = GameEntry::Localization();
    Language language = localization.CurrentLanguage();
    if (settings.HasSetting(key)) {
        language = ParseLanguage(settings.GetString(key), language);
    } else if (const QString system = Device::Current().Info().systemLanguage; system != LanguageName(language)) {
        language = ParseLanguage(system, language);
        // Stored only when the device differs from the current language; otherwise the device is
        // asked again the next time.
        settings.SetString(key, LanguageName(language));
    }
    // Checks a stored language as well as one from the device. A device language outside the list
    // has just been stored above, and English now replaces it, so the next start finds English.
    if (std::ranges::find(LanguageUtility::Languages, language) == std::end(LanguageUtility::Languages)) {
        language = Language::English;
        settings.SetString(key, LanguageName(language));
    }
    SetLanguage(language);
    Log::Info(Format("Init language settings complete, current language is '{0}'.", LanguageName(language)));
}

bool Dictionary::Load() {
    const QString asset = AssetUtility::GetDictionaryAsset("Default", false);
    const auto text = AssetFiles::Read(asset);
    // A missing file skips the parsing, so below an empty `text` means missing and a filled one
    // means faulty.
    if (text && XmlLocalizationHelper::ParseData(GameEntry::Localization(), *text)) {
        Log::Info(Format("Load dictionary '{0}' OK.", asset));
        InterfaceTexts::Instance().Use(&GameEntry::Localization());
        return true;
    }
    const QString message = text ? "The file is faulty." : "There is no such file.";
    Log::Error(Format("Can not load dictionary '{0}' from '{1}' with error message '{2}'.", "Default", asset, message));
    return false;
}

void Dictionary::SwitchTo(Language language) {
    GameEntry::Setting().SetString("Setting.Language", LanguageName(language));
    SetLanguage(language);
    GameEntry::BuiltinData().InitDefaultDictionary();
    // Fired only after the texts are in, because whoever listens reads them to refresh its labels.
    if (Load()) GameEntry::Event().Fire(&GameEntry::Localization(), std::make_unique<LanguageChangedEventArgs>());
}

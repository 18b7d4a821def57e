/*
 * Finds the name of a language by mapping it to a text key and looking that up in the loaded
 * texts. Simplified Chinese has no case of its own and is the default.
 */
#include "base/localization/LanguageUtility.h"

#include "base/GameEntry.h"

static QString NameKey(Language language) {
    switch (language) {
        case Language::ChineseTraditional:
            return "12215";
        case Language::English:
            return "12207";
        case Language::Russian:
            return "12231";
        case Language::Japanese:
            return "12236";
        case Language::Korean:
            return "12232";
        default:
            return "12206";
    }
}

QString LanguageUtility::GetLanguageStringValue() {
    const Localization& localization = GameEntry::Localization();
    return localization.GetString(NameKey(localization.CurrentLanguage()));
}

QString LanguageUtility::GetLanguageStringValue(int index) {
    // Index 2 is English and gives "12207"; -1 or 6 lies outside the list and gives "12206".
    const bool isKnown = index >= 0 && index < int(Languages.size());
    return GameEntry::Localization().GetString(NameKey(isKnown ? Languages[index] : Language::ChineseSimplified));
}

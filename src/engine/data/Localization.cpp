#include "engine/data/Localization.h"

#include <utility>

static constexpr std::pair<Language, const char*> LanguageNames[] = {
    {Language::Unspecified, "Unspecified"},
    {Language::ChineseSimplified, "ChineseSimplified"},
    {Language::ChineseTraditional, "ChineseTraditional"},
    {Language::English, "English"},
    {Language::Japanese, "Japanese"},
    {Language::Korean, "Korean"},
    {Language::Russian, "Russian"},
};

QString LanguageName(Language language) {
    for (const auto& [value, name] : LanguageNames) {
        if (value == language) return name;
    }
    return {};
}

Language ParseLanguage(const QString& name, Language defaultValue) {
    for (const auto& [value, known] : LanguageNames) {
        if (name == known) return value;
    }
    return defaultValue;
}

Language Localization::CurrentLanguage() const {
    const std::lock_guard lock(m_Mutex);
    return m_Language;
}

void Localization::SetLanguage(Language language) {
    const std::lock_guard lock(m_Mutex);
    m_Language = language;
}

bool Localization::AddRawString(const QString& key, const QString& value) {
    const std::lock_guard lock(m_Mutex);
    if (key.isEmpty() || m_Strings.contains(key)) return false;
    m_Strings.insert(key, value);
    return true;
}

bool Localization::HasRawString(const QString& key) const {
    const std::lock_guard lock(m_Mutex);
    return m_Strings.contains(key);
}

void Localization::RemoveAllRawStrings() {
    const std::lock_guard lock(m_Mutex);
    m_Strings.clear();
}

QString Localization::GetString(const QString& key) const {
    const std::lock_guard lock(m_Mutex);
    const auto found = m_Strings.constFind(key);
    return found != m_Strings.constEnd() ? *found : "<NoKey>" + key;
}

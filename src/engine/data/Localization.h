#pragma once
#include "engine/data/TextFormat.h"

#include <functional>
#include <mutex>
#include <QHash>
#include <QString>

// The values are stored and sent: they never change.
enum class Language : quint8 {
    Unspecified = 0,
    ChineseSimplified = 8,
    ChineseTraditional = 9,
    English = 14,
    Japanese = 27,
    Korean = 28,
    Russian = 39
};
QString LanguageName(Language language);
Language ParseLanguage(const QString& name, Language defaultValue = Language::Unspecified);

// The texts of the current language by key; usable from any thread.
class Localization {
public:
    Language CurrentLanguage() const;
    void SetLanguage(Language language);

    bool AddRawString(const QString& key, const QString& value);  // false for an empty or a known key
    bool HasRawString(const QString& key) const;
    void RemoveAllRawStrings();

    // The text of a key; "<NoKey>90002" for one that is missing, so that it shows.
    QString GetString(const QString& key) const;
    template <class... Arguments>
    QString GetString(const QString& key, const Arguments&... arguments) const {
        return Format(GetString(key), arguments...);
    }

private:
    mutable std::mutex m_Mutex;
    Language m_Language = Language::English;
    QHash<QString, QString> m_Strings;
};

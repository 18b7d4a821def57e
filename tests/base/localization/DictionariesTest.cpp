/*
 * Compares the shipped dictionaries with the full set of keys, so that no language lacks a text,
 * has a blank one or differs from English in its placeholders. AllKeys collects the keys from the
 * source table and the built-in dictionary, and Read loads the two dictionaries of a language into
 * a Localization. Find serves both sides, for keys as well as for placeholders.
 */
#include "base/localization/LanguageUtility.h"
#include "base/localization/XmlLocalizationHelper.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Localization.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QRegularExpression>
#include <set>

static const QString BuiltIn = "Assets/GameMain/Localization/BuiltIn.xml";

// Collects the first capture of each match in a set, so order and repetition don't count: the
// placeholders of "{1} of {0}" and "{0}, {1}, {0}" are equal.
static std::set<QString> Find(const QString& pattern, const QString& text) {
    std::set<QString> found;
    for (const auto& match : QRegularExpression(pattern).globalMatch(text)) found.insert(match.captured(1));
    return found;
}

static std::set<QString> AllKeys() {
    QFile table(SOURCE_DIR "/assets/texts/dictionary.tsv");
    EXPECT_TRUE(table.open(QFile::ReadOnly));
    // The line break in the pattern leaves out the first line of the table. From the others it
    // takes the text before the first tab.
    std::set<QString> keys = Find("\n([^\t\n]+)", table.readAll());
    keys.merge(Find("Key=\"([^\"]+)\"", AssetFiles::Read(BuiltIn).value_or("")));
    return keys;
}

// With both dictionaries, as at start: they share no key.
static void Read(Localization& texts, Language language) {
    // The language has to be set before parsing, because ParseData takes only the texts of the
    // current one.
    texts.SetLanguage(language);
    const QString name = LanguageName(language);
    for (const QString& asset : {BuiltIn, "Assets/GameMain/Localization/" + name + "/Dictionaries/Default.xml"}) {
        const auto dictionary = AssetFiles::Read(asset);
        ASSERT_TRUE(dictionary) << asset.toStdString();
        EXPECT_TRUE(XmlLocalizationHelper::ParseData(texts, *dictionary)) << asset.toStdString();
    }
}

TEST(Dictionaries, HoldEveryTextInEveryLanguageWithTheSamePlaceholders) {
    const std::set<QString> keys = AllKeys();
    // Without this, a pattern that finds no keys would let the loops below pass without checking
    // anything.
    EXPECT_GT(keys.size(), 400);
    Localization english;
    Read(english, Language::English);
    for (const Language language : LanguageUtility::Languages) {
        Localization texts;
        Read(texts, language);
        for (const QString& key : keys) {
            const std::string place = (LanguageName(language) + ' ' + key).toStdString();
            // Stops here, so that the checks below don't judge what GetString returns for a key
            // without a text.
            ASSERT_TRUE(texts.HasRawString(key)) << place;
            EXPECT_FALSE(texts.GetString(key).trimmed().isEmpty()) << place;
            EXPECT_EQ(Find("\\{([^}]*)\\}", texts.GetString(key)), Find("\\{([^}]*)\\}", english.GetString(key)))
                << place;
        }
    }
}

/*
 * Checks that texts are found by key, with their numbered places filled in, and that language
 * names can be read back.
 */
#include "engine/data/Localization.h"

#include <gtest/gtest.h>

TEST(Localization, FindsTextsByKey) {
    Localization texts;
    EXPECT_TRUE(texts.AddRawString("60055", "{1} of {0}"));
    // A key that is taken or empty is refused, and the first text stays.
    EXPECT_FALSE(texts.AddRawString("60055", "again"));
    EXPECT_FALSE(texts.AddRawString("", "no key"));
    EXPECT_EQ(texts.GetString("60055", 5, 2), "2 of 5");
    EXPECT_EQ(texts.GetString("90002"), "<NoKey>90002");
    texts.RemoveAllRawStrings();
    EXPECT_FALSE(texts.HasRawString("60055"));
}

TEST(Localization, KnowsLanguagesByName) {
    for (const Language language : {Language::ChineseSimplified, Language::Korean, Language::Russian}) {
        EXPECT_EQ(ParseLanguage(LanguageName(language)), language);
    }
    EXPECT_EQ(ParseLanguage("Elvish", Language::English), Language::English);
}

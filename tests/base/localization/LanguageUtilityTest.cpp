/*
 * Checks which text names each language, by index and for the current language. Each key serves as
 * its own text, so a result tells which key was looked up.
 */
#include "base/localization/LanguageUtility.h"

#include "base/GameEntry.h"
#include "shell/Application.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

TEST(LanguageUtility, KnowsTheNameOfEachLanguage) {
    const QTemporaryDir folder;
    QQuickWindow window;
    const Application entry(window, folder.path());
    Localization& texts = GameEntry::Localization();
    // Clears the texts first, as adding a key that exists is refused.
    texts.RemoveAllRawStrings();
    const char* keys[] = {"12206", "12215", "12207", "12231", "12236", "12232"};
    for (const char* key : keys) texts.AddRawString(key, key);
    for (size_t i = 0; i < std::size(keys); ++i) {
        EXPECT_EQ(LanguageUtility::GetLanguageStringValue(int(i)), keys[i]);
        texts.SetLanguage(LanguageUtility::Languages[i]);
        EXPECT_EQ(LanguageUtility::GetLanguageStringValue(), keys[i]);
    }
    // Indices outside 0 to 5 fall back to the first key.
    for (const int unknown : {-1, 6, 7}) EXPECT_EQ(LanguageUtility::GetLanguageStringValue(unknown), "12206");
}

/*
 * Parses small XML dictionaries and checks the texts, the result and the logged warnings. Texts go
 * into the Localization of the fixture and add up over several Parse calls in a test, while
 * LogCapture records what is logged meanwhile. No test sets a language: the English dictionaries
 * are the ones that count.
 */
#include "base/localization/XmlLocalizationHelper.h"

#include "engine/data/Localization.h"
#include "engine/data/Log.h"

#include <gtest/gtest.h>

class XmlLocalizationHelperTest : public testing::Test {
protected:
    bool Parse(const QByteArray& dictionary) { return XmlLocalizationHelper::ParseData(texts, dictionary); }
    Localization texts;
    LogCapture log;
};

TEST_F(XmlLocalizationHelperTest, TakesTheTextsOfTheCurrentLanguage) {
    // Key 90002 occurs in Korean and English, and would count as repeated if the Korean dictionary
    // weren't passed over. The String inside Note is ignored because it isn't in a Dictionary, and
    // the two English dictionaries add up.
    EXPECT_TRUE(Parse(R"(<?xml version="1.0" encoding="utf-8"?>
        <Dictionaries>
            <Note><String Key="1" Value="no dictionary" /></Note>
            <Dictionary Language="Korean"><String Key="90002" Value="확인" /></Dictionary>
            <Dictionary Language="English">
                <String Key="90002" Value="OK" /><Note /><String Key="2" Value="&lt;b&gt; &amp; &quot;&#160;"></String>
            </Dictionary>
            <Dictionary Language="English"><String Key="3" Value="" /></Dictionary>
        </Dictionaries>)"));
    EXPECT_EQ(texts.GetString("90002"), "OK");
    // The entities are resolved, and the no-break space at the end must not be trimmed.
    EXPECT_EQ(texts.GetString("2"), QString::fromUtf8("<b> & \"\u00A0"));
    EXPECT_EQ(texts.GetString("3"), "");
    EXPECT_FALSE(texts.HasRawString("1"));
    EXPECT_TRUE(log.Lines().empty());
}

TEST_F(XmlLocalizationHelperTest, StopsAtARepeatedKey) {
    EXPECT_FALSE(Parse(R"(<Dictionaries><Dictionary Language="English"><String Key="1" Value="a" />
        <String Key="1" Value="b" /><String Key="2" Value="c" /></Dictionary></Dictionaries>)"));
    // Parsing ends at the repeated key but undoes nothing: the first text stays, and key 2 is not
    // reached.
    EXPECT_EQ(texts.GetString("1"), "a");
    EXPECT_FALSE(texts.HasRawString("2"));
    EXPECT_TRUE(
        log.Contains(LogLevel::Warning, "Can not add raw string with key '1' which may be invalid or duplicate."));
}

TEST_F(XmlLocalizationHelperTest, RefusesFaultyFiles) {
    for (const char* dictionary :
         {"", "no xml", "<Texts />", "<Dictionaries>", "<Dictionaries><Dictionary /></Dictionaries>",
          R"(<Dictionaries><Dictionary Language="English"><String Key="1" /></Dictionary></Dictionaries>)",
          R"(<Dictionaries><Dictionary Language="English"><String Key="1" Value="a" />)"}) {
        // Each round has its own capture, so the warning of an earlier round can't satisfy this
        // one.
        const LogCapture ownLog;
        EXPECT_FALSE(Parse(dictionary)) << dictionary;
        EXPECT_TRUE(ownLog.Contains(LogLevel::Warning, "Can not parse dictionary data with exception '")) << dictionary;
        // A file that breaks off late can have added texts before it fails. Clearing them keeps a
        // repeated key from being the reason why the next one is refused.
        texts.RemoveAllRawStrings();
    }
}

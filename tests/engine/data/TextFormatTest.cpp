/*
 * Checks that Format fills numbered places by .NET-like patterns for numbers, hexadecimals, dates
 * and floats.
 */
#include "engine/data/TextFormat.h"

#include <gtest/gtest.h>

#include <limits>

enum class Answer : quint8 { Yes = 7 };

TEST(TextFormat, PutsValuesIntoTheirPlaces) {
    const QDateTime time({2024, 3, 5}, {14, 7, 9, 42});
    // Padding counts digits without the sign: -7 in D3 is -007. Doubled braces stand for one, so
    // {{{0}}} with 1 gives {1}. Places without a value stay as they are, and text put in is not
    // searched for places again.
    const std::pair<QString, const char*> cases[] = {
        {Format("{1} of {0}: {1}", 5, "two"), "two of 5: two"},
        {Format("{0:D2}:{1:D3}:{2:D}", 7, -7, 12345), "07:-007:12345"},
        {Format("{0:F2} {0:F0} {1:F2} {1:F}", 2.345, 3), "2.35 2 3.00 3.00"},
        {Format("{0:X2} {1:X2} {2:X}", quint8(10), qint8(-1), 0xBEEF), "0A FF BEEF"},
        {Format("{0} {1}", true, Answer::Yes), "True 7"},
        {Format("{0:HH:mm:ss:fff}", time), "14:07:09:042"},
        {Format("{0:yyyy/MM/dd HH:mm:ss}", time), "2024/03/05 14:07:09"},
        {Format("{0:yyyyMMdd_HHmmssfff}", time), "20240305_140709042"},
        {Format("{{0}} {{{0}}}", 1), "{0} {1}"},
        {Format("{0} {1} {x} {", 1), "1 {1} {x} {"},
        {Format("{0}", "{0}"), "{0}"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text.toStdString(), expected);
}

TEST(TextFormat, WritesFloatsAsShortAsTheyRead) {
    // A float is written by its own shortest digits, not those of the double it widens to. Zero
    // never shows a minus, even when -0.04 is rounded to one digit.
    const std::pair<QString, const char*> cases[] = {
        {Format("{0}", 0.1f), "0.1"},
        {Format("{0}", 0.1), "0.1"},
        {Format("{0}", 100000.f), "100000"},
        {Format("{0}", -1234.5), "-1234.5"},
        {Format("{0}", 1e20), "1E+20"},
        {Format("{0} {1:F1}", -0.f, -0.04), "0 0.0"},
        {Format("{0} {1:F2}", std::numeric_limits<double>::quiet_NaN(), -std::numeric_limits<float>::infinity()),
         "NaN -Infinity"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text.toStdString(), expected);
}

/*
 * Checks which spellings count as a number and that the rest throw or give the fallback.
 */
#include "engine/data/ParseUtility.h"

#include <gtest/gtest.h>

TEST(ParseUtility, ReadsNumbersAsPeopleWriteThem) {
    // Parentheses or a trailing minus negate, and commas are dropped wherever they stand: "1,5" is
    // 15.
    const std::pair<const char*, float> cases[] = {
        {" (1,234.5) ", -1234.5f}, {"1,5", 15}, {"-.5", -0.5f}, {"5-", -5}, {"+2", 2}, {"1.5e3", 1500}};
    for (const auto& [text, number] : cases) EXPECT_EQ(ParseUtility::ParseFloat(text), number) << text;
}

TEST(ParseUtility, RefusesWhatIsNoNumber) {
    for (const char* text : {"", " ", "()", "-", "1.2.3", "--5", "(-", "5 m", "nan", "-inf", "1e99"}) {
        EXPECT_THROW(ParseUtility::ParseFloat(text), std::invalid_argument) << text;
        EXPECT_EQ(ParseUtility::TryParseFloat(text, 7), 7) << text;
    }
}

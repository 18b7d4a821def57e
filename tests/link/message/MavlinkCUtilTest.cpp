/*
 * Checks that a show's first lines become a file header and hex digits become bytes, and that both
 * readers refuse input they can't read in full.
 */
#include "link/message/MavlinkCUtil.h"

#include <gtest/gtest.h>

TEST(MavlinkCUtil, MakesTheFileHeaderOfAShowFromItsFirstLines) {
    // The lines may still end in a carriage return, and a fourth line changes nothing.
    const auto heads = MavlinkCUtil::GenerateHeadInfo({"V1.0.12\r", "1 2 3 4.5\r", "0 0 0 5 5 -5\r", "more"});
    ASSERT_TRUE(heads);
    EXPECT_EQ(heads->file_type, 2);
    EXPECT_EQ(heads->version, (std::array<uint8_t, 3>{1, 0, 12}));
    EXPECT_EQ(heads->info, (std::array{1.f, 2.f, 3.f, 4.5f}));
    EXPECT_EQ(heads->array, (std::array{0.f, 0.f, 0.f, 5.f, 5.f, -5.f}));
}

TEST(MavlinkCUtil, RefusesAShowHeaderThatDoesNotRead) {
    // Each list breaks one rule: 256, for example, doesn't fit a uint8_t part of the version.
    const QStringList headers[] = {
        {"V1.0.12", "1 2 3 4"},
        {"V1.0", "1 2 3 4", "0 0 0 5 5 5"},
        {"V1.0.256", "1 2 3 4", "0 0 0 5 5 5"},
        {"V1.0.12", "1 2 3", "0 0 0 5 5 5"},
        {"V1.0.12", "1 2 3 4", "0 0 0 5 5 five"},
    };
    for (const QStringList& lines : headers)
        EXPECT_FALSE(MavlinkCUtil::GenerateHeadInfo(lines)) << lines.join('|').toStdString();
}

TEST(MavlinkCUtil, ReadsADigest) {
    EXPECT_EQ(MavlinkCUtil::ToMD5Bytes("0aFF"), QByteArray("\x0A\xFF"));
    // U+0660 is a digit to Unicode but not a hex digit.
    for (const char* text : {"0aF", "0aFg", "0a FF", "0aF\u0660"}) EXPECT_FALSE(MavlinkCUtil::ToMD5Bytes(text));
}

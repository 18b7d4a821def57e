/*
 * Checks, by tables of cases, when a version on offer counts as needed for the application, the
 * firmware and a station. Each row is asked twice: the last argument is false for ordinary users
 * and true for developers. In these rows ordinary users are only led to a higher version,
 * developers to any readable version that differs, and an equal one is needed by nobody.
 */
#include "cloud/offers/UpgradeRules.h"

#include <gtest/gtest.h>

TEST(UpgradeRules, ComparesVersionsOfTheApplicationPartByPart) {
    struct Case {
        const char* own;
        const char* offered;
        bool isNeeded;
        bool isNeededByDevelopers;
    };
    // Parts are compared as numbers: 10 is above 9, though "1.2.10" sorts before "1.2.9" as text.
    // Spaces do not count, a missing part equals 0, and an empty offer is none, even for
    // developers.
    for (const auto& [own, offered, isNeeded, isNeededByDevelopers] : {Case{"1.2.9", "1.2.10", true, true},
                                                                       {"1.2.10", "1.2.9", false, true},
                                                                       {"1.2.9", "1. 2.9 ", false, false},
                                                                       {"1.2", "1.2.0", false, false},
                                                                       {"1.2", "", false, false}}) {
        EXPECT_EQ(UpgradeRules::NeedsSoftware(own, offered, false), isNeeded) << own << ", " << offered;
        EXPECT_EQ(UpgradeRules::NeedsSoftware(own, offered, true), isNeededByDevelopers) << own << ", " << offered;
    }
}

TEST(UpgradeRules, ComparesVersionsOfFirmwareAsTexts) {
    struct Case {
        quint16 system, firmware;
        const char* offered;
        bool isNeeded;
        bool isNeededByDevelopers;
    };
    // The last row tells texts from numbers: 15 and 71 joined without padding give 1571, which is
    // less than 15071150 as a number but comes after it as text, because 7 follows 0 in the third
    // place.
    for (const auto& [system, firmware, offered, isNeeded, isNeededByDevelopers] :
         {Case{1507, 1150, "1/5/0/7/1/1/5/0", false, false},
          {1507, 1149, "1.5.0.7.1.1.5.0", true, true},
          {1507, 1151, "1.5.0.7.1.1.5.0", false, true},
          {15, 71, "1.5.0.7.1.1.5.0", false, true}}) {
        const QString own = UpgradeRules::CompactVersion(system, firmware);
        const QString newest = UpgradeRules::CompactVersion(offered);
        EXPECT_EQ(UpgradeRules::NeedsFirmware(own, newest, false), isNeeded) << offered;
        EXPECT_EQ(UpgradeRules::NeedsFirmware(own, newest, true), isNeededByDevelopers) << offered;
    }
}

TEST(UpgradeRules, ShowsVersionsOfFirmwareWithDots) {
    EXPECT_EQ(UpgradeRules::DottedVersion(1507, 1150), "1.5.0.7.1.1.5.0");
    // For display each number is filled up to four digits first: 15 and 71 become 0015 and 0071.
    EXPECT_EQ(UpgradeRules::DottedVersion(15, 71), "0.0.1.5.0.0.7.1");
    EXPECT_EQ(UpgradeRules::DottedVersion("1/5/0/7/1/1/5/0"), "1.5.0.7.1.1.5.0");
    EXPECT_EQ(UpgradeRules::DottedVersion(""), "0.0.0.0.0.0.0.0");
}

TEST(UpgradeRules, FindsTheVersionOfAStationInTheNameOfItsFile) {
    struct Case {
        const char* file;
        bool isNeeded;
        bool isNeededByDevelopers;
    };
    // "02" reads as 2, so the first file wins by its last part, 5 over 4. Names with three or five
    // parts hold no version and are not offered, however high their numbers.
    for (const auto& [file, isNeeded, isNeededByDevelopers] : {Case{"QZ_UWB_V1.02.3.5.bin", true, true},
                                                               {"QZ_UWB_V1.2.3.4.bin", false, false},
                                                               {"QZ_UWB_V1.2.3.3.bin", false, true},
                                                               {"QZ_UWB_V9.9.9.bin", false, false},
                                                               {"QZ_UWB_V9.9.9.9.9.bin", false, false},
                                                               {"", false, false}}) {
        EXPECT_EQ(UpgradeRules::NeedsStationFirmware("1.2.3.4", file, false), isNeeded) << file;
        EXPECT_EQ(UpgradeRules::NeedsStationFirmware("1.2.3.4", file, true), isNeededByDevelopers) << file;
    }
}

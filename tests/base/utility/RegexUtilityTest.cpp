#include "base/utility/RegexUtility.h"

#include <gtest/gtest.h>

using namespace RegexUtility;

TEST(RegexUtility, TellsValidTexts) {
    struct Case {
        bool (*valid)(const QString&);
        const char* text;
        bool expected;
    };
    for (const Case& c : std::initializer_list<Case>{{ValidPhoneNumber, "13812345678", true},
                                                     {ValidPhoneNumber, "12812345678", false},
                                                     {ValidPhoneNumber, "+1234567890123", true},
                                                     {ValidPhoneNumber, "0912345678", true},
                                                     {ValidPhoneNumber, "13812345678\n", false},
                                                     {ValidEmail, "ann.lee+class@school.edu", true},
                                                     {ValidEmail, "ann@school", false},
                                                     {ValidIdentityCardNumber, "12345678901234567X", true},
                                                     {ValidIdentityCardNumber, "ab123456789012345", false},
                                                     {ValidIPAddress, "192.168.1.255", true},
                                                     {ValidIPAddress, "192.168.1.256", false},
                                                     {ValidWiFiName, "Class-3.b", true},
                                                     {ValidWiFiName, "Class 3", false},
                                                     {ValidDanceStepFile, "dancestep12.dac", true},
                                                     {ValidDanceStepFile, "dancestep.dac", false},
                                                     {ValidDanceStepFile, "Dancestep1.dac", false},
                                                     {ValidDanceStepFile, "dancestep1.dac.zip", false}}) {
        EXPECT_EQ(c.valid(c.text), c.expected) << c.text;
    }
}

TEST(RegexUtility, TakesNumbersOutOfTexts) {
    EXPECT_EQ(GetUintValue("dancestep12.dac"), 12);
    EXPECT_EQ(GetUintValue("99999999999"), NoUintValue);
    EXPECT_EQ(GetUintValue(""), NoUintValue);
    EXPECT_EQ(GetIntValue("no digits"), -1);
    EXPECT_EQ(GetMultiIntValue("V1.2.10 99999999999"), (std::vector{1, 2, 10, -1}));
}

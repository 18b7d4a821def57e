#include "base/utility/DateTimeUtility.h"

#include <gtest/gtest.h>

TEST(DateTimeUtility, UsesTheOffsetOfTheMomentItself) {
    qputenv("TZ", "Europe/Berlin");
    tzset();
    const QDateTime summer(QDate(2026, 7, 1), QTime(12, 0));
    EXPECT_EQ(DateTimeUtility::GetDateTime(DateTimeUtility::GetMillisecond(summer)).time(), QTime(12, 0));
    EXPECT_EQ(DateTimeUtility::FormatDateTime(1782900000000), "2026/07/01 12:00:00");
    qunsetenv("TZ");
    tzset();
}

TEST(DateTimeUtility, ReadsTheDateOfAWebAnswer) {
    const QDateTime time = DateTimeUtility::GetDateTime("Tue, 05 Mar 2024 14:07:09 GMT");
    EXPECT_EQ(time, QDateTime(QDate(2024, 3, 5), QTime(14, 7, 9), Qt::UTC));
    const QDateTime now = QDateTime::currentDateTime();
    EXPECT_GE(DateTimeUtility::GetDateTime("Tue, 05 Mar 2024 14:07:09 CET"), now);
}

TEST(DateTimeUtility, WritesDurations) {
    EXPECT_EQ(DateTimeUtility::GetDuration(3'723'004, false), "01:02:03:004");
    EXPECT_EQ(DateTimeUtility::GetDuration(3'723'004, true), "02:03:004");
}

#include "cloud/data/SettingExtension.h"

#include <gtest/gtest.h>
#include <QTemporaryDir>

// 42 stands for the default.
TEST(SettingExtension, NumbersThatDoNotFitReadAsTheDefault) {
    const QTemporaryDir folder;
    Settings setting(folder.filePath("settings.json"));
    EXPECT_EQ(SettingExtension::Get<quint8>(setting, "missing"), 0);
    const auto read = [&]<class Number>(const QString& text, Number) {
        setting.SetString("number", text);
        return SettingExtension::Get<Number>(setting, "number", 42);
    };
    EXPECT_EQ(read("255", quint8()), 255);
    EXPECT_EQ(read("300", quint8()), 42);
    EXPECT_EQ(read("-128", qint8()), -128);
    EXPECT_EQ(read("-129", qint8()), 42);
    EXPECT_EQ(read("-1", quint32()), 42u);
    EXPECT_EQ(read("-1", quint64()), 42u);
    EXPECT_EQ(read("18446744073709551615", quint64()), 18446744073709551615u);
    EXPECT_EQ(read("18446744073709551615", qint64()), 42);
    EXPECT_EQ(read(" +7 ", qint16()), 7);
    for (const char* text : {"", "seven", "7.5", "0x7"}) EXPECT_EQ(read(text, qint16()), 42) << text;

    SettingExtension::Set<qint16>(setting, "number", -5);
    EXPECT_EQ(SettingExtension::Get<qint16>(setting, "number"), -5);
    EXPECT_EQ(SettingExtension::Get<quint16>(setting, "number", 42), 42);
}

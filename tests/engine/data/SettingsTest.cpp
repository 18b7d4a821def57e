/*
 * Checks settings that are kept in a JSON file and written as soon as a value changes. Most tests
 * look at the file or read it through a second Settings on the same path, so they see what was
 * really stored and not what the first object remembers. The faults tried are a broken file, a
 * path that cannot exist and a full disk.
 */
#include "engine/data/Settings.h"

#include "engine/data/Log.h"
#include "Files.h"
#include "FullDisk.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <thread>

class SettingsTest : public testing::Test {
protected:
    QTemporaryDir folder;
    QString path = folder.filePath("user/settings.json");
};

TEST_F(SettingsTest, AreThereAfterARestart) {
    {
        Settings settings(path);
        settings.SetBool("Setting.MusicMuted", true);
        // Zero is stored on purpose: read with 5 as fallback, it shows that a stored 0 is not
        // taken for a missing value.
        settings.SetInt("Level", 0);
        settings.SetFloat("Setting.MusicVolume", 0.3f);
        settings.SetString("UserId", QString::fromUtf8("Zoë \"7\""));
        settings.SetInt("Old", 1);
        settings.RemoveSetting("Old");
    }
    const Settings settings(path);
    EXPECT_TRUE(settings.GetBool("Setting.MusicMuted"));
    EXPECT_EQ(settings.GetInt("Level", 5), 0);
    EXPECT_EQ(settings.GetFloat("Setting.MusicVolume"), 0.3f);
    EXPECT_EQ(settings.GetString("UserId"), QString::fromUtf8("Zoë \"7\""));
    EXPECT_FALSE(settings.HasSetting("Old"));
    EXPECT_EQ(settings.GetInt("Old", 5), 5);
}

TEST_F(SettingsTest, AreReadByTheirOwnerAlone) {
    WriteFile(path, "{}");
    const auto others = QFile::ReadGroup | QFile::ReadOther | QFile::WriteGroup | QFile::WriteOther;
    // The file starts out open to others, so loading alone must already narrow its permissions.
    QFile::setPermissions(path, QFile::ReadOwner | QFile::WriteOwner | others);
    Settings settings(path);
    EXPECT_FALSE(QFile::permissions(path) & others);
    settings.SetString("LoginSessid", "secret");
    EXPECT_FALSE(QFile::permissions(path) & others);
}

TEST_F(SettingsTest, AreWrittenOnlyWhenTheyChange) {
    Settings settings(path);
    settings.SetInt("Level", 3);
    // With the file gone, its return shows that a write took place.
    ASSERT_TRUE(QFile::remove(path));
    settings.SetInt("Level", 3);
    settings.RemoveSetting("Unknown");
    EXPECT_FALSE(QFile::exists(path));
    settings.SetInt("Level", 4);
    EXPECT_TRUE(QFile::exists(path));
}

TEST_F(SettingsTest, KeepABrokenFileAside) {
    const LogCapture log;
    for (const QByteArray broken : {"{\"LoginSessid\": \"secret", "[1]"}) {
        WriteFile(path, broken);
        // The first object moves the broken file aside and saves a new one, which the next line
        // reads afresh. The second round must not overwrite the first ".broken".
        Settings(path).SetInt("Level", 1);
        EXPECT_EQ(Settings(path).GetInt("Level"), 1);
    }
    EXPECT_EQ(ReadFile(path + ".broken"), "{\"LoginSessid\": \"secret");
    EXPECT_EQ(ReadFile(path + ".broken2"), "[1]");
    EXPECT_TRUE(log.Contains(LogLevel::Error, path + ".broken2"));
    EXPECT_FALSE(log.Contains(LogLevel::Error, "secret"));
}

TEST_F(SettingsTest, SayWhenTheyCanNotBeSaved) {
    // /dev/null is no folder, so no file can be created below it.
    Settings settings("/dev/null/settings.json");
    const LogCapture log;
    settings.SetInt("Level", 1);
    EXPECT_TRUE(log.Contains(LogLevel::Error, "/dev/null/settings.json"));
    EXPECT_EQ(settings.GetInt("Level"), 1);
}

TEST_F(SettingsTest, SurviveAFullDisk) {
    Settings settings(path);
    settings.SetString("UserId", "7");
    {
        // While the disk is full the new value cannot be written, and the old file has to stay
        // whole: 7, not 8 or nothing.
        const FullDisk full;
        settings.SetString("UserId", "8");
    }
    EXPECT_EQ(Settings(path).GetString("UserId"), "7");
}

TEST_F(SettingsTest, AreUsedFromAnyThread) {
    Settings settings(path);
    {
        // The threads are joined when the vector goes out of scope, before the values are checked.
        std::vector<std::jthread> threads;
        for (int i = 0; i < 4; ++i) {
            threads.emplace_back([&, name = QString::number(i)] {
                // "none" is never set and adds 0; it is there to make reads run beside the writes.
                for (int value = 0; value <= 20; ++value) settings.SetInt(name, value + settings.GetInt("none"));
            });
        }
    }
    for (int i = 0; i < 4; ++i) EXPECT_EQ(Settings(path).GetInt(QString::number(i)), 20);
}

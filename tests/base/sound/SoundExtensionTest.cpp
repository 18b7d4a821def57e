/*
 * Plays sounds by the ids of their rows and checks how mute and volume are kept for a sound group.
 * SoundExtension works on the managers behind GameEntry, so each test first creates a
 * TestApplication, which must live until the end of the test. A row that is missing or a group
 * that doesn't exist leads to a warning and a harmless result, not to an exception.
 */
#include "base/sound/SoundExtension.h"

#include "base/tables/DRSound.h"
#include "base/tables/DRUISound.h"
#include "base/TestApplication.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/sound/SoundManager.h"

TEST(SoundExtension, PlaysEveryRowOfTheTables) {
    const TestApplication application;
    ASSERT_TRUE(SoundExtension::PlaySound(10002));
    EXPECT_TRUE(GameEntry::Sound().IsPlaying("Assets/GameMain/Sounds/Laser.wav"));
    // Going through the rows instead of listing ids covers rows that are added later.
    for (const auto& [id, row] : GameEntry::DataTable().GetDataTable<DRSound>()->Rows()) {
        EXPECT_TRUE(SoundExtension::PlaySound(id)) << id;
    }
    for (const auto& [id, row] : GameEntry::DataTable().GetDataTable<DRUISound>()->Rows()) {
        EXPECT_TRUE(SoundExtension::PlayUISound(id)) << id;
    }
}

TEST(SoundExtension, SaysWhichRowIsMissing) {
    const TestApplication application;
    const LogCapture log;
    // Three different ids, so that each warning below can belong to one call only.
    EXPECT_EQ(SoundExtension::PlayMusic(7), std::nullopt);
    EXPECT_EQ(SoundExtension::PlaySound(8), std::nullopt);
    EXPECT_EQ(SoundExtension::PlayUISound(9), std::nullopt);
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Can not load music '7' from data table."));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Can not load sound '8' from data table."));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Can not load UI sound '9' from data table."));
}

TEST(SoundExtension, RemembersHowLoudTheUserWantsAGroup) {
    const TestApplication application;
    SoundExtension::Mute("Music", true);
    SoundExtension::SetVolume("UISound", 0.25f);
    EXPECT_TRUE(SoundExtension::IsMuted("Music"));
    EXPECT_EQ(SoundExtension::GetVolume("UISound"), 0.25f);

    // A second Settings object reads the file while the application still runs, so the values must
    // have been written at once and not at exit. The keys are made of the name of the group and
    // "Muted" or "Volume".
    const Settings saved(application.folder.filePath("settings.json"));
    EXPECT_TRUE(saved.GetBool("Setting.MusicMuted"));
    EXPECT_EQ(saved.GetFloat("Setting.UISoundVolume"), 0.25f);
}

TEST(SoundExtension, TakesAGroupThatDoesNotExistForMuted) {
    const TestApplication application;
    const LogCapture log;
    EXPECT_TRUE(SoundExtension::IsMuted("Choir"));
    EXPECT_EQ(SoundExtension::GetVolume(""), 0);
    SoundExtension::Mute("Choir", false);
    // Muting an unknown group must not leave a setting behind.
    EXPECT_FALSE(GameEntry::Setting().HasSetting("Setting.ChoirMuted"));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Sound group 'Choir' is invalid."));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Sound group is invalid."));
}

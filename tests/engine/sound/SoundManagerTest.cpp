#include "engine/sound/SoundManager.h"

#include "engine/data/Log.h"
#include "engine/frame/TestFrames.h"

static const QString Laser = "Assets/GameMain/Sounds/Laser.wav";
static const QString Hit = "Assets/GameMain/Sounds/Hit.wav";

class SoundManagerTest : public TestFrames {
protected:
    SoundManagerTest() {
        sound.AddSoundGroup("Music", 1);
        sound.AddSoundGroup("Sound", 2);
    }
    int Play(const QString& asset, const QString& group, const PlaySoundParams& params = {}) {
        return sound.PlaySound(asset, group, params).value_or(0);
    }
    SoundManager sound;
};

TEST_F(SoundManagerTest, FadesFromOneMusicToTheNext) {
    const int first = Play(Laser, "Music", {.loop = true, .fadeInSeconds = 1});
    EXPECT_EQ(sound.Loudness(first), 0);
    Run(1.1);
    EXPECT_EQ(sound.Loudness(first), 1);

    sound.StopSound(first, 1);
    const int second = Play(Hit, "Music", {.loop = true, .fadeInSeconds = 1});
    Run(0.5);
    EXPECT_NEAR(sound.Loudness(first), 0.5, 0.05);
    EXPECT_NEAR(sound.Loudness(second), 0.5, 0.05);
    Run(0.6);
    EXPECT_FALSE(sound.IsPlaying(first));
    EXPECT_EQ(sound.Loudness(second), 1);
}

TEST_F(SoundManagerTest, FadesOutFromWhereverAFadeInHasGot) {
    const int music = Play(Laser, "Music", {.loop = true, .fadeInSeconds = 1});
    Run(0.5);
    sound.StopSound(music, 1);
    Run(0.5);
    EXPECT_NEAR(sound.Loudness(music), 0.25, 0.05);
    sound.StopSound(music);
    EXPECT_FALSE(sound.IsPlaying(music));
    Run(1);
}

TEST_F(SoundManagerTest, GivesEachGroupAVolume) {
    const int music = Play(Laser, "Music", {.loop = true, .volume = 0.5f});
    const int hit = Play(Hit, "Sound");
    sound.SetVolume("Music", 0.5f);
    EXPECT_EQ(sound.Loudness(music), 0.25f);
    sound.SetMuted("Music", true);
    EXPECT_EQ(sound.Loudness(music), 0);
    EXPECT_EQ(sound.Loudness(hit), 1);
    sound.SetMuted("Music", false);
    EXPECT_EQ(sound.Loudness(music), 0.25f);
}

TEST_F(SoundManagerTest, GivesWayToWhatIsAtLeastAsImportantWhenAGroupIsFull) {
    const int first = Play(Laser, "Sound", {.priority = 5});
    const int second = Play(Laser, "Sound", {.priority = 5});
    EXPECT_EQ(sound.PlaySound(Hit, "Sound", {.priority = 4}), std::nullopt);
    EXPECT_TRUE(sound.IsPlaying(first));

    EXPECT_TRUE(Play(Hit, "Sound", {.priority = 5}));
    EXPECT_FALSE(sound.IsPlaying(first));
    EXPECT_TRUE(sound.IsPlaying(second));
    EXPECT_TRUE(sound.IsPlaying(Hit));
}

TEST_F(SoundManagerTest, SaysWhichSoundIsMissing) {
    const LogCapture log;
    EXPECT_EQ(sound.PlaySound("Assets/GameMain/Sounds/Moo.wav", "Sound"), std::nullopt);
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Moo.wav"));
}

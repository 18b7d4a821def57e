#include "Files.h"
#include "piloting/gallery/FilmPlayer.h"
#include "piloting/gallery/TestFilm.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QTemporaryDir>
#include <QTest>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {

class FilmPlayerTest : public testing::Test {
protected:
    // Lets time pass in frames until something is so; the worker gets real time besides.
    bool Until(const std::function<bool()>& isSo, double frame = 1 / 60.0) {
        return WaitFor(isSo, [&] {
            if (const auto image = player->Advance(frame)) brightness = image->pixelColor(160, 90).lightnessF();
        });
    }

    QTemporaryDir folder;
    std::unique_ptr<FilmPlayer> player;
    double brightness = -1;
};

TEST_F(FilmPlayerTest, PlaysToTheEndAndShowsWhereItIsMovedTo) {
    const QString path = folder.filePath("film.mp4");
    WriteTestFilm(path, 4);
    player = std::make_unique<FilmPlayer>(path);
    ASSERT_TRUE(Until([&] { return brightness >= 0; }));
    EXPECT_NEAR(brightness, 0, 0.05);
    EXPECT_NEAR(player->Duration(), 4, 0.05);
    EXPECT_EQ(player->Time(), 0) << "nobody has started it";

    player->SeekTo(3);
    EXPECT_TRUE(Until([&] { return std::abs(brightness - 0.75) < 0.05; })) << brightness;
    EXPECT_EQ(player->Time(), 3);
    player->SeekTo(1);
    EXPECT_TRUE(Until([&] { return std::abs(brightness - 0.25) < 0.05; })) << brightness;

    player->Play();
    EXPECT_TRUE(Until([&] { return player->Time() >= 2; }));
    EXPECT_TRUE(Until([&] { return std::abs(brightness - player->Time() / 4) < 0.05; })) << brightness;
    EXPECT_TRUE(Until([&] { return player->IsAtEnd(); }));
    EXPECT_NEAR(brightness, 1, 0.06);
    player->SeekTo(0);
    EXPECT_FALSE(player->IsAtEnd());
    EXPECT_TRUE(Until([&] { return brightness < 0.1; }));
}

TEST_F(FilmPlayerTest, SaysWhatIsWrongWithAFile) {
    WriteFile(folder.filePath("noise.mp4"), QByteArray(5000, 'x'));
    WriteFile(folder.filePath("list of itself.mp4"),
              "#EXTM3U\n#EXT-X-TARGETDURATION:9999\n#EXTINF:1,\nlist of itself.mp4\n");
    for (const char* broken : {"noise.mp4", "list of itself.mp4", "none.mp4"}) {
        SCOPED_TRACE(broken);
        player = std::make_unique<FilmPlayer>(folder.filePath(broken));
        try {
            Until([] { return false; });
            ADD_FAILURE() << "plays";
        } catch (const FilmError& error) {
            EXPECT_EQ(error.code, FilmError::LoadFailed);
        }
    }
}

// A pipe hangs whoever opens it until somebody writes, as the look-up of a name does in a bad network.
TEST_F(FilmPlayerTest, NobodyWaitsForAServerThatHangs) {
    const QByteArray pipe = folder.filePath("pipe").toUtf8();
    ASSERT_EQ(mkfifo(pipe, 0600), 0);
    FilmPlayer::Owner film(new FilmPlayer(pipe));
    film.reset();
    int writer = -1;
    EXPECT_TRUE(WaitFor([&] { return (writer = open(pipe, O_WRONLY | O_NONBLOCK)) >= 0; }));
    close(writer);
}

}  // namespace

/*
 * Checks the shows of the simulated peers, from their files to their flight. One test packs each
 * show, unpacks it and loads it with the application's own reader; another samples the flight
 * directly through At, without files. The rest look at the preview and at whether packing twice
 * gives the same bytes.
 */
#include "peers/SimulatedShow.h"

#include "base/files/FileUtility.h"
#include "cloud/data/DanceFolderReader.h"
#include "Files.h"
#include "peers/SimulatedShowFiles.h"

#include <gtest/gtest.h>
#include <QBuffer>
#include <QImageReader>
#include <QTemporaryDir>

// The peers write shows with code of their own: the application has to read them.
TEST(SimulatedShow, IsReadByTheApplication) {
    for (const SimulatedShow& show : SimulatedShow::All()) {
        const QTemporaryDir folder;
        const QString zip = folder.filePath("show.zip"), unpacked = folder.filePath("show");
        WriteFile(zip, SimulatedShowFiles::Archive(show));
        // result() waits until unpacking is done; the reader needs the complete folder.
        ASSERT_TRUE(FileUtility::DecompressedAsync(zip, unpacked).result()) << show.file;

        const auto dance = DanceFolderReader::LoadDanceStepFile(unpacked, StoreMode::Universal, {});
        ASSERT_TRUE(dance) << show.file;
        const auto places = show.Places();
        ASSERT_EQ(dance->DroneCount(), places.size()) << show.file;
        EXPECT_EQ(dance->FrameCount(), show.seconds * 30) << show.file;
        for (int drone = 0; drone < dance->DroneCount(); ++drone) {
            const int last = dance->FrameCount() - 1;
            const double fromStation = show.UsesStations() ? 1.2 : 0;
            // The tolerance is just over half a centimetre, enough for places rounded to whole
            // centimetres.
            EXPECT_NEAR(dance->x[drone][0], fromStation + places[drone].x, 0.006) << show.file;
            EXPECT_NEAR(dance->y[drone][last], fromStation + places[drone].y, 0.02) << show.file;
            EXPECT_NEAR(dance->z[drone][last], 0, 0.02) << show.file;
            EXPECT_GT(dance->z[drone][last / 2], 0.8) << show.file;
        }
    }
}

TEST(SimulatedShow, IsSafeToFly) {
    for (const SimulatedShow& show : SimulatedShow::All()) {
        const auto places = show.Places();
        std::vector<SimulatedShow::Pose> before;
        // Samples ten times a second; what happens between two samples isn't seen.
        for (double second = 0; second <= show.seconds; second += 0.1) {
            std::vector<SimulatedShow::Pose> now;
            for (const auto& place : places) now.push_back(show.At(place, second));
            for (size_t i = 0; i < now.size(); ++i) {
                // Each pair is compared once, and by its distance on the ground alone: one drone
                // above another counts as too near.
                for (size_t j = 0; j < i; ++j)
                    ASSERT_GT(std::hypot(now[i].x - now[j].x, now[i].y - now[j].y), 0.89) << show.file << second;
                // The first sample has no former pose, so speed and place are checked from the
                // second on.
                if (before.empty()) continue;
                const double way = std::hypot(now[i].x - before[i].x, now[i].y - before[i].y, now[i].z - before[i].z);
                // The limit of 1.5 m/s allows less than 0.15 m between two samples.
                ASSERT_LT(way / 0.1, 1.5) << show.file << second;
                // Above the mat, or between the stations, which tell the drones where they are.
                ASSERT_GT(std::min(now[i].x + show.firstX, now[i].y + show.firstY), 0) << show.file << second;
            }
            before = now;
        }
    }
}

TEST(SimulatedShow, HasAMovingPreview) {
    const QByteArray gif = SimulatedShowFiles::Preview(SimulatedShow::All()[2]);
    QBuffer buffer;
    buffer.setData(gif);
    QImageReader reader(&buffer, "gif");
    const QImage first = reader.read();
    ASSERT_FALSE(first.isNull());
    EXPECT_EQ(reader.imageCount(), 72);
    // Goes about half way through the 72 images, where a preview that stands still would repeat
    // the first one.
    for (int i = 0; i < 36; ++i) reader.jumpToNextImage();
    EXPECT_NE(reader.read(), first);
    EXPECT_LT(gif.size(), 1'500'000);
}

TEST(SimulatedShow, IsAlwaysTheSameArchive) {
    const SimulatedShow& show = SimulatedShow::All()[0];
    // Anything that changes from call to call, such as a time of packing, would break this.
    EXPECT_EQ(SimulatedShowFiles::Archive(show), SimulatedShowFiles::Archive(show)) << "its MD5 stands in catalogues";
}

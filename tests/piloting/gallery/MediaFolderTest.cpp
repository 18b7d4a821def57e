#include "piloting/gallery/MediaFolder.h"

#include <gmock/gmock.h>
#include <QDir>
#include <QFile>
#include <QTemporaryDir>

namespace {

TEST(MediaFolder, KeepsWhatADroneSendsInside) {
    const MediaFolder folder("/data/ada");
    const auto place = [&](const QString& path) {
        return folder.FilePath(SnapInfo{.path = path}.ConvertSnapInfo({})).toStdString();
    };
    EXPECT_EQ(place("/sdcard/video/a.mp4"), "/data/ada/video/a.mp4");
    EXPECT_EQ(place("/DCIM/100/a b.JPG"), "/data/ada/DCIM/100/a b.JPG");
    for (const char* path : {"/sdcard/../../b/video/a.mp4", "/video/..", "/video/../../a.mp4", "..\\..\\a.mp4",
                             "/video/..\\..\\a.mp4", "/video/C:a.mp4", "/video/.a.mp4", "/video/a\n.mp4", "", "/",
                             "/a.mp4", "/projects/Race.xml", "/.sdcard/sdcard/a.mp4", "/video/sdcard/.././a.mp4"}) {
        EXPECT_EQ(place(path), "") << path;
    }
    const SnapInfo film{.thumb_path = "/sdcard/.thumb/video/a.jpg"};
    EXPECT_EQ(folder.ThumbnailPath(film.ConvertSnapInfo({})), "/data/ada/thumb/video/a.jpg");
}

TEST(MediaFolder, ListsItsFilesLatestFirst) {
    const QTemporaryDir root;
    const auto write = [&](const QString& name, qint64 size) {
        QDir(root.path()).mkpath("video");
        QFile file(root.filePath("video/" + name));
        EXPECT_TRUE(file.open(QFile::WriteOnly) && file.resize(size));
    };
    write("20230105_093015_2.mp4", 1572864);
    write("20240105_093015_2.mp4", 0);
    write("clip.mp4", 0);  // made just now
    write("20250105_093015_2.mp4.part", 0);

    const MediaFolder folder(root.path());
    const std::vector<SnapInfo> films = folder.RecordsOf(PhotoMode::Aerial);
    ASSERT_EQ(films.size(), 3u);
    EXPECT_EQ(films[0].name, "clip.mp4");
    EXPECT_EQ(films[0].date.left(10), QDate::currentDate().toString(Qt::ISODate));
    EXPECT_EQ(films[1].date, "2024-01-05 09:30:15");
    EXPECT_EQ(films[2].size, "1.50MB");
    EXPECT_EQ(folder.FilePath(films[2]), root.filePath("video/20230105_093015_2.mp4"));
    EXPECT_EQ(folder.ThumbnailPath(films[2]), root.filePath("thumb/video/20230105_093015_2.jpg"));
    EXPECT_TRUE(folder.RecordsOf(PhotoMode::Battle).empty());
}

}  // namespace

#include "base/utility/FolderUtility.h"

#include "engine/device/RecordingDevice.h"

#include <gtest/gtest.h>
#include <QDir>
#include <QFile>
#include <QTemporaryDir>

static void Write(const QString& path, const QByteArray& text) {
    QFile file(path);
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write(text);
}

static QByteArray Read(const QString& path) {
    QFile file(path);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
}

class FolderUtilityTest : public testing::Test {
protected:
    FolderUtilityTest() {
        QDir(folder.path()).mkpath("data/mia/picture");
        Write(photo, "new");
        device.dataFolder = folder.filePath("data");
    }
    ~FolderUtilityTest() override { Device::SetCurrent({}); }

    RecordingDevice& device = RecordingDevice::Install();
    QTemporaryDir folder;
    const QString photo = folder.filePath("data/mia/picture/1.jpg");
};

TEST_F(FolderUtilityTest, CopiesMediaToWhereTheGalleryLooks) {
    device.sharedMediaFolder = folder.filePath("shared");
    const QString copy = folder.filePath("shared/mia/picture/1.jpg");
    FolderUtility::RefreshMedia(photo);
    EXPECT_EQ(Read(copy), "new");

    Write(copy, "edited in the gallery");
    FolderUtility::RefreshMedia(photo);
    EXPECT_EQ(Read(copy), "edited in the gallery");
    EXPECT_EQ(device.calls, QStringList({"AnnounceMedia " + copy, "AnnounceMedia " + copy}));
}

TEST_F(FolderUtilityTest, LeavesMediaWhereTheGallerySeesThemAnyway) {
    FolderUtility::RefreshMedia(photo);
    FolderUtility::RefreshMedia(folder.filePath("data/missing.jpg"));
    EXPECT_EQ(device.calls, QStringList("AnnounceMedia " + photo));
}

#include "base/utility/FolderUtility.h"

#include "engine/device/RecordingDevice.h"
#include "Files.h"

#include <gtest/gtest.h>
#include <QDir>
#include <QTemporaryDir>

class FolderUtilityTest : public testing::Test {
protected:
    FolderUtilityTest() {
        QDir(folder.path()).mkpath("data/mia/picture");
        WriteFile(photo, "new");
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
    EXPECT_EQ(ReadFile(copy), "new");

    WriteFile(copy, "edited in the gallery");
    FolderUtility::RefreshMedia(photo);
    EXPECT_EQ(ReadFile(copy), "edited in the gallery");
    EXPECT_EQ(device.calls, QStringList({"AnnounceMedia " + copy, "AnnounceMedia " + copy}));
}

TEST_F(FolderUtilityTest, LeavesMediaWhereTheGallerySeesThemAnyway) {
    FolderUtility::RefreshMedia(photo);
    FolderUtility::RefreshMedia(folder.filePath("data/missing.jpg"));
    EXPECT_EQ(device.calls, QStringList("AnnounceMedia " + photo));
}

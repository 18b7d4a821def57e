/*
 * Checks that names starting with "Assets/" lead to files in the folder that was set and that no
 * name leads out of it. That folder is shared by the whole process, so the fixture puts the former
 * one back.
 */
#include "engine/data/AssetFiles.h"

#include "Files.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

class AssetFilesTest : public testing::Test {
protected:
    AssetFilesTest() {
        // Each file holds its own name, so the text read tells which file it was.
        for (const char* name : {"assets/GameMain/Sounds/Hit.wav", "secret"}) WriteFile(folder.filePath(name), name);
        AssetFiles::SetFolder(folder.filePath("assets"));
    }
    ~AssetFilesTest() override { AssetFiles::SetFolder(before); }

    // Initialized before the constructor's body runs, hence still the former folder.
    QString before = AssetFiles::Folder();
    QTemporaryDir folder;
};

TEST_F(AssetFilesTest, FindsAssetsByTheirName) {
    EXPECT_EQ(AssetFiles::FilePath("Assets/GameMain/Sounds/Hit.wav"),
              folder.filePath("assets/GameMain/Sounds/Hit.wav"));
    EXPECT_EQ(AssetFiles::Read("Assets/GameMain/Sounds/Hit.wav"), "assets/GameMain/Sounds/Hit.wav");
    EXPECT_EQ(AssetFiles::Read("Assets/GameMain/Sounds/Miss.wav"), std::nullopt);
    EXPECT_EQ(AssetFiles::FilePath("Assets/GameMain/Sounds"), QString());
}

TEST_F(AssetFilesTest, StaysInsideItsFolder) {
    // The secret file exists at these places, so only its lying outside can explain the empty
    // path.
    for (const QString& name :
         {QString("Assets/../secret"), QString("Assets/GameMain/../../secret"), QString("../secret"),
          folder.filePath("secret"), "Assets/" + folder.filePath("secret")}) {
        EXPECT_EQ(AssetFiles::FilePath(name), QString()) << name.toStdString();
    }
}

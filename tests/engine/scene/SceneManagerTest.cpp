#include "engine/scene/SceneManager.h"

#include "engine/scene/Look.h"
#include "Files.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>

TEST(SceneManagerTest, AddsScenesUntilAllAreUnloaded) {
    const QTemporaryDir folder;
    const QString shipped = AssetFiles::Folder();
    AssetFiles::SetFolder(folder.path());
    WriteFile(folder.filePath("Garden.json"), R"({"children": [{"Look": "Tree"}]})");

    SceneManager scenes;
    QStringList answers;
    const auto load = [&](const QString& name) {
        scenes.LoadScene(name, [&answers](const QString& error) { answers += error; });
    };
    load("Garden.json");
    load("Moon.json");
    EXPECT_FALSE(scenes.FindInScenes<Look>());
    scenes.Update();
    EXPECT_EQ(answers, (QStringList{"", "The scene 'Moon.json' can't be loaded."}));
    const Ref<Look> tree = scenes.FindInScenes<Look>();
    ASSERT_TRUE(tree);

    load("Garden.json");
    const Ref<Node> visitor = scenes.AddNode("Visitor");
    scenes.UnloadAllScenes();
    scenes.Update();
    EXPECT_FALSE(tree);
    EXPECT_FALSE(visitor);
    EXPECT_FALSE(scenes.FindInScenes<Look>());
    EXPECT_EQ(answers.size(), 2);
    AssetFiles::SetFolder(shipped);
}

TEST(SceneManagerTest, LetsGoOfNodesThatEndBefore) {
    SceneManager scenes;
    scenes.AddNode("Guest").Destroy();
    scenes.GetWorld().Update(0.01f);
    EXPECT_FALSE(scenes.FindInScenes<Look>());
    scenes.UnloadAllScenes();
}

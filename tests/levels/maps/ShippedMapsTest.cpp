#include "base/localization/Dictionary.h"
#include "base/TestDrone.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/scene/SceneManager.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/farm/FruitTreeBlock.h"
#include "levels/fortress/LandShatteredBlock.h"
#include "levels/fortress/TweakCubeBlock.h"
#include "levels/tiles/ApronBlock.h"
#include "levels/tips/TipsInfo.h"
#include "levels/world/BlockManager.h"
#include "levels/world/MarkerBlocks.h"

#include <gmock/gmock.h>

// The maps as they are shipped, without a player.
class ShippedMapsTest : public testing::Test {
protected:
    ShippedMapsTest() { GameEntry::ChapterInfo().InitChapterInfo(); }
    ~ShippedMapsTest() override { Device::SetCurrent(nullptr); }

    static std::vector<LevelInfo> Levels() {
        std::vector<LevelInfo> levels;
        for (const ChapterInfo& chapter : GameEntry::ChapterInfo().GetChapterStarList()) {
            const auto& ofChapter = GameEntry::ChapterInfo().GetLevelStarList(chapter.ChapterID);
            levels.insert(levels.end(), ofChapter.begin(), ofChapter.end());
        }
        return levels;
    }
    static Node* Load(const LevelInfo& level) {
        return GameEntry::Scene().GetTemplates().Instantiate(
            AssetUtility::GetLevelMapTemplateAsset(level.LevelAssetName), GameEntry::Scene().GetWorld().Root());
    }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
};

TEST_F(ShippedMapsTest, HaveOneStartOneCentreAndOneApron) {
    ASSERT_GE(Levels().size(), 10u);
    for (const LevelInfo& level : Levels()) {
        SCOPED_TRACE(level.LevelID);
        Node* map = Load(level);
        ASSERT_TRUE(map);
        EXPECT_EQ(map->GetAllInChildren<BornBlock>().size(), 1u);
        EXPECT_EQ(map->GetAllInChildren<CenterBlock>().size(), 1u);
        EXPECT_EQ(map->GetAllInChildren<ApronBlock>().size(), 1u);
        map->Destroy();
    }
}

TEST_F(ShippedMapsTest, HaveNoTrapsAtTheStart) {
    for (const LevelInfo& level : Levels()) {
        SCOPED_TRACE(level.LevelID);
        Node* map = Load(level);
        const QVector3D start = map->GetInChildren<BornBlock>()->Position();
        const auto distance = [&](const Block* tile) {
            const QVector3D way = tile->Position() - start;
            return std::max(std::abs(way.x()), std::abs(way.z()));
        };
        for (const auto* cube : map->GetAllInChildren<TweakCubeBlock>()) EXPECT_GT(distance(cube), 0.8f);
        for (const auto* ground : map->GetAllInChildren<LandShatteredBlock>()) EXPECT_GT(distance(ground), 0.3f);
        map->Destroy();
    }
}

TEST_F(ShippedMapsTest, HaveTreesThatStandAloneOrInOrchards) {
    for (const LevelInfo& level : Levels()) {
        Node* map = Load(level);
        map->Get<BlockManager>()->OnEditorUpdateBlockManager();
        for (const FruitTreeBlock* tree : map->GetAllInChildren<FruitTreeBlock>()) {
            EXPECT_TRUE(tree->CenterBlock())
                << level.LevelID << ": nobody can tend " << tree->GetNode().Name().toStdString();
        }
        map->Destroy();
    }
}

TEST_F(ShippedMapsTest, HaveHelpInEveryLanguage) {
    for (const Language language : {Language::English, Language::ChineseSimplified, Language::ChineseTraditional,
                                    Language::Russian, Language::Japanese, Language::Korean}) {
        Dictionary::SwitchTo(language);
        for (const LevelInfo& level : Levels()) {
            SCOPED_TRACE(level.LevelID);
            const TipsInfo help = TipsInfo::GetTipsInfoByLevelId(level.LevelID);
            EXPECT_FALSE(help.PictureNames.isEmpty());
            EXPECT_EQ(help.Prompts.size(), help.PictureNames.size());
            for (const QString& picture : help.PictureNames) {
                EXPECT_TRUE(AssetFiles::Read(AssetUtility::GetLevelSpritesAsset(picture))) << picture.toStdString();
            }
            for (const QString& prompt : help.Prompts) {
                EXPECT_FALSE(prompt.contains("LevelHelp.")) << "no text: " << prompt.toStdString();
            }
        }
    }
}

TEST_F(ShippedMapsTest, StayAsTheyAreWhileNobodyFlies) {
    Node& drone = *GameEntry::Scene().GetTemplates().Instantiate(AssetUtility::GetEntityAsset("Drone", "LevelDrone"),
                                                                 GameEntry::Scene().GetWorld().Root());
    drone.SetLocalScale({1.8f, 1.8f, 1.8f});
    for (const LevelInfo& level : Levels()) {
        SCOPED_TRACE(level.LevelID);
        auto& map = *Load(level)->Get<BlockManager>();
        map.OnEditorUpdateBlockManager();
        map.Initialize(drone);
        const auto state = [&] {
            std::vector<std::pair<bool, QVector3D>> tiles{{true, drone.Position()}};
            for (const Block* tile : map.Blocks()) tiles.emplace_back(tile->GetNode().Active(), tile->Position());
            return tiles;
        };
        const auto before = state();
        for (int frame = 0; frame < 10 * 60; ++frame) {
            map.OnUpdate(1 / 60.f, 1 / 60.f);
            m_Application.Frame();
        }
        EXPECT_EQ(state(), before);
        map.Shutdown();
        map.GetNode().Destroy();
    }
}

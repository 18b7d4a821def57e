#include "base/entity/Layers.h"
#include "base/TestDrone.h"
#include "engine/scene/Collider.h"
#include "engine/scene/SceneManager.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/commands/LevelGameProgrammingAdapter.h"
#include "levels/fortress/ElectromagneticGunBlock.h"
#include "levels/TileEvents.h"
#include "levels/tiles/ApronBlock.h"
#include "levels/tiles/CountedBlocks.h"
#include "levels/world/BlockManager.h"
#include "levels/world/LevelGameUtility.h"
#include "levels/world/MarkerBlocks.h"

#include <QProcess>

namespace {

// Plays the solutions of the shipped maps without the page. A right program must win, however fast the level and this
// computer are.
class SolutionsTest : public testing::Test {
protected:
    SolutionsTest() {
        GameEntry::ChapterInfo().InitChapterInfo();
        m_Drone.SetLayerOfTree(Layers::TargetableObject());
        m_Drone.SetLocalScale(LevelGameProgrammingAdapter::DroneScale);
    }
    ~SolutionsTest() override {
        LeaveMap();
        LevelGameUtility::LevelGameSpeed = 1;
        Device::SetCurrent(nullptr);
    }

    static std::vector<LevelInfo> Levels() {
        std::vector<LevelInfo> levels;
        for (const ChapterInfo& chapter : GameEntry::ChapterInfo().GetChapterStarList()) {
            const auto& ofChapter = GameEntry::ChapterInfo().GetLevelStarList(chapter.ChapterID);
            levels.insert(levels.end(), ofChapter.begin(), ofChapter.end());
        }
        return levels;
    }
    static QString Solution(const LevelInfo& level) {
        return Format(SOURCE_DIR "/assets/GameMain/Level/LevelMaps/{0}.solution.json", level.LevelAssetName);
    }
    void Enter(const LevelInfo& level) {
        LeaveMap();
        Node* map = GameEntry::Scene().GetTemplates().Instantiate(
            AssetUtility::GetLevelMapTemplateAsset(level.LevelAssetName), GameEntry::Scene().GetWorld().Root());
        ASSERT_NE(map, nullptr);
        m_Map = map->Get<BlockManager>();
        m_Map->OnEditorUpdateBlockManager();
        m_Map->Initialize(m_Drone);
        m_Adapter.emplace(
            EditorChannel{.setMessageCallback = [this](auto callback) { m_ToApplication = std::move(callback); },
                          .webViewPostMessage = [this](const QString& json) { Hear(json); }},
            [this] { return m_Map->BornBlock()->GetNode().WorldPose(); });
        m_Adapter->Initialize();
        m_Adapter->InitProgrammingAdapter(m_Drone);
    }
    void Hear(const QString& json) {
        const auto message = FromJson<LevelHtmlInfos>(*ParseJson(json.toUtf8()));
        if (message.ClassType == 501) m_Answer = message.FuncReturnValue;
    }
    void LeaveMap() {
        if (!m_Map) return;
        m_Adapter->Shutdown();
        m_Map->Shutdown();
        m_Map->GetNode().Destroy();
        m_Map = nullptr;
    }

    // Runs a program to its end, or to the landing. Frames take as long as `frame` says.
    void Play(const QString& program, const std::function<double()>& frame) {
        m_Events.Forget();
        GameEntry::Event().FireNow(this, RunningLevelButtonClickEventArgs(true, false));
        m_Answer.reset();
        QProcess page;
        page.start("node", {SOURCE_DIR "/tests/levels/maps/play.mjs", program});
        while (!m_Events.landed) {
            while (!page.canReadLine()) {
                ASSERT_TRUE(page.waitForReadyRead(-1)) << page.readAllStandardError().toStdString();
            }
            const QString command = page.readLine();
            if (command.contains("5011002")) break;
            m_ToApplication(command);
            const double start = m_Application.clock.Seconds();
            while (!m_Answer && !m_Events.landed) {
                m_Application.Frame(frame());
                ASSERT_LT(m_Application.clock.Seconds(), start + 60) << command.toStdString();
            }
            page.write(m_Answer.value_or("").toUtf8() + "\n");
            m_Answer.reset();
        }
        page.kill();
        page.waitForFinished();
    }
    void Replay() {
        GameEntry::Event().FireNow(this, RunningLevelButtonClickEventArgs(false, false));
        m_Map->ResetBlocksProperties();
        m_Application.Frame();
    }
    void SetGameSpeed(float speed) {
        LevelGameUtility::LevelGameSpeed = speed;
        GameEntry::Event().FireNow(this, UpdateLevelGameSpeedEventArgs(speed));
    }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    Node& m_Drone = *GameEntry::Scene().GetTemplates().Instantiate(AssetUtility::GetEntityAsset("Drone", "LevelDrone"),
                                                                   GameEntry::Scene().GetWorld().Root());
    BlockManager* m_Map = nullptr;
    std::optional<QString> m_Answer;
    EditorChannel::MessageCallback m_ToApplication;
    std::optional<LevelGameProgrammingAdapter> m_Adapter;  // every visit has its own
    FrameLoop::Connection m_Work = GameEntry::Base().Add(FrameStage::ApplicationState, [this](const FrameTime& time) {
        if (!m_Map) return;
        m_Adapter->OnUpdate();
        if (!m_Events.landed) m_Map->OnUpdate(time.deltaTime, time.realDeltaTime);
    });
    TileEvents m_Events;
};

TEST_F(SolutionsTest, AllThatALevelAsksForCanBeCollectedBeforeTheLanding) {
    for (const LevelInfo& level : Levels()) {
        SCOPED_TRACE(level.LevelID);
        Enter(level);
        const Node& map = m_Map->GetNode();
        EXPECT_EQ(int(map.GetAllInChildren<DiamondBlock>().size()), level.DiamondNumber);
        EXPECT_EQ(int(map.GetAllInChildren<BackpackBlock>().size()), level.BackpackNumber);
        EXPECT_EQ(int(map.GetAllInChildren<ElectromagneticGunBlock>().size()), level.ElectroGunNumber);
        for (const CountedBlock* thing : map.GetAllInChildren<CountedBlock>()) {
            const QVector3D way = thing->Position() - map.GetInChildren<ApronBlock>()->Position();
            EXPECT_GT(std::abs(way.x()) + std::abs(way.z()), 0.4f) << "above the apron it counts too late";
        }
    }
}

TEST_F(SolutionsTest, WinAtAnySpeed) {
    int frames = 0;
    const auto steady = [] { return 1 / 60.0; };
    const auto slow = [] { return 0.1; };
    const auto uneven = [&] { return ++frames % 7 == 0 ? 0.09 : 0.011; };
    const auto hurried = [&] {
        if (++frames % 50 == 0) SetGameSpeed(LevelGameUtility::LevelGameSpeed == 1 ? 2 : 1);
        return 1 / 30.0;
    };
    const struct {
        const char* name;
        float speed;
        std::function<double()> frame;
    } cases[] = {{"slow level", 1, steady},
                 {"fast level", 2, steady},
                 {"slow computer", 2, slow},
                 {"uneven frames", 1.5f, uneven},
                 {"speed that changes", 1, hurried}};
    for (const LevelInfo& level : Levels()) {
        Enter(level);
        for (const auto& [name, speed, frame] : cases) {
            SCOPED_TRACE(Format("{0}, {1}", level.LevelID, name).toStdString());
            SetGameSpeed(speed);
            Play(Solution(level), frame);
            EXPECT_EQ(m_Events.landed, 1);
            EXPECT_EQ(m_Events.diamonds, level.DiamondNumber);
            EXPECT_EQ(m_Events.backpacks, level.BackpackNumber);
            EXPECT_EQ(m_Events.saplings, level.SaplingNumber);
            EXPECT_EQ(m_Events.treelets, level.TreeletNumber);
            EXPECT_EQ(m_Events.bigTrees, level.BigTreeNumber);
            EXPECT_EQ(m_Events.florescences, level.FloreScenceNumber);
            EXPECT_EQ(m_Events.fruiters, level.FruiterNumber);
            EXPECT_EQ(m_Events.electroGuns, level.ElectroGunNumber);
            Replay();
        }
    }
}

}  // namespace

#include "base/scene/CameraManager.h"
#include "base/TestApplication.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/SceneManager.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/ProcedureLevel.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/world/BlockManager.h"
#include "programming/page/WebPagesForTests.h"
#include "programming/protocol/ProgrammingEvents.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

// Levels with their real page, on a window that no display shows.
class Player {
public:
    Player() {
        GameEntry::ChapterInfo().InitChapterInfo();
        m_Events.Subscribe(this, &Player::OnModifiedBlocks);
    }

    // From the tap on a level until its blocks can be dragged.
    void Enter(int levelId) {
        GameEntry::Setting().SetInt("CurrentChapterId", 1);
        GameEntry::Setting().SetInt("CurrentLevelId", levelId);
        GameEntry::Procedure().SetData("GameMode", GameMode::LevelProgramming);
        GameEntry::Procedure().Start<ProcedureLevel>();
        WaitForBlocks();
    }
    void GoOn(int levelId) {
        GameEntry::Event().Fire(this, std::make_unique<ResetLevelGameEventArgs>(true, 1, levelId));
        WaitForBlocks();
    }

private:
    // The page counts them as soon as they are there.
    void OnModifiedBlocks(const EventSender&, const ModifiedBlocksEventArgs&) { m_HasBlocks = true; }
    void WaitForBlocks() {
        m_HasBlocks = false;
        QEventLoop loop;
        QTimer frames;
        frames.callOnTimeout([&] {
            m_Application.Frame();
            if (m_HasBlocks) loop.quit();
        });
        frames.start(16);
        loop.exec();
    }

    TestApplication m_Application;
    EventSubscriptions m_Events{GameEntry::Event()};
    bool m_HasBlocks = false;
};

static void EnterLevel(benchmark::State& state) {
    for (auto _ : state) {
        Player player;
        const double start = Clock::System().Seconds();
        player.Enter(1001);
        state.SetIterationTime(Clock::System().Seconds() - start);
    }
}
BENCHMARK(EnterLevel)->Name("EnterLevel/first")->Iterations(1)->Unit(benchmark::kMillisecond)->UseManualTime();
BENCHMARK(EnterLevel)->Name("EnterLevel/again")->Iterations(5)->Unit(benchmark::kMillisecond)->UseManualTime();

static void NextLevel(benchmark::State& state) {
    Player player;
    player.Enter(1001);
    int level = 1001;
    for (auto _ : state) player.GoOn(++level);
}
BENCHMARK(NextLevel)->Iterations(9)->Unit(benchmark::kMillisecond)->UseRealTime();

// A whole frame of the main thread, in which a drone flies over a map of so many tiles.
static void FrameOfTiles(benchmark::State& state) {
    TestApplication application;
    GameEntry::CameraManager().InitMainCamera(true, false, false);
    Templates& templates = GameEntry::Scene().GetTemplates();
    Node& map = GameEntry::Scene().AddNode("Map");
    auto& blocks = map.Add<BlockManager>();
    const auto put = [&](const char* tile, int cell) {
        Node* node = templates.Instantiate(QString("Assets/GameMain/Level/Tiles/%1.json").arg(tile), map);
        node->SetPosition({0.5f * float(cell % 15), 0, 0.5f * float(cell / 15)});
    };
    put("Born", 0);
    for (int cell = 0; cell < state.range(0); ++cell) put(cell % 5 ? "Grass" : cell % 2 ? "TagCard" : "Diamond", cell);
    Node& drone = *templates.Instantiate(AssetUtility::GetEntityAsset("Drone", "LevelDrone"), map);
    blocks.OnEditorUpdateBlockManager();
    blocks.Initialize(drone);
    application.Frames(0.5);  // the looks are made
    for (auto _ : state) {
        application.clock.Advance(1 / 60.0);
        drone.SetPosition(drone.Position() + QVector3D(0.0001f, 0, 0));
        blocks.OnUpdate(1 / 60.f, 1 / 60.f);
        GameEntry::Base().Step();
    }
    blocks.Shutdown();
}
BENCHMARK(FrameOfTiles)->Arg(0)->Arg(300)->Unit(benchmark::kMicrosecond);

int main(int argc, char** argv) {
    PrepareWebPagesForTests();
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

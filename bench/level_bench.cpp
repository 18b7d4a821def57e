/*
 * Times how long a player waits for a level, and what a frame costs on maps built for the purpose.
 * Player starts levels in a whole application and runs its frames from a timer until the page
 * reports its blocks. Island puts tiles on a map, hands them over to the block manager with the
 * drone, and then advances everything by hand. Its calls have an order: Put for all tiles, Begin
 * once, then Frame.
 */
#include "base/entity/Layers.h"
#include "base/scene/CameraManager.h"
#include "base/TestApplication.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/WorldMirror.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/farm/FruitTreeBlock.h"
#include "levels/fortress/Electromagnetic_Laser.h"
#include "levels/ProcedureLevel.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/world/BlockManager.h"
#include "levels/world/LevelGameUtility.h"
#include "programming/page/WebPagesForTests.h"
#include "programming/protocol/ProgrammingEvents.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>
#include <QQuickView>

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
    // Changes the level alone; chapter and game mode stay as Enter left them, so Enter has to come
    // first.
    void GoOn(int levelId) {
        GameEntry::Setting().SetInt("CurrentLevelId", levelId);
        GameEntry::Event().Fire(this, std::make_unique<ResetLevelGameEventArgs>(true));
        WaitForBlocks();
    }

private:
    // The page counts them as soon as they are there.
    void OnModifiedBlocks(const EventSender&, const ModifiedBlocksEventArgs&) { m_HasBlocks = true; }
    void WaitForBlocks() {
        // Cleared for each wait, or the report of the level before would end this one at once.
        m_HasBlocks = false;
        QEventLoop loop;
        QTimer frames;
        // The frames come from a timer within a real event loop, so that the page's own events are
        // handled between them. There is no time limit: without a report from the page the loop
        // doesn't end.
        frames.callOnTimeout([&] {
            m_Application.Frame();
            if (m_HasBlocks) loop.quit();
        });
        frames.start(16);
        loop.exec();
    }

    // Built first and destroyed last, so the application is there when the next member asks
    // GameEntry for its events, and still there when the subscriptions end.
    TestApplication m_Application;
    EventSubscriptions m_Events{GameEntry::Event()};
    bool m_HasBlocks = false;
};

static void EnterLevel(benchmark::State& state) {
    for (auto _ : state) {
        Player player;
        // The clock starts after the player is built, so setting up the application is left out of
        // the time that is reported.
        const double start = Clock::System().Seconds();
        player.Enter(1001);
        state.SetIterationTime(Clock::System().Seconds() - start);
    }
}
// Benchmarks run in the order of their registration, so this single round meets a process in which
// no level was entered before. The five rounds below profit from whatever it left loaded.
BENCHMARK(EnterLevel)->Name("EnterLevel/first")->Iterations(1)->Unit(benchmark::kMillisecond)->UseManualTime();
BENCHMARK(EnterLevel)->Name("EnterLevel/again")->Iterations(5)->Unit(benchmark::kMillisecond)->UseManualTime();

static void NextLevel(benchmark::State& state) {
    Player player;
    player.Enter(1001);
    int level = 1001;
    for (auto _ : state) player.GoOn(++level);
}
// Nine rounds lead from level 1002 to 1010; the number of iterations decides how far the ids go.
BENCHMARK(NextLevel)->Iterations(9)->Unit(benchmark::kMillisecond)->UseRealTime();

// A map that is put together tile by tile, and its drone.
class Island {
public:
    Island() { GameEntry::CameraManager().InitMainCamera(true, false, false); }
    // Runs before any member is destroyed, so the block manager can still reach the map and the
    // application.
    ~Island() { m_Blocks.Shutdown(); }
    void Put(const char* tile, const QVector3D& position, const QQuaternion& rotation = {}) {
        const QString asset = QString("Assets/GameMain/Level/Tiles/%1.json").arg(tile);
        GameEntry::Scene().GetTemplates().Instantiate(asset, m_Map)->Place(position, rotation);
    }
    // To be called once, after the last Put. The drone gets its layer before the block manager is
    // given it, and it belongs to the map: the reference is good as long as the island.
    Node& Begin() {
        const QString asset = AssetUtility::GetEntityAsset("Drone", "LevelDrone");
        Node& drone = *GameEntry::Scene().GetTemplates().Instantiate(asset, m_Map);
        drone.SetLayerOfTree(Layers::TargetableObject());
        m_Blocks.OnEditorUpdateBlockManager();
        m_Blocks.Initialize(drone);
        Frame();  // the looks are made
        return drone;
    }
    void Frame() {  // all that the main thread does in one
        // The clock moves first, so that the step sees the new time, and the mirror comes last, so
        // that it shows what blocks and step have changed in this frame.
        m_Application.clock.Advance(1 / 60.0);
        m_Blocks.OnUpdate(1 / 60.f, 1 / 60.f);
        GameEntry::Base().Step();
        m_Mirror.Update();
    }
    const Node& Map() const { return m_Map; }

private:
    TestApplication m_Application;
    // The members depend on each other from top to bottom: the map needs the application's scene,
    // the manager sits on the map, and the mirror draws into the root object of the view. They are
    // destroyed the other way round.
    Node& m_Map = GameEntry::Scene().AddNode("Map");
    BlockManager& m_Blocks = m_Map.Add<BlockManager>();
    QQuickView m_View{QUrl("qrc:/Ui/WorldView.qml")};
    WorldMirror m_Mirror{GameEntry::Scene().GetWorld(), *m_View.rootObject(), QUrl("qrc:/Forms/")};
};

// Rows of 15 cells, half a unit apart. Cell 17 is column 2 of row 1 and lies at {1, 0, 0.5}; the
// division has to stay one of integers.
static QVector3D Cell(int cell) { return {0.5f * float(cell % 15), 0, 0.5f * float(cell / 15)}; }

static void FrameOfTiles(benchmark::State& state) {
    Island island;
    island.Put("Born", Cell(0));
    for (int cell = 0; cell < state.range(0); ++cell) {
        // Every fifth cell is special, odd ones a TagCard and even ones a Diamond: 300 cells give
        // 240 Grass, 30 TagCard and 30 Diamond.
        island.Put(cell % 5 ? "Grass" : cell % 2 ? "TagCard" : "Diamond", Cell(cell));
    }
    Node& drone = island.Begin();
    for (auto _ : state) {
        // A tiny move in each frame, so that no frame finds the drone where the last one left it.
        drone.SetPosition(drone.Position() + QVector3D(0.0001f, 0, 0));
        island.Frame();
    }
}
// Without cells just the "Born" tile and the drone remain; the difference between the two results
// is the price of 300 tiles.
BENCHMARK(FrameOfTiles)->Arg(0)->Arg(300)->Unit(benchmark::kMicrosecond);

// Four turrets around the drone, which stays just out of their range: they shoot again and again.
static void FrameOfAimingTurrets(benchmark::State& state) {
    Island island;
    island.Put("Born", {0, 0.5f, 0});
    for (int cell = 0; cell < 60; ++cell) island.Put("Grass", Cell(cell));
    for (int quarter = 0; quarter < 4; ++quarter) {
        const QQuaternion ahead = QQuaternion::fromEulerAngles(0, 90.f * float(quarter), 0);
        // Offset and gun turn by the same angle, so all four stand 5.6 from the middle and have
        // the same attitude towards it.
        island.Put("ElectromagneticGun", ahead.rotatedVector({0, 0, -5.6f}), ahead);
    }
    island.Begin();
    // Begin has already run a frame, so a turret that is at work has some charge by now. With idle
    // turrets the benchmark would measure the wrong thing.
    for (const auto* turret : island.Map().GetAllInChildren<Electromagnetic_Laser>()) {
        if (turret->Charge() == 0) state.SkipWithError("A turret sleeps");
    }
    for (auto _ : state) island.Frame();
}
BENCHMARK(FrameOfAimingTurrets)->Unit(benchmark::kMicrosecond);

// The drone circles an orchard of nine trees, which are all weeded. It starts anew before it has finished.
static void FrameOfTendedTrees(benchmark::State& state) {
    Island island;
    island.Put("Born", {1.5f, 0.2f, 0.5f});
    for (int cell = 0; cell < 15 * 7; ++cell) island.Put("Grass", Cell(cell));
    for (int tree = 0; tree < 9; ++tree) {
        // Three rows of three: tree 5 is column 2 of row 1 and stands at {2, 0, 1.5}.
        island.Put("Sapling", {1 + 0.5f * float(tree % 3), 0, 1 + 0.5f * float(tree / 3)});
    }
    Node& drone = island.Begin();
    const Pose start = drone.WorldPose();
    const auto trees = island.Map().GetAllInChildren<FruitTreeBlock>();
    int frames = 0;
    for (auto _ : state) {
        // True in the first round and then every 700 frames, which are almost 12 s of game time.
        // Trees and drone are put back before the command is fired, so each flight starts from the
        // same state.
        if (frames++ % 700 == 0) {
            for (FruitTreeBlock* tree : trees) tree->ResetBlockProperties();
            drone.Place(start.position, start.rotation);
            LevelFunctionData circle{.Radius = 2};
            circle.BlockHashCode = LevelGameUtility::BlockHashCode(*trees.front()->CenterBlock());
            GameEntry::Event().FireNow(&drone, EmbedCommandEventArgs(MoveCommandsFunctionName::RotateAroundPoint,
                                                                     LevelEmbedCommandsFunctionName::Weeding, circle));
        }
        island.Frame();
    }
    const bool circles = drone.Position().distanceToPoint(start.position) > 0.05f;
    // The library may call this function with few iterations first, to find out how many it needs.
    // In such a short run the drone may not have come far, so it is judged after more than 1000
    // frames.
    if (frames > 1000 && !circles) state.SkipWithError("The drone stands still");
}
BENCHMARK(FrameOfTendedTrees)->Unit(benchmark::kMicrosecond);

int main(int argc, char** argv) {
    PrepareWebPagesForTests();
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

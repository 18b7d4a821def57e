/*
 * Gives level tests a small world: a map filled tile by tile, the drone, and a BlockManager that
 * is updated with the frames. A test puts its tiles, calls Begin, and then lets time pass with
 * Play or Fly; the manager gets its updates only while frames are played. The game speed, the
 * basket flag and the current device are shared by the whole process, so the constructor and
 * destructor set them back.
 */
#pragma once
#include "base/assets/AssetUtility.h"
#include "base/entity/Layers.h"
#include "base/TestDrone.h"
#include "engine/scene/Collider.h"
#include "engine/scene/NodeTween.h"
#include "engine/scene/SceneManager.h"
#include "levels/TileEvents.h"
#include "levels/world/BlockManager.h"
#include "levels/world/LevelGameUtility.h"
#include "levels/world/MarkerBlocks.h"
#include "levels/world/SceneryBlocks.h"

// A map that a test lays out tile by tile, with the drone of the levels above it. Places are cells: right, up, ahead.
class LevelWorldTest : public testing::Test {
protected:
    LevelWorldTest() {
        m_Drone.SetLayerOfTree(Layers::TargetableObject());
        m_Drone.SetLocalScale({1.8f, 1.8f, 1.8f});
        m_Drone.Place({0, 0.2f, 0}, {});
        LevelGameUtility::LevelGameSpeed = 1;
    }
    ~LevelWorldTest() override {
        m_Manager.Shutdown();
        LevelGameUtility::GrabbingFruitBasket = false;
        Device::SetCurrent(nullptr);
    }

    // A tile of the size of a cell, whose top is where it stands.
    template <class T>
    T& Put(const QVector3D& place, const OrderedJson& values = OrderedJson::object()) {
        T& tile = PutBodiless<T>(place, values);
        // The box is 0.2 high and its centre 0.1 below the node, so its top lies exactly at the
        // node's height.
        tile.GetNode().template Add<Collider>(QVector3D(0.5f, 0.2f, 0.5f), QVector3D(0, -0.1f, 0));
        if constexpr (std::is_base_of_v<LandBlock, T>) tile.GetNode().SetLayer(Layers::Ground());
        return tile;
    }
    // A small thing to fly through.
    template <class T>
    T& PutTrigger(const QVector3D& place) {
        T& tile = PutBodiless<T>(place);
        tile.GetNode().template Add<Collider>(QVector3D(0.2f, 0.2f, 0.2f)).SetTrigger(true);
        return tile;
    }
    template <class T>
    T& PutBodiless(const QVector3D& place, const OrderedJson& values = OrderedJson::object()) {
        Node& node = m_Map.AddChild("Tile");
        // From cells to metres: the cell (2, 1, 3) lies at (1, 0.3, 1.5).
        node.SetPosition(place * QVector3D(0.5f, 0.3f, 0.5f));
        T& tile = node.Add<T>();
        tile.Read(values);
        return tile;
    }
    void PutLand(int from, int to) {  // in a row ahead
        // Both ends are included: 0 to 2 puts three tiles.
        for (int z = from; z <= to; ++z) Put<LandBlock>(QVector3D(0, 0, z), {{"flyable", true}});
    }

    void Begin() {
        m_Manager.OnEditorUpdateBlockManager();
        m_Manager.Initialize(m_Drone);
    }
    void Play(double seconds) { m_Application.Frames(seconds); }
    void Fly(const QVector3D& position, float seconds = 1) {
        NodeTween::MoveTo(m_Drone, position, seconds);
        // A little longer than the tween, so that the drone has surely arrived when the test goes
        // on.
        Play(seconds + 0.1);
    }
    void SetGameSpeed(float speed) {
        LevelGameUtility::LevelGameSpeed = speed;
        // The value alone reaches those who read it later; those who keep the speed hear of it by
        // this event.
        GameEntry::Event().FireNow(this, UpdateLevelGameSpeedEventArgs(speed));
    }

    static void ExpectNear(const QVector3D& actual, const QVector3D& expected, const std::string& what = {}) {
        EXPECT_LT(actual.distanceToPoint(expected), 0.003f)
            << what << ": " << actual.x() << ", " << actual.y() << ", " << actual.z();
    }

    // Members are built in this order, and it matters: the device comes before the application,
    // and the world, drone, map and manager are taken from what these two have set up.
    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    World& m_World = GameEntry::Scene().GetWorld();
    Node& m_Drone = *GameEntry::Scene().GetTemplates().Instantiate(AssetUtility::GetEntityAsset("Drone", "LevelDrone"),
                                                                   m_World.Root());
    Node& m_Map = m_World.Root().AddChild("Map");
    BlockManager& m_Manager = m_Map.Add<BlockManager>();
    // Declared last and therefore destroyed first, before the application whose frames call it.
    FrameLoop::Connection m_Work = GameEntry::Base().Add(FrameStage::ApplicationState, [this](const FrameTime& time) {
        m_Manager.OnUpdate(time.deltaTime, time.realDeltaTime);
    });
};

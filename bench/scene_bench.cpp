/*
 * Times three tasks of a scene with 500 colliders: casting rays, finding contacts while triggers
 * move, and carrying moved nodes over to a Qt Quick view. `FillWorld` builds the same grid for
 * each of them and returns its nodes, so that a benchmark can change them between rounds. Building
 * the world stays outside the timed loops, but moving the nodes is inside.
 */
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"
#include "engine/scene/World.h"
#include "engine/scene/WorldMirror.h"

#include <benchmark/benchmark.h>
#include <QQuickView>

// A floor of turned boxes with spheres above it, half a metre apart.
static std::vector<Node*> FillWorld(World& world, int count) {
    std::vector<Node*> nodes;
    for (int i = 0; i < count; ++i) {
        Node& node = world.Root().AddChild("Tile");
        // Rows of 25: node 27 is in column 2 of row 1, at x = 1 and z = 0.5. Its index is odd, so
        // it is a box at height 0; even ones are spheres at 0.5.
        node.SetPosition({float(i % 25) / 2, i % 2 ? 0.f : 0.5f, float(i / 25) / 2});
        node.SetRotation(QQuaternion::fromEulerAngles(0, float(i), 0));
        if (i % 2) {
            node.Add<Collider>(QVector3D(0.5f, 0.1f, 0.5f));
        } else {
            node.Add<Collider>(0.2f);
        }
        nodes.push_back(&node);
    }
    return nodes;
}

static void Cast100RaysAgainst500Colliders(benchmark::State& state) {
    World world;
    FillWorld(world, 500);
    for (auto _ : state) {
        for (int i = 0; i < 100; ++i) {
            const QVector3D origin(float(i % 10), 1, float(i / 10));
            benchmark::DoNotOptimize(world.CastRay({origin, {0.3f, -0.2f, 0.5f}}, 500));
        }
    }
}
BENCHMARK(Cast100RaysAgainst500Colliders)->Unit(benchmark::kMicrosecond);

static void FindContactsOf50MovingTriggersAmong500Colliders(benchmark::State& state) {
    World world;
    const std::vector<Node*> nodes = FillWorld(world, 500);
    // Each tenth index is even, so all 50 triggers are spheres.
    for (int i = 0; i < 500; i += 10) nodes[i]->Get<Collider>()->SetTrigger(true);
    float step = 0.01f;
    for (auto _ : state) {
        // The sign changes in each round, so the triggers swing by 1 cm and don't wander off,
        // however many rounds are run.
        step = -step;
        for (int i = 0; i < 500; i += 10) nodes[i]->SetPosition(nodes[i]->Position() + QVector3D(step, 0, 0));
        world.UpdateContacts();
    }
}
BENCHMARK(FindContactsOf50MovingTriggersAmong500Colliders)->Unit(benchmark::kMicrosecond);

static void Mirror500MovingNodes(benchmark::State& state) {
    QQuickView view(QUrl("qrc:/Ui/WorldView.qml"));
    World world;
    Node& eye = world.Root().AddChild("Camera");
    eye.SetTag("MainCamera");
    eye.Add<Camera>();
    const std::vector<Node*> nodes = FillWorld(world, 500);
    for (Node* node : nodes) node->Add<Look>("Arrow");
    WorldMirror mirror(world, *view.rootObject(), QUrl::fromLocalFile(SOURCE_DIR "/tests/engine/scene/"));
    float time = 0;
    for (auto _ : state) {
        time += 0.016f;
        // Each node gets a new place and angle, 0.64 degrees further per round, so the mirror has
        // changes for all 500.
        for (Node* node : nodes) {
            node->SetPosition(node->Position() + QVector3D(0, 0.001f, 0));
            node->SetRotation(QQuaternion::fromEulerAngles(0, time * 40, 0));
        }
        mirror.Update();
    }
}
BENCHMARK(Mirror500MovingNodes)->Unit(benchmark::kMicrosecond);

#include "ar/balloon/BalloonTest.h"
#include "engine/scene/Look.h"

#include <benchmark/benchmark.h>

// The last seconds of the hardest balloon game, with a player who never stops shooting and never hits.
class SkyFullOfBalloons : public BalloonTest {
public:
    SkyFullOfBalloons() : BalloonTest(3) {
        m_Eye.Get<Camera>()->SetShowsSky(false);
        m_Eye.Get<Camera>()->SetBackground("#8a94a3");  // in place of the video
        Node& light = GameEntry::Scene().AddNode("DirectionalLight");
        light.SetLocalRotation(QQuaternion::fromEulerAngles(40, 200, 0));
        light.Add<Look>("SceneSun");
        StartRun();
        m_Eye.SetPosition(m_Eye.Position() + QVector3D(0, 30, 0));
        while (m_Game->RemainTime() > 60) Frame();
    }
    void Frame() {
        m_Game->BulletInsClick();
        m_Application.Frame();
    }
    void TestBody() override {}

    bool IsOn() const { return m_Game->State() == GameState::RUN; }
    static double Things() { return double(Balloons().size() + Bullets().size()); }
    TestApplication& Application() { return m_Application; }
};

// What the main thread does in a frame, without drawing.
static void AFrameOfTheFullestSky(benchmark::State& state) {
    SkyFullOfBalloons game;
    game.Application().window.hide();
    for (auto _ : state) game.Frame();
    if (!game.IsOn()) state.SkipWithError("the run ended before");
    state.counters["things"] = game.Things();
}
BENCHMARK(AFrameOfTheFullestSky)->Unit(benchmark::kMicrosecond)->Iterations(1200);

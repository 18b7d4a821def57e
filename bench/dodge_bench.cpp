/*
 * Measures frames of the dodge game late in a run on track 3. FullTrack sets up the scene, starts
 * the run and lets a DodgeFlight play until 38 remain on the game's clock; the benchmark then goes
 * on from there with the window hidden.
 */
#include "ar/dodge/DodgeFlight.h"
#include "engine/scene/Look.h"

#include <benchmark/benchmark.h>

// The dodge game in its fastest third on the hardest track.
class FullTrack : public DodgeTest {
public:
    FullTrack() : DodgeTest(3) {
        m_Eye.Get<Camera>()->SetShowsSky(false);
        m_Eye.Get<Camera>()->SetBackground("#8a94a3");  // in place of the video
        Node& light = GameEntry::Scene().AddNode("DirectionalLight");
        light.SetLocalRotation(QQuaternion::fromEulerAngles(40, 200, 0));
        light.Add<Look>("SceneSun");
        StartRun();
        // Made only after the start of the run, hence the optional. The level here and the track
        // below must have the same number as the game.
        m_Flight.emplace(*m_Game, m_Track, *DodgeLevel::Find(3));
        const QString folder = qEnvironmentVariable("SAVE");
        for (int frame = 0; m_Game->RemainTime() > 38; ++frame) {
            Frame(1 / 30.f);
            // With SAVE set to a folder, keeps a picture of every 60th frame, which is every two
            // seconds of play: 0, 1, 2 and so on.
            if (!folder.isEmpty() && frame % 60 == 0) m_Application.SavePicture(Format("{0}/{1}", folder, frame / 60));
        }
    }
    void Frame(float seconds) {
        m_Application.Frame(seconds);
        m_Flight->Update(seconds);
    }
    // GoogleTest leaves this pure virtual; without a body the class couldn't be used outside a
    // test.
    void TestBody() override {}

    bool IsOn() const { return m_Game->State() == ARAvoidingForm::GameState::RUN; }
    TestApplication& Application() { return m_Application; }

private:
    const DodgeTrack m_Track = *DodgeTrack::Load(3);
    std::optional<DodgeFlight> m_Flight;
};

// What the main thread does in a frame, without drawing.
static void AFrameOfTheFullTrack(benchmark::State& state) {
    FullTrack game;
    game.Application().window.hide();
    for (auto _ : state) game.Frame(1 / 60.f);
    // 1200 frames are 20 seconds of play. Had the run ended within them, some would have measured
    // an empty game.
    if (!game.IsOn()) state.SkipWithError("the run ended before");
    state.counters["things"] = double(GameEntry::Entity().GetEntities(EntityExtension::AvoidingGroup).size());
}
BENCHMARK(AFrameOfTheFullTrack)->Unit(benchmark::kMicrosecond)->Iterations(1200);

/*
 * Measures the form that tends a swarm: how long an update of its tiles takes, and how long a
 * command to land needs to reach every drone. Swarm prepares both by turning on simulated drones,
 * linking them and opening the form. The drones share the thread with the application, so its
 * frames and waits also let them work, and their effort is part of the landing times.
 */
#include "base/forms/UGuiForm.h"
#include "base/TestDrone.h"
#include "engine/ui/Button.h"
#include "engine/ui/RowList.h"

#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QGuiApplication>

// The screen that tends a swarm, with a full classroom around it. The drones work on the main thread, too.
class Swarm {
public:
    explicit Swarm(int count) {
        // Counts from 1, as the number also becomes the last part of the address; it has to fit
        // into eight bits.
        for (int i = 1; i <= count; ++i) {
            m_Drones.push_back(std::make_unique<SimulatedDrone>(SimulatedDroneState{
                .address = LoopbackAddress(quint8(i)), .announcePort = application.dronePort, .id = quint16(i)}));
            m_Drones.back()->TurnOn();
        }
        DroneManager& drones = GameEntry::DroneMgr();
        drones.RefreshCurrentAppMode(AppMode::Formation);
        // Goes on without a time limit until every drone is linked.
        while (int(drones.UdpPlaneDict().size()) < count) {
            for (const auto& [address, device] : drones.NetDeviceDict()) drones.TryConnect(device);
            application.Frame(0.001);
        }
        form = application.Open<UGuiForm>(UIFormId::AdjustForm);
        QTest::qWait(2000);  // until all have their settings and have reported
        application.Frames(1);
    }

    bool HaveAllHeard(DroneCommand command, int times) const {
        return std::ranges::all_of(m_Drones, [=](const auto& drone) { return drone->TimesHeard(command) >= times; });
    }
    int MostHeard(DroneCommand command) const {
        int most = 0;
        for (const auto& drone : m_Drones) most = std::max(most, drone->TimesHeard(command));
        return most;
    }

    // Stands before the application so that the device is installed when that is made.
    RecordingDevice& device = InstallDeviceWithNetwork();
    TestApplication application;
    UGuiForm* form = nullptr;

private:
    std::vector<std::unique_ptr<SimulatedDrone>> m_Drones;
};

// A frame of the tiles.
static void TilesOfASwarm(benchmark::State& state) {
    Swarm swarm(int(state.range(0)));
    // Calls the form directly, so the rest of the frame isn't measured.
    for (auto _ : state) swarm.form->OnUpdate(0, 0);
    state.counters["tiles"] = swarm.form->Root()->Find<RowList>("m_TileParent")->Count();
}
BENCHMARK(TilesOfASwarm)->Arg(40)->Unit(benchmark::kMicrosecond);

// From the press of the button until the last drone has heard it.
static void LandingOfASwarm(benchmark::State& state) {
    Swarm swarm(int(state.range(0)));
    const auto* button = swarm.form->Root()->Find<Button>("m_AllLandButton");
    double longest = 0;
    for (auto _ : state) {
        // The goal is one more than the highest count. If two drones have heard 2 and 3 commands,
        // both must reach 4, so none passes with what it heard in an earlier round.
        const int heard = swarm.MostHeard(DroneCommand::Land);
        QElapsedTimer timer;
        timer.start();
        button->onClick.Invoke();
        while (!swarm.HaveAllHeard(DroneCommand::Land, heard + 1)) swarm.application.Frame(0.001);
        const double seconds = double(timer.nsecsElapsed()) / 1e9;
        longest = std::max(longest, seconds);
        // Only the time from press to last drone counts; looking up the counts before it doesn't.
        state.SetIterationTime(seconds);
    }
    state.counters["longest_ms"] = longest * 1000;
}
BENCHMARK(LandingOfASwarm)->Arg(40)->Iterations(50)->UseManualTime()->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    // Both must be set before the application is made, since Qt reads them while it starts.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

// What a full classroom costs: forty simulated drones in a process of their own, all linked and reporting ten times a
// second, while a console reads all of them every frame. It may take 5 % of a core and no frame longer than 2 ms.
#include "LinkedDrones.h"

#include <benchmark/benchmark.h>
#include <ctime>
#include <QCoreApplication>
#include <QProcess>

namespace {

constexpr auto Duration = std::chrono::seconds(5);

int FlyDrones() {
    std::deque<SimulatedDrone> drones;
    return TurnOnDrones(drones) ? QCoreApplication::exec() : 1;
}

void ReadAll(const DroneManager& droneMgr) {
    benchmark::DoNotOptimize(droneMgr.GetMaxSameValue());
    for (const auto& [address, plane] : droneMgr.UdpPlaneDict()) {
        benchmark::DoNotOptimize(plane->BatteryVolume());
        benchmark::DoNotOptimize(plane->DroneStatus());
        benchmark::DoNotOptimize(plane->NetDevice()->FlowStatus());
    }
}

void FortyDrones(benchmark::State& state) {
    QProcess drones;
    drones.start(QCoreApplication::applicationFilePath(), {"--drones"});
    LinkedDrones application;
    application.Add(FrameStage::LateUpdate, [&] { ReadAll(application.DroneMgr()); });
    if (!application.LinkAll()) return state.SkipWithError("The drones can't be linked");
    application.TakeLongestFrame();

    for (auto _ : state) {
        const std::clock_t begin = std::clock();
        application.Run(Duration);
        const double cpuSeconds = double(std::clock() - begin) / CLOCKS_PER_SEC;
        state.counters["core_percent"] = 100 * cpuSeconds / std::chrono::duration<double>(Duration).count();
        state.counters["longest_frame_ms"] = application.TakeLongestFrame();
        state.counters["linked"] = application.Planes().size();
    }
    drones.kill();
    drones.waitForFinished();
}
BENCHMARK(FortyDrones)->Iterations(1)->Unit(benchmark::kSecond)->UseRealTime();

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication application(argc, argv);
    if (application.arguments().contains("--drones")) return FlyDrones();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

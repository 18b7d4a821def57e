#include "piloting/sticks/ManualControlSender.h"

#include <benchmark/benchmark.h>
#include <algorithm>
#include <mutex>
#include <QCoreApplication>

// How evenly the drone hears its pilot while the main thread has its hands full: by how much the time between two
// records differs from what it should be.
static void ControlRecordsUnderLoad(benchmark::State& state) {
    using SteadyClock = std::chrono::steady_clock;
    std::mutex mutex;
    std::vector<SteadyClock::time_point> times;
    {
        ManualControlSender sender([&](const mavlink_manual_control_t&) {
            const std::lock_guard lock(mutex);
            times.push_back(SteadyClock::now());
        });
        const auto end = SteadyClock::now() + std::chrono::seconds(5);
        for (auto _ : state) {
            while (SteadyClock::now() < end) sender.Publish(mavlink_manual_control_t{.z = 700});
        }
    }
    times.pop_back();  // the farewell comes when it is due

    std::vector<double> jitter;
    for (size_t i = 1; i < times.size(); ++i) {
        const std::chrono::duration<double, std::milli> late = times[i] - times[i - 1] - ManualControlSender::Interval;
        jitter.push_back(std::abs(late.count()));
    }
    std::ranges::sort(jitter);
    state.counters["records"] = double(times.size());
    state.counters["median_ms"] = jitter[jitter.size() / 2];
    state.counters["worst_ms"] = jitter.back();
}
BENCHMARK(ControlRecordsUnderLoad)->Iterations(1)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    QCoreApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

// What a show costs before it flies: its files on their way to forty simulated drones, and their clocks. The upload may
// take 3 s, 2.1 s of which are pauses; the clocks may be off by 3 ms in the median and by 10 ms in 99 of 100, also
// while the main thread hangs.
#include "formation/takeoff/SwarmClocks.h"
#include "formation/TestShow.h"
#include "formation/upload/DanceDelivery.h"
#include "LinkedDrones.h"

#include <benchmark/benchmark.h>
#include <QCoreApplication>
#include <QThread>

namespace {

// Forty drones on a thread of their own, linked with this one.
class Swarm {
public:
    // `m_Context` lives on the new thread, so what is invoked on it runs there. The blocking call
    // returns after the drones were turned on, which is why `m_IsOn` can be read here without a
    // lock. Linking is tried only if that succeeded.
    Swarm() {
        m_Context.moveToThread(&m_Thread);
        m_Thread.start();
        const auto turnOn = [this] { m_IsOn = TurnOnDrones(m_Drones); };
        QMetaObject::invokeMethod(&m_Context, turnOn, Qt::BlockingQueuedConnection);
        m_IsOn = m_IsOn && m_Application.LinkAll();
    }
    // The drones are destroyed on the thread on which they were turned on. This must come before
    // `quit()`: without a running event loop the blocking call would never return. `wait()` is
    // needed because a `QThread` must not be destroyed while it runs.
    ~Swarm() {
        QMetaObject::invokeMethod(
            &m_Context, [this] { m_Drones.clear(); }, Qt::BlockingQueuedConnection);
        m_Thread.quit();
        m_Thread.wait();
    }
    bool IsOn() const { return m_IsOn; }
    LinkedDrones& Application() { return m_Application; }
    const std::deque<SimulatedDrone>& Drones() const { return m_Drones; }

private:
    QThread m_Thread;
    QObject m_Context;
    std::deque<SimulatedDrone> m_Drones;
    LinkedDrones m_Application;
    bool m_IsOn = false;
};

void UploadShow(benchmark::State& state) {
    Swarm swarm;
    if (!swarm.IsOn()) return state.SkipWithError("The drones can't be linked");
    QTemporaryDir folder;
    WriteShowFolder(folder.path(), DroneCount, 590);
    DanceDelivery::Show show{.folder = folder.path(), .fileId = "1"};
    for (uint32_t id = 0; id < DroneCount; ++id) show.danceStepIds.push_back(id);

    DanceDelivery delivery(swarm.Application().Network(), Clock::System());
    std::optional<DanceDelivery::Result> result;
    // Runs in each frame until there is a result, which is then kept and not asked for again.
    swarm.Application().Add(FrameStage::Forms, [&] {
        if (!result) result = delivery.Update(20);
    });
    for (auto _ : state) {
        delivery.SendDanceInfoToLinkedPlanes(show, swarm.Application().Planes());
        while (!result) swarm.Application().Run(std::chrono::milliseconds(1));
    }
    state.counters["succeeded"] = result->successCount;
}
// One round only: `result` stays filled after it, so a second round would not wait for its upload.
BENCHMARK(UploadShow)->Iterations(1)->Unit(benchmark::kSecond)->UseRealTime();

void SynchronizeClocks(benchmark::State& state) {
    const bool hangs = state.range(0);
    Swarm swarm;
    if (!swarm.IsOn()) return state.SkipWithError("The drones can't be linked");
    SwarmClocks clocks(swarm.Application().Network(), Clock::System());
    std::vector<double> errors;
    for (auto _ : state) {
        clocks.SendTimeSyncToLinkedPlanes(swarm.Application().Planes());
        // Sleeps between the request and the first `Update`, so for half a second this thread
        // can't look at what the drones answer on theirs.
        if (hangs) QThread::msleep(500);
        std::optional<SwarmClocks::Result> result;
        while (!result) {
            swarm.Application().Run(std::chrono::milliseconds(16));
            result = clocks.Update();
        }
        // One error per drone and round, without its sign, so that clocks ahead and clocks behind
        // don't cancel out.
        for (const SimulatedDrone& drone : swarm.Drones())
            errors.push_back(std::abs(drone.Clock() - double(clocks.SwarmTimeAt(Clock::System().Seconds()))));
    }
    // The indices below need sorted values. Forty drones in 25 rounds give 1000 errors: the median
    // is at index 500, the other figure at 990, with nine values behind it.
    std::ranges::sort(errors);
    state.counters["median_ms"] = errors[errors.size() / 2];
    state.counters["of_100_ms"] = errors[errors.size() * 99 / 100];
}
BENCHMARK(SynchronizeClocks)
    ->ArgName("hangs")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(25)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

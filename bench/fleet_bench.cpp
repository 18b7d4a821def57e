// What a full classroom costs: forty simulated drones in a process of their own, all linked and reporting ten times a
// second, while a console reads all of them every frame. It may take 5 % of a core and no frame longer than 2 ms.
#include "engine/data/Localization.h"
#include "engine/data/Settings.h"
#include "engine/frame/EventPool.h"
#include "engine/frame/FrameLoop.h"
#include "engine/net/NetworkThread.h"
#include "link/DroneManager.h"
#include "peers/SimulatedDrone.h"

#include <benchmark/benchmark.h>
#include <ctime>
#include <deque>
#include <iostream>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>

namespace {

constexpr int DroneCount = 40;
constexpr quint16 ReceivePort = 18668;
constexpr auto Duration = std::chrono::seconds(5);

int FlyDrones() {
    std::deque<SimulatedDrone> drones;
    for (quint16 id = 1; id <= DroneCount; ++id) {
        const QHostAddress address(QHostAddress("127.40.0.0").toIPv4Address() + id);
        drones.emplace_back(SimulatedDroneState{.address = address, .announcePort = ReceivePort, .id = id});
        if (!drones.back().TurnOn()) return 1;
    }
    return QCoreApplication::exec();
}

// The application's link in its usual frames.
class Application {
public:
    Application() {
        m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
        Add(FrameStage::Input, [this] { m_FrameTimer.start(); });
        Add(FrameStage::Events, [this] { m_Event.Update(); });
        Add(FrameStage::Components, [this] { m_DroneMgr.Update(); });
        Add(FrameStage::LateUpdate, [this] { ReadAll(); });
        Add(FrameStage::EndOfFrame,
            [this] { m_LongestFrame = std::max(m_LongestFrame, m_FrameTimer.nsecsElapsed() / 1e6); });
        m_Frames.Start();
    }

    bool LinkAll() {
        for (QElapsedTimer timer; m_DroneMgr.UdpPlaneDict().size() < DroneCount;) {
            if (!timer.isValid()) timer.start();
            if (timer.hasExpired(20'000)) return false;
            for (const auto& [address, device] : m_DroneMgr.NetDeviceDict()) m_DroneMgr.TryConnect(device);
            Run(std::chrono::milliseconds(200));
        }
        return true;
    }

    void Run(std::chrono::milliseconds time) {
        QEventLoop events;
        QTimer::singleShot(time, &events, &QEventLoop::quit);
        events.exec();
    }

    // Milliseconds; begins anew with every call.
    double TakeLongestFrame() { return std::exchange(m_LongestFrame, 0); }
    size_t LinkedCount() const { return m_DroneMgr.UdpPlaneDict().size(); }

private:
    void Add(FrameStage stage, const std::function<void()>& work) {
        m_Work.push_back(m_Frames.Add(stage, [work](const FrameTime&) { work(); }));
    }
    void ReadAll() const {
        benchmark::DoNotOptimize(m_DroneMgr.GetMaxSameValue());
        for (const auto& [address, plane] : m_DroneMgr.UdpPlaneDict()) {
            benchmark::DoNotOptimize(plane->BatteryVolume());
            benchmark::DoNotOptimize(plane->DroneStatus());
            benchmark::DoNotOptimize(plane->NetDevice()->FlowStatus());
        }
    }

    QTemporaryDir m_Folder;
    FrameLoop m_Frames;
    EventPool m_Event;
    Localization m_Localization;
    Settings m_Setting{m_Folder.filePath("settings.json")};
    NetworkThread m_Network;
    DroneManager m_DroneMgr{
        {.network = m_Network,
         .clock = Clock::System(),
         .event = m_Event,
         .localization = m_Localization,
         .setting = m_Setting,
         .showTip = [](const QString&, const std::function<bool()>&, TipsLevel) {},
         .networkInterfaces = [] { return std::vector<NetworkInterface>{{.address = QHostAddress("127.0.0.1")}}; },
         .receivePort = ReceivePort}};
    std::vector<FrameLoop::Connection> m_Work;
    QElapsedTimer m_FrameTimer;
    double m_LongestFrame = 0;
};

void FortyDrones(benchmark::State& state) {
    QProcess drones;
    drones.start(QCoreApplication::applicationFilePath(), {"--drones"});
    Application application;
    if (!application.LinkAll()) return state.SkipWithError("The drones can't be linked");
    application.Run(std::chrono::seconds(2));  // until all have their settings

    for (auto _ : state) {
        const std::clock_t begin = std::clock();
        application.Run(Duration);
        const double cpuSeconds = double(std::clock() - begin) / CLOCKS_PER_SEC;
        state.counters["core_percent"] = 100 * cpuSeconds / std::chrono::duration<double>(Duration).count();
        state.counters["longest_frame_ms"] = application.TakeLongestFrame();
        state.counters["linked"] = application.LinkedCount();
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

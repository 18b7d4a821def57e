/*
 * Times what the application does for base stations: a short connection that delivers a report, a
 * request that waits for its answer, and the preparation of a firmware. The first two run against
 * a `TestApplication` over loopback. The request also needs the application's frames, which its
 * loop runs itself; the firmware needs neither network nor application.
 */
#include "base/TestDrone.h"
#include "base/TestStation.h"
#include "station/firmware/FirmwareFile.h"
#include "station/firmware/NyraMiniUWBFirmwareUpdateTool.h"

#include <benchmark/benchmark.h>
#include <algorithm>
#include <QTcpSocket>

using SteadyClock = std::chrono::steady_clock;

static double MillisecondsSince(SteadyClock::time_point start) {
    return std::chrono::duration<double, std::milli>(SteadyClock::now() - start).count();
}

// A station connects, reports and takes what waits for it: less than 1 ms.
static void AnExchange(benchmark::State& state) {
    InstallDeviceWithNetwork();
    TestApplication application;
    TestStation(application).TurnOff();
    const QByteArray report = PositionFrame({{1, 2, 3}});
    for (auto _ : state) {
        // A connection serves one exchange, so each round needs a new socket. This side never
        // closes it: the round ends when the application does, or when Qt's own time-out is over.
        // No frame is run meanwhile.
        QTcpSocket station;
        station.bind(LoopbackAddress(100));
        station.connectToHost("127.0.0.1", application.stationPort);
        station.waitForConnected();
        station.write(report);
        station.waitForDisconnected();
    }
}
BENCHMARK(AnExchange)->Unit(benchmark::kMicrosecond)->UseRealTime();

// A coroutine that holds `reply` by reference while it is suspended, so the caller must keep the
// variable alive until the answer is there. `request` lives in the coroutine itself.
static Routine Ask(std::optional<StationMessage::StationCapicityResponse>& reply) {
    const StationMessage::StationCapicity request{.Capacity = 8};
    co_await GameEntry::StationModule().LoopPollMsg(request, reply);
}

// From a request to its answer, with a station that connects every 100 ms: less than 250 ms.
static void AnAnsweredRequest(benchmark::State& state) {
    InstallDeviceWithNetwork();
    TestApplication application;
    TestStation station(application);
    station.State().interval = std::chrono::milliseconds(100);
    double longest = 0;
    for (auto _ : state) {
        std::optional<StationMessage::StationCapicityResponse> reply;
        const auto start = SteadyClock::now();
        RunFree(Ask(reply));
        // Frames run until the coroutine has filled `reply`; there is no time limit. `Frame` is
        // given seconds: a pause of 5 ms becomes about 0.005.
        for (auto last = start; !reply; last = SteadyClock::now()) {
            QThread::msleep(5);
            application.Frame(MillisecondsSince(last) / 1000);
        }
        // The mean would hide a single slow answer, so the worst round is reported as well.
        longest = std::max(longest, MillisecondsSince(start));
    }
    state.counters["longest_ms"] = longest;
}
BENCHMARK(AnAnsweredRequest)->Iterations(30)->Unit(benchmark::kMillisecond)->UseRealTime();

// From the file to the frames for all stations: less than 50 ms.
static void PreparingAFirmware(benchmark::State& state) {
    // Six equal parts, rounded down: 400 kilobytes give 409600 / 6 = 68266 bytes each.
    const QByteArray part(int(state.range(0)) * 1024 / 6, 'x');
    const QByteArray file = MakeFirmwareFile(std::vector<QByteArray>(6, part));
    for (auto _ : state) {
        // A new tool in each round, so nothing prepared earlier is reused. Its callback drops the
        // bytes it gets.
        NyraMiniUWBFirmwareUpdateTool tool(UWBFirmwareFile::ReadInfo(file), false, [](const QByteArray&) {});
        using Target = NyraMiniUWBFirmwareUpdateTool::Target;
        for (const Target target : {Target::OtherStations, Target::SelfStation})
            tool.UpdateOnlyNew(target, NyraMiniUWBFirmwareUpdateTool::Both);
        benchmark::DoNotOptimize(tool.FrameCount());
    }
}
BENCHMARK(PreparingAFirmware)->ArgName("kilobytes")->Arg(400)->Unit(benchmark::kMillisecond);

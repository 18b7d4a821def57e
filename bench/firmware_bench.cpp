#include "base/TestDrone.h"
#include "maintenance/firmware/DroneUpgrade.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "maintenance/firmware/NewestFirmware.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

using SteadyClock = std::chrono::steady_clock;

static double MillisecondsSince(SteadyClock::time_point start) {
    return std::chrono::duration<double, std::milli>(SteadyClock::now() - start).count();
}

// From the press on "update" until the drone has all of the image; 2 s of it are the wait that drones need.
static void AnImageOnItsWayToTheDrone(benchmark::State& state) {
    InstallDeviceWithNetwork();
    TestApplication application;
    const PackageInfo firmware = KeepFirmware(SimulatedFirmware().Image(int(state.range(0)) << 20));
    TestDrone drone(application);
    drone.Ignore(DroneCommand::WriteFirmware);
    for (auto _ : state) {
        const DroneUpgrade upgrade(firmware, ChosenDrone());
        auto last = SteadyClock::now();
        while (upgrade.Status() != UpgradeStatus::UploadSuccess) {
            const double passed = MillisecondsSince(last) / 1000;
            last = SteadyClock::now();
            application.Frame(passed);
        }
    }
}
BENCHMARK(AnImageOnItsWayToTheDrone)->Arg(20)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

// The longest frame while the image at hand is checked, as whenever the firmware tab opens.
static void CheckingAnImage(benchmark::State& state) {
    InstallDeviceWithNetwork();
    TestApplication application;
    KeepFirmware(QByteArray(int(state.range(0)) << 20, 'x'));
    double longestFrame = 0;
    for (auto _ : state) {
        NewestFirmware firmware;
        firmware.Refresh();
        while (!firmware.IsDownloaded()) {
            const auto start = SteadyClock::now();
            application.Frame();
            longestFrame = std::max(longestFrame, MillisecondsSince(start));
        }
    }
    state.counters["longest_frame_ms"] = longestFrame;
}
BENCHMARK(CheckingAnImage)->Arg(100)->Unit(benchmark::kMillisecond)->UseRealTime();

int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

/*
 * Measures an update of the device form with a full list whose drones have fallen silent, and
 * counts how often the window is drawn although nothing changes. The drones are turned on, listed
 * by the form and turned off again before the timing starts.
 */
#include "base/forms/UGuiForm.h"
#include "base/TestDrone.h"
#include "engine/ui/RowList.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

// A frame of the list of drones while nothing about them changes, and how many pictures are drawn meanwhile.
static void AListOfDrones(benchmark::State& state) {
    InstallDeviceWithNetwork();
    TestApplication application;
    std::vector<std::unique_ptr<SimulatedDrone>> drones;
    for (int i = 1; i <= state.range(0); ++i) {
        const SimulatedDroneState drone{
            .address = LoopbackAddress(i), .announcePort = application.dronePort, .id = quint16(i)};
        drones.push_back(std::make_unique<SimulatedDrone>(drone));
        drones.back()->TurnOn();
    }
    auto* form = application.Open<UGuiForm>(UIFormId::DeviceForm);
    const auto* rows = form->Root()->Find<RowList>("m_DeviceItemParent");
    while (rows->Count() < state.range(0)) application.Frame(0.001);
    // Without reports nothing changes in the list; the frames after this let it deal with what has
    // already arrived.
    for (const auto& drone : drones) drone->TurnOff();
    application.Frames(1);

    int pictures = 0;
    QObject::connect(&application.window, &QQuickWindow::frameSwapped, [&pictures] { ++pictures; });
    for (auto _ : state) form->OnUpdate(0, 0);
    // The loop above handles no events, so pictures it asked for are drawn, and counted, only
    // during this wait.
    QTest::qWait(200);
    state.counters["pictures"] = pictures;
    state.counters["rows"] = rows->Count();
}
BENCHMARK(AListOfDrones)->Arg(40)->Unit(benchmark::kMicrosecond);

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

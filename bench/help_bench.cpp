/*
 * Measures the processor time that the process spends while the help form is open for 300 frames,
 * with its films published by a simulated cloud. The cloud is filled before the form opens, and
 * one frame passes before the measurement starts.
 */
#include "base/forms/UGuiForm.h"
#include "base/TestCloud.h"
#include "base/TestDrone.h"
#include "cloud/HttpComponent.h"
#include "peers/SimulatedGuideFilms.h"

#include <benchmark/benchmark.h>
#include <QThread>

#include <ctime>

// How many cores are busy while the help screen plays six films side by side.
static void SixGuideFilms(benchmark::State& state) {
    TestCloudAddress address;
    address.SetUp();
    SimulatedCloud cloud;
    cloud.TurnOn(address.port);
    const QByteArray film = SimulatedGuideFilms::Shoot("Turn around");
    for (const char* number : {"1", "2", "3", "4", "5", "6"})
        cloud.Publish(std::string("Lesson ") + number + ".mp4", film);

    InstallDeviceWithNetwork();
    TestApplication application;
    GameEntry::Http().NetworkReachable = true;
    application.Open<UGuiForm>(UIFormId::HelpForm);
    application.Frames(1);
    constexpr int frames = 300;
    for (auto _ : state) {
        const std::clock_t start = std::clock();
        for (int frame = 0; frame < frames; ++frame) {
            application.Frame();
            QThread::msleep(16);
        }
        // On POSIX systems clock() adds up the processor time of all threads and leaves out the
        // sleeps. The 300 frames are taken as 5 s, so 10 s of processor time would show as 2
        // cores.
        state.counters["cores"] = double(std::clock() - start) / CLOCKS_PER_SEC / (frames / 60.0);
    }
}
BENCHMARK(SixGuideFilms)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

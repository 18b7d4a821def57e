#include "base/TestApplication.h"
#include "base/TestVision.h"
#include "peers/SimulatedScenery.h"
#include "piloting/vision/AIModule.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

static std::shared_ptr<const VideoPicture> Picture() {
    const QImage image = DrawScenery({.height = 1, .heading = 180}, {1280, 720}).convertToFormat(QImage::Format_RGB888);
    return std::make_shared<VideoPicture>(
        VideoPicture{1280, 720, std::vector<uchar>(image.constBits(), image.constBits() + image.sizeInBytes())});
}

// What one question costs the main thread, and how long it waits for its turn in seconds.
static void AskForThings(benchmark::State& state) {
    TestApplication application;
    const TestVision vision;
    AIModule module;
    const auto picture = Picture();
    double longestWait = 0;
    for (auto _ : state) {
        const double asked = application.clock.Seconds();
        bool isBegun = false;
        std::atomic<bool> isDone = false;
        const auto source = [&] {
            isBegun = true;
            return picture;
        };
        QElapsedTimer timer;
        timer.start();
        module.ObjectDectetSync(source, [&](int, auto) { isDone = true; });
        double seconds = double(timer.nsecsElapsed()) / 1e9;
        while (!isBegun) {
            QCoreApplication::processEvents();
            application.clock.Advance(1 / 60.0);
            timer.restart();
            GameEntry::Base().Step();
            if (isBegun) seconds += double(timer.nsecsElapsed()) / 1e9;  // with all else that a frame does
        }
        longestWait = std::max(longestWait, application.clock.Seconds() - asked);
        while (!isDone) std::this_thread::yield();
        state.SetIterationTime(seconds);
    }
    state.counters["longest wait"] = longestWait;
}
BENCHMARK(AskForThings)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

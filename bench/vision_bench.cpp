/*
 * Measures what one call of AIModule::ObjectDectetSync costs the calling thread, and how long it
 * takes until the module asks for the picture. Each iteration asks once, steps frames of a
 * simulated clock until the picture source is called, then waits for the answer. The reported time
 * is set by hand: the call itself plus the module's part of those frames, so the rest of a frame
 * isn't counted.
 */
#include "base/TestApplication.h"
#include "base/TestVision.h"
#include "peers/SimulatedScenery.h"
#include "piloting/vision/AIModule.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

static std::shared_ptr<const VideoPicture> Picture() {
    // A row of 1280 pixels at three bytes is 3840 bytes, a multiple of four, so QImage pads
    // nothing and the copy holds exactly 3840 * 720 = 2764800 bytes.
    const QImage image = DrawScenery({.height = 1, .heading = 180}, {1280, 720}).convertToFormat(QImage::Format_RGB888);
    return std::make_shared<VideoPicture>(
        VideoPicture{1280, 720, std::vector<uchar>(image.constBits(), image.constBits() + image.sizeInBytes())});
}

// What one question costs the main thread, and how long it waits for its turn in seconds.
static void AskForThings(benchmark::State& state) {
    TestApplication application;
    const TestVision vision;
    QElapsedTimer timer;  // of the module's part of a frame: work of a stage is done in the order in which it came
    double seconds = 0;
    // Must be added before the module is made, and its partner after it, or the module's work in
    // the stage falls outside the measured span.
    const auto begin = GameEntry::Base().Add(FrameStage::Components, [&](const FrameTime&) { timer.start(); });
    AIModule module;
    const auto end = GameEntry::Base().Add(FrameStage::Components,
                                           [&](const FrameTime&) { seconds += double(timer.nsecsElapsed()) / 1e9; });
    const auto picture = Picture();
    double longestWait = 0;
    for (auto _ : state) {
        const double asked = application.clock.Seconds();
        bool isBegun = false;
        // Atomic because the wait below only yields and steps no frames, so the answer has to be
        // able to come from another thread. The callback writes to this local, which is why an
        // iteration can't end before it has run.
        std::atomic<bool> isDone = false;
        const auto source = [&] {
            isBegun = true;
            return picture;
        };
        timer.start();
        module.ObjectDectetSync(source, [&](int, auto) { isDone = true; });
        // Assigned, not added: this drops the sum of the iteration before, and the frames below
        // add to it.
        seconds = double(timer.nsecsElapsed()) / 1e9;
        while (!isBegun) {
            QCoreApplication::processEvents();
            application.clock.Advance(1 / 60.0);
            GameEntry::Base().Step();
        }
        longestWait = std::max(longestWait, application.clock.Seconds() - asked);
        while (!isDone) std::this_thread::yield();
        state.SetIterationTime(seconds);
    }
    state.counters["longest wait"] = longestWait;
}
BENCHMARK(AskForThings)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    // Both have to be set before QGuiApplication is made, since it picks its platform plugin then.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

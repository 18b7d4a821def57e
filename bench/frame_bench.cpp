#include "engine/frame/FrameLoop.h"
#include "engine/frame/Routine.h"
#include "engine/frame/Tween.h"

#include <benchmark/benchmark.h>

// One frame with a thousand running tweens and two hundred timed sequences, of which some look at something every
// frame.
static void Frame(benchmark::State& state) {
    ManualClock clock;
    FrameLoop loop(clock);
    RoutineOwner owner;
    std::vector<double> values(1000);
    for (double& value : values) {
        Tween::Value(0.0, 100.0, 1, [&value](double now) { value = now; })
            .SetEase(Ease::InOutQuad)
            .SetLoops(Tween::Forever);
    }
    const auto wait = []() -> Routine {
        for (;;) co_await Seconds(1);
    };
    const auto watch = [](const double* value) -> Routine { co_await Until([value] { return *value < 0; }); };
    for (int i = 0; i < 200; ++i) owner.Start(i % 10 ? wait() : watch(&values[i]));
    for (auto _ : state) {
        clock.Advance(1 / 60.0);
        loop.Step();
    }
    benchmark::DoNotOptimize(values.data());
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();

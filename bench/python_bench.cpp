/*
 * Times two things on generated Python programs: turning the text into highlighted code, and
 * bringing a form with the program onto the screen. Both get their text from `Program`, with the
 * line count as the benchmark's argument. For the form, the game object must hold the program
 * before the form is opened on it.
 */
#include "programming/python/PythonForm.h"
#include "programming/python/PythonMarkup.h"
#include "programming/single/SingleProgramming.h"

#include "base/TestApplication.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

static QString Program(int lines) {
    const QString part =
        "    if userapi.battery() < 30 and rounds_flown > 2.5:\n"
        "        userapi.fly('Forward', round(size + 20), light=('Red', 'Bln'))\n";
    // `part` is two lines, so 1000 lines are 500 repeats; an odd count loses one line.
    return part.repeated(lines / 2);
}

static void ColourPython(benchmark::State& state) {
    const QString program = Program(int(state.range(0)));
    for (auto _ : state) benchmark::DoNotOptimize(DisplayHighlightedPythonCode(program));
}
BENCHMARK(ColourPython)->ArgName("lines")->Arg(1000)->Unit(benchmark::kMillisecond);

// Until the screen shows it.
static void OpenPythonForm(benchmark::State& state) {
    TestApplication application;
    SingleProgramming game;
    game.RefreshPythonContent({}, "Program.py", Program(int(state.range(0))));
    for (auto _ : state) {
        auto* form = application.Open<PythonForm>(UIFormId::PythonForm, &game);
        application.window.grabWindow();
        // Closing, and the frame after it, stay outside the measured time.
        state.PauseTiming();
        form->Close();
        application.Frame();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenPythonForm)->ArgName("lines")->Arg(100)->Arg(1000)->Iterations(5)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    // Qt reads both variables while it starts, so they must be set before the application object
    // exists.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

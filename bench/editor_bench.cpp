/*
 * Measures the block editor in its web view: how long it takes to open, how fast it runs a program
 * and how much memory repeated visits leave in use. Program builds the JSON that is opened, and
 * TestEditorPage stands between the benchmarks and the page. Real time is used throughout, because
 * much of the work happens in the browser's processes, which the main thread's CPU time leaves
 * out.
 */
#include "programming/page/TestEditorPage.h"
#include "programming/page/WebPagesForTests.h"

#include <benchmark/benchmark.h>
#include <QDirIterator>
#include <QGuiApplication>

// The page of the block editor in its web view, on a window that no display shows.

static QString Program(int blocks, const QString& block) {
    // Built from the last block to the first, each new one taking the chain so far as its next.
    // The text of a block must come without its closing brace, which is added here after the next.
    // Needs at least one block.
    QString chain;
    for (int i = 0; i < blocks; ++i) chain = block + (chain.isEmpty() ? "}" : R"(,"next":{"block":)" + chain + "}}");
    return R"({"blocks":{"blocks":[{"type":"Start","x":600,"y":40,"next":{"block":)" + chain + "}}]}}";
}
static const QString Fly = R"({"type":"Fly","fields":{"direction":"Forward"},"inputs":{"distance":{"shadow":)"
                           R"({"type":"math_number","fields":{"NUM":100}}}})";

// From the moment at which its form opens until the page can be used.
static void OpenEditor(benchmark::State& state) {
    TestApplication application;
    TestEditorPage page(application);
    const QString program = Program(int(state.range(0)), Fly);
    for (auto _ : state) {
        page.Open(program);
        // Closing the form isn't part of the time to open it.
        state.PauseTiming();
        WebForm::Opened()->Close();
        application.Frame();
        state.ResumeTiming();
    }
}
// Stands first because the first page of a process also pays for starting the browser.
BENCHMARK(OpenEditor)->Name("OpenEditor/first")->Arg(1)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(OpenEditor)->Name("OpenEditor/again")->Arg(1)->Iterations(5)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(OpenEditor)->Name("OpenEditor")->Arg(300)->Iterations(5)->Unit(benchmark::kMillisecond)->UseRealTime();

// Blocks that take no time themselves.
static void RunBlocks(benchmark::State& state) {
    constexpr int Blocks = 200;
    TestApplication application;
    TestEditorPage page(application);
    page.Open(Program(Blocks, Fly));
    for (auto _ : state) {
        page.Ask(FunctionReturnType::StartCommand);
        page.Hear(BasicFunctionName::AllCommandClear);
    }
    // Makes the result blocks per second; the Start block isn't counted.
    state.SetItemsProcessed(state.iterations() * Blocks);
}
BENCHMARK(RunBlocks)->Iterations(3)->Unit(benchmark::kMillisecond)->UseRealTime();

// Of this program and of the browser's processes, which are its children.
static double MemoryMegabytes() {
    double kilobytes = 0;
    const QByteArray self = QByteArray::number(QCoreApplication::applicationPid());
    const auto read = [](const QString& path) {
        QFile file(path);
        return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    };
    for (QDirIterator processes("/proc", QDir::Dirs); processes.hasNext();) {
        const QString process = processes.next();
        const QByteArray status = read(process + "/status");
        // The line breaks on both sides keep 123 from matching 1234, and Pid from matching
        // TracerPid. A process that has ended meanwhile reads as empty and is passed over.
        if (!status.contains("\nPid:\t" + self + '\n') && !status.contains("\nPPid:\t" + self + '\n')) continue;
        const QByteArray memory = read(process + "/smaps_rollup");
        // Pss splits shared pages among their users, so adding up the processes doesn't count them
        // twice. An unreadable file adds 0.
        kilobytes += memory.mid(memory.indexOf("Pss:") + 4).trimmed().split(' ').value(0).toDouble();
    }
    return kilobytes / 1024;
}

static void VisitTwelveTimes(benchmark::State& state) {
    TestApplication application;
    TestEditorPage page(application);
    for (auto _ : state) {
        for (int visit = 1; visit <= 12; ++visit) {
            page.Open(Program(50, Fly));
            WebForm::Opened()->Close();
            application.Frame();
            QTest::qWait(1000);  // the browser ends the page in its own time
            // By now the costs of the first start are paid, so what the figure after twelve adds
            // to this comes from the ten visits between.
            if (visit == 2) state.counters["MB after two"] = MemoryMegabytes();
        }
        state.counters["MB after twelve"] = MemoryMegabytes();
    }
}
BENCHMARK(VisitTwelveTimes)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

int main(int argc, char** argv) {
    PrepareWebPagesForTests();
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

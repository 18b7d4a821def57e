/*
 * Times the three steps a show goes through: generating it from a project, writing it to a folder
 * and reading it back. `Project` gives the text, `Generated` turns it into one dance per drone,
 * and the writer and the reader work on those. Each benchmark prepares its input before its loop,
 * so it pays for its own step alone.
 */
#include "cloud/data/DanceFolderReader.h"
#include "formation/folder/DanceFolderWriter.h"
#include "formation/generator/CreateDance.h"
#include "formation/TeamProject.h"

#include <benchmark/benchmark.h>
#include <QTemporaryDir>

// A show of ten minutes for 40 drones: what a class waits for when it presses "Generate", and when it opens a preview.
static QString Project() {
    const std::vector<ProgramBlock> figure = {
        {"surround", {{"RADIUS", "50"}}, {{"DIRECTION", "clockwise"}}, "Colorful #ffffff"},
        {"gotoCoordX", {{"X", "100"}, {"Y", "100"}, {"Z", "150"}, {"SPEED", "100"}}, {}, "Bln #ff8000"},
        {"gotoCoord", {{"X", "0"}, {"Y", "0"}, {"Z", "100"}, {"SPEED", "100"}}, {}, "Bln #0080ff"},
        {"yaw", {{"DEGREE", "60"}}, {{"DIRECTION", "clockwise"}}}};
    TeamProject project;
    for (int drone = 0; drone < 40; ++drone) {
        // The drones stand in a row, 10 apart: number 39 starts at X = 390. Each repeats the four
        // blocks of `figure` 20 times between take-off and landing.
        project.Add("UAV " + std::to_string(drone), {{"coordinate", {{"X", std::to_string(drone * 10)}, {"Y", "0"}}},
                                                     {"takeOff"},
                                                     {"control_repeat", {{"TIMES", "20"}}, {}, {}, figure},
                                                     {"landing"}});
    }
    return project.Text();
}

static std::vector<ScratchDanceInfo> Generated() {
    ScratchResultStatus status{};
    return CreateDanceByJson(Project(), false, status);
}

static void Generate(benchmark::State& state) {
    const QString project = Project();
    for (auto _ : state) {
        ScratchResultStatus status{};
        const auto drones = CreateDanceByJson(project, false, status);
        // `SkipWithError` doesn't leave the loop's body, so the next line still runs and has to
        // cope with an empty list.
        if (drones.size() != 40) state.SkipWithError("there is no show");
        state.counters["frames"] = drones.empty() ? 0 : double(drones[0].Frames().size());
    }
}
BENCHMARK(Generate)->Unit(benchmark::kMillisecond);

static void Write(benchmark::State& state) {
    const auto drones = Generated();
    for (auto _ : state) {
        // A new folder for each round, so no round writes over the files of another. Making and
        // removing it is part of the measured time.
        const QTemporaryDir folder;
        WriteDanceFolder(drones, folder.path());
    }
}
BENCHMARK(Write)->Unit(benchmark::kMillisecond);

static void Read(benchmark::State& state) {
    const QTemporaryDir folder;
    // Written once; the rounds read the same files.
    WriteDanceFolder(Generated(), folder.path());
    for (auto _ : state) {
        const auto show = DanceFolderReader::LoadDanceStepFile(folder.path(), StoreMode::Universal, {});
        if (!show) state.SkipWithError("it can't be read");
    }
}
BENCHMARK(Read)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();

/*
 * Times the way from a block project in JSON to the files of a dance. The project is built once,
 * outside the timing; each round then generates the dance from it and writes it to the same
 * temporary folder, which goes away with the benchmark.
 */
#include "legacy_generator/DanceByJson.h"
#include "legacy_generator/DanceFolder.h"

#include <benchmark/benchmark.h>
#include <QTemporaryDir>

using namespace Modules::Communication;

// A formation of eight that flies for almost ten minutes, from its project to its files.
static QString Project() {
    OrderedJson blocks;
    // Hands back the stored block, so that inputs or fields can be attached in the same statement,
    // before another block is added.
    const auto add = [&](const char* id, const char* opcode, const char* next) -> OrderedJson& {
        return blocks[id] = {{"opcode", opcode}, {"next", next}};
    };
    add("hat", "event_whenflagclicked", "takeOff");
    add("takeOff", "droneDance_groupTakeOff", "repeat");
    // The body starts at "circle" and follows the next links over "rotate" and "row" to "end".
    // After 33 rounds the program goes on with "land".
    add("repeat", "control_repeat", "land")["inputs"] = {{"TIMES", {1, {4, "33"}}}, {"SUBSTACK", {2, "circle"}}};
    add("circle", "droneDance_groupTransform", "rotate")["fields"] = {{"SHAPE", {"0", nullptr}}};
    add("rotate", "droneDance_setFlyDrection", "row")["fields"] = {{"MODEL", {"0", nullptr}}};
    add("row", "droneDance_groupTransform", "end")["fields"] = {{"SHAPE", {"3", nullptr}}};
    add("land", "droneDance_groupLanding", "end");
    add("end", "control_wait", "");
    const OrderedJson stage = {{"name", "Stage"}, {"isStage", true}, {"blocks", blocks}};
    const OrderedJson project = {{"meta", {{"pattern", "SWARM"}}}, {"targets", OrderedJson::array({stage})}};
    return QString::fromStdString(project.dump());
}

static void GenerateAndWrite(benchmark::State& state) {
    const QTemporaryDir folder;
    const QString project = Project();
    for (auto _ : state) {
        // QTemporaryDir gives its path without a slash at the end, so one is added.
        const auto head = createDanceFile(createDanceByJson(project, false), folder.path() + '/');
        if (!head) state.SkipWithError("there is no show");
        // SkipWithError doesn't leave the loop body, so a missing head still has to be caught
        // here.
        state.counters["seconds_of_show"] = head ? head->sec : 0;
    }
}
BENCHMARK(GenerateAndWrite)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();

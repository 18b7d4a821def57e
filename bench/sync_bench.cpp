/*
 * Times a sync of 500 projects from a simulated cloud, from the button until the index file of the
 * local library exists. The cloud runs on a thread of its own and is filled before the form opens;
 * the benchmark's thread runs the application's frames. Each round first brings the local files
 * into the wanted state, with the clock stopped.
 */
#include "CloudThread.h"
#include "engine/ui/Button.h"
#include "PacedFrame.h"
#include "programming/works/CloudUser.h"
#include "programming/works/SkillForm.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

static void FillCloud(SimulatedCloudState& cloud, int projects, int kilobytes) {
    // The shift turns kilobytes into bytes: 5 gives 5120 letters, plus the few characters of JSON
    // around them.
    const std::string program = R"({"blocks":")" + std::string(kilobytes << 10, 'x') + "\"}";
    for (int i = 1; i <= projects; ++i) {
        // Adding to 100000000 keeps all names equally long: project 7 gets 100000007. Names, ids
        // and times differ for each project.
        const std::string name = "project-0@20240101_" + std::to_string(100000000 + i) + ".json";
        cloud.json["skills"][CloudUser::Account][std::to_string(i)] = {{"infoId", i},
                                                                       {"blockJsonFileName", name},
                                                                       {"programName", "Project"},
                                                                       {"createTime", 1700000000000 + i},
                                                                       {"blockJsonData", program},
                                                                       {"skillType", 1}};
    }
}

// From the press of the button until the list shows them. `longest_ms` is the time for which the screen stood still.
static void SyncProjects(benchmark::State& state) {
    TestCloudAddress address;
    address.SetUp();
    TestApplication application;
    const CloudThread cloud(address.port, [&](SimulatedCloud& cloud) {
        FillCloud(cloud.State(), 500, 5);
        const CloudUser user(cloud.State(), application.clock.Now());
    });
    auto* form = application.Open<SkillForm>(UIFormId::SkillForm, ProgramOrSpecialSkillInfo{});
    const auto isRefreshing = [&] { return form->Root()->property("isRefreshing").toBool(); };
    const SkillLibrary library = SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram);
    // The index lies beside the library's folder, not in it, so removing the folder leaves it
    // there.
    const QString index = QFileInfo(library.FolderPath()).path() + "/SingleSkillInfos.json";
    double longest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        // Lets the work of the round before come to its end, so that it neither writes into the
        // files removed below nor counts in this round. At least one frame is run before the form
        // is asked.
        do RunPacedFrame(application);
        while (isRefreshing());
        // With 0 the local projects go too, so everything has to be fetched again; with 1 they
        // stay. The index goes in both cases, because its return is the sign that the sync is
        // done.
        const bool hasNone = state.range(0) == 0;
        if (hasNone) QDir(library.FolderPath()).removeRecursively();
        QFile::remove(index);
        state.ResumeTiming();

        form->Root()->Find<Button>("m_SyncButton")->onClick.Invoke();
        while (!QFile::exists(index)) {
            longest = std::max(longest, RunPacedFrame(application));
        }
    }
    // The index file exists even if it lists too few projects, so the count is checked once at the
    // end.
    if (library.LoadSkillInfos().size() != 500) state.SkipWithError("projects are missing");
    state.counters["longest_ms"] = longest;
}
BENCHMARK(SyncProjects)->ArgName("known")->Arg(0)->Arg(1)->Iterations(5)->Unit(benchmark::kMillisecond)->UseRealTime();

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

#include "base/TestApplication.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "levels/chapters/ChapterInfoComponent.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

static ChapterInfos SolvedChapters(const QString& program) {
    ChapterInfos infos;
    for (int chapter = 1; chapter <= 2; ++chapter) {
        infos.ChapterInfoList.push_back({.ChapterID = chapter, .ChapterFullNumber = 30});
        for (int level = chapter * 1000 + 1; level <= chapter * 1000 + 10; ++level) {
            infos.ChapterInfoList.back().LevelInfoList.push_back(
                {.LevelID = level, .LevelAssetName = Format("Level{0}", level), .BlockJsonData = program});
        }
    }
    return infos;
}

// A user with twenty programs of 10 KB wins stars again: so long the screen waits for the disk.
static void SaveAResult(benchmark::State& state) {
    const TestApplication application;
    const QString program = QString("{\"type\": \"Fly\"}").repeated(10 * 1024 / 15);
    StoredLogin::SaveUser(GameEntry::Setting(), "7");
    GameEntry::ExternalData().LoadUserDetailInfo();
    const QString folder = GameEntry::ExternalData().UserFolder();
    QDir().mkpath(folder);
    QFile file(folder + "/ChapterInfo.json");
    if (!file.open(QFile::WriteOnly)) return state.SkipWithError("There is no file to save to.");
    file.write(ToJsonText(SolvedChapters(program)).toUtf8());
    file.close();

    ChapterInfoComponent progress;
    progress.InitChapterInfo();
    for (auto _ : state) {
        if (!progress.UpdateChapterInfos(2, 2010, 3, program)) state.SkipWithError("The result was not saved.");
    }
    state.counters["KB"] = double(QFileInfo(file).size()) / 1024;
}
BENCHMARK(SaveAResult)->Unit(benchmark::kMillisecond)->UseRealTime();

int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

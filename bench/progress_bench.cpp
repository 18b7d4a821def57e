/*
 * Times how long saving progress takes, and how long a merge with a simulated cloud lasts in
 * either direction. Both benchmarks write a ChapterInfo.json of two chapters with ten levels each
 * to the user's folder, and let InitChapterInfo start from it. The merge then runs paced frames
 * until the programs have come down or all uploads are answered.
 */
#include "base/TestApplication.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/packets/ChapterPackets.h"
#include "CloudThread.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "PacedFrame.h"
#include "programming/works/CloudUser.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>

// The text has 15 characters, and 10,240 / 15 gives 682 whole copies, so a program is 10,230
// characters long.
static QString Program() { return QString("{\"type\": \"Fly\"}").repeated(10 * 1024 / 15); }

static ChapterInfos SolvedChapters(const QString& program) {
    ChapterInfos infos;
    for (int chapter = 1; chapter <= 2; ++chapter) {
        infos.ChapterInfoList.push_back({.ChapterID = chapter, .ChapterFullNumber = 30});
        // The ids carry the chapter in their thousands: chapter 2 has the levels 2001 to 2010.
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
    const QString program = Program();
    StoredLogin::SaveUser(GameEntry::Setting(), "7");
    GameEntry::ExternalData().LoadUserDetailInfo();
    const QString folder = GameEntry::ExternalData().UserFolder();
    QDir().mkpath(folder);
    QFile file(folder + "/ChapterInfo.json");
    if (!file.open(QFile::WriteOnly)) return state.SkipWithError("There is no file to save to.");
    file.write(ToJsonText(SolvedChapters(program)).toUtf8());
    // Closing writes out what is still buffered; the component below must find the whole file.
    file.close();

    ChapterInfoComponent progress;
    progress.InitChapterInfo();
    for (auto _ : state) {
        if (!progress.UpdateChapterInfos(2, 2010, 3, program)) state.SkipWithError("The result was not saved.");
    }
    // JSON escapes the quotes within the programs, so the file is larger than the programs
    // themselves.
    state.counters["KB"] = double(QFileInfo(file).size()) / 1024;
}
BENCHMARK(SaveAResult)->Unit(benchmark::kMillisecond)->UseRealTime();

static void FillCloud(SimulatedCloud& cloud) {
    // The account is dereferenced unchecked, so the caller makes its CloudUser before it fills the
    // cloud.
    Json& levels = (*cloud.State().Account(CloudUser::Account))["levels"];
    for (const ChapterInfo& chapter : SolvedChapters({}).ChapterInfoList) {
        for (const LevelInfo& level : chapter.LevelInfoList) {
            levels[std::to_string(level.LevelID)] = {{"levelStarNumber", 0},
                                                     {"blockJsonData", Program().toStdString()},
                                                     {"success", 0},
                                                     {"modifiedTime", 1'700'000'000'000}};
        }
    }
}

// Twenty such programs come from the cloud to a new device, or go there after a lesson without a network. `longest_ms`
// is the time for which the screen stood still.
static void MergeWithCloud(benchmark::State& state) {
    const bool isNewDevice = state.range(0) == 1;
    TestCloudAddress address;
    address.SetUp();
    TestApplication application;
    QTemporaryFile chapters;
    if (!chapters.open()) return state.SkipWithError("There is no file for the chapters.");
    chapters.write(ToJsonText(SolvedChapters({})).toUtf8());
    // Closing keeps the temporary file on the disk until the object is destroyed, so the cloud can
    // read it by its name.
    chapters.close();
    const CloudThread cloud(address.port, [&](SimulatedCloud& cloud) {
        const CloudUser user(cloud.State(), application.clock.Now());
        cloud.Levels().Offer(chapters.fileName());
        FillCloud(cloud);
    });
    struct Listener {
        void OnAnswer(const EventSender&, const LevelPassResponse&) { ++uploads; }
        // Stands before the subscriptions, which hold its address and are destroyed first.
        int uploads = 0;
    } listener;
    EventSubscriptions events(GameEntry::Event());
    events.Subscribe(&listener, &Listener::OnAnswer);

    ChapterInfoComponent& progress = GameEntry::ChapterInfo();
    progress.Initialize();
    const auto hasMerged = [&] {
        // A new device is done when the last level, 2010, has its blocks, which were empty in its
        // own file. Otherwise an answer is awaited for each of the 2 x 10 levels.
        return isNewDevice ? !progress.GetLevelStar(2, 2010)->BlockJsonData.isEmpty() : listener.uploads == 20;
    };
    double longest = 0;
    int lesson = 0;
    for (auto _ : state) {
        state.PauseTiming();
        progress.LastWriteTime();  // once the last merge is on the disk
        listener.uploads = 0;
        // The lesson's number at the end makes each round's program differ from the one uploaded
        // before. For a new device it stays empty, so that blocks can come from the cloud alone.
        const QString program = isNewDevice ? QString() : Program() + QString::number(++lesson);
        QFile file(GameEntry::ExternalData().UserFolder() + "/ChapterInfo.json");
        if (!file.open(QFile::WriteOnly)) return state.SkipWithError("There is no file for the progress.");
        file.write(ToJsonText(SolvedChapters(program)).toUtf8());
        // Buffered bytes have to be out before the file is dated; written later, by close(), they
        // would set the modification time to now again.
        file.flush();
        // Makes the file older than the modifiedTime in the cloud. Without this, as after a
        // lesson, it keeps the time at which it was written and is the newer side.
        if (isNewDevice) file.setFileTime(QDateTime({2023, 1, 1}, {9, 0}), QFile::FileModificationTime);
        file.close();
        progress.InitChapterInfo();
        state.ResumeTiming();
        // At least one frame runs before the question is asked, and the longest is kept over all
        // rounds.
        do longest = std::max(longest, RunPacedFrame(application));
        while (!hasMerged());
    }
    state.counters["longest_ms"] = longest;
}
BENCHMARK(MergeWithCloud)->ArgName("new")->Arg(1)->Arg(0)->Iterations(20)->Unit(benchmark::kMillisecond)->UseRealTime();

int main(int argc, char** argv) {
    // A platform chosen in the environment is respected; otherwise no display is needed.
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

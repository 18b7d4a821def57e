#include "base/TestCloud.h"
#include "engine/ui/Button.h"
#include "programming/works/CloudUser.h"
#include "programming/works/SkillForm.h"

#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <thread>

// A cloud in a thread of its own, so that the screen doesn't wait for its work.
class CloudThread {
public:
    explicit CloudThread(quint16 port, const std::function<void(SimulatedCloudState&)>& fill) {
        std::promise<void> ready;
        m_Thread = std::thread([&, port] {
            m_Loop = std::make_unique<QEventLoop>();  // before the sockets, which need it
            SimulatedCloud cloud;
            cloud.TurnOn(port);
            fill(cloud.State());
            ready.set_value();
            m_Loop->exec();
        });
        ready.get_future().wait();
    }
    ~CloudThread() {
        QMetaObject::invokeMethod(m_Loop.get(), &QEventLoop::quit, Qt::QueuedConnection);
        m_Thread.join();
    }

private:
    std::thread m_Thread;
    std::unique_ptr<QEventLoop> m_Loop;
};

static void FillCloud(SimulatedCloudState& cloud, int projects, int kilobytes) {
    const std::string program = R"({"blocks":")" + std::string(kilobytes << 10, 'x') + "\"}";
    for (int i = 1; i <= projects; ++i) {
        const std::string name = "project-0@20240101_" + std::to_string(100000000 + i) + ".json";
        cloud.json["skills"][CloudUser::Account][std::to_string(i)] = {{"infoId", i},
                                                                       {"blockJsonFileName", name},
                                                                       {"programName", "Project"},
                                                                       {"createTime", 1700000000000 + i},
                                                                       {"blockJsonData", program},
                                                                       {"skillType", 1}};
    }
}

// Runs one frame at the pace of a display. Returns the milliseconds for which it kept the screen.
static double RunFrame(TestApplication& application) {
    constexpr double FrameMilliseconds = 1000 / 60.0;
    QElapsedTimer timer;
    timer.start();
    application.Frame();
    const double milliseconds = double(timer.nsecsElapsed()) / 1e6;
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(FrameMilliseconds - milliseconds));
    return milliseconds;
}

// From the press of the button until the list shows them. `longest_ms` is the time for which the screen stood still.
static void SyncProjects(benchmark::State& state) {
    TestCloudAddress address;
    address.SetUp();
    TestApplication application;
    const CloudThread cloud(address.port, [&](SimulatedCloudState& state) {
        FillCloud(state, 500, 5);
        const CloudUser user(state, application.clock.Now());
    });
    auto* form = application.Open<SkillForm>(UIFormId::SkillForm, ProgramOrSpecialSkillInfo{});
    const auto isRefreshing = [&] { return form->Root()->property("isRefreshing").toBool(); };
    const SkillLibrary library = SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram);
    const QString index = QFileInfo(library.FolderPath()).path() + "/SingleSkillInfos.json";
    double longest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        do RunFrame(application);
        while (isRefreshing());
        const bool hasNone = state.range(0) == 0;
        if (hasNone) QDir(library.FolderPath()).removeRecursively();
        QFile::remove(index);
        state.ResumeTiming();

        form->Root()->Find<Button>("m_SyncButton")->onClick.Invoke();
        while (!QFile::exists(index)) {
            longest = std::max(longest, RunFrame(application));
        }
    }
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

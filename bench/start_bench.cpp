#include "engine/data/Settings.h"
#include "engine/frame/StateMachine.h"
#include "shell/GameEntry.h"
#include "shell/states/ProcedureLogin.h"
#include "shell/states/ProcedureMenu.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>
#include <QTemporaryDir>

// How long a user waits after the application was opened: until something is to be seen, and until they can begin.
template <class FirstState>
static void Start(benchmark::State& state) {
    double secondsToFirstPicture = 0;
    for (auto _ : state) {
        const QTemporaryDir folder;
        {
            Settings settings(folder.filePath("settings.json"));
            settings.SetString("userAgreement", "agree");
            for (const char* name : {"PhoneNumber", "LoginSessid", "UserId"}) settings.SetString(name, "known");
            if constexpr (std::is_same_v<FirstState, ProcedureMenu>) {
                settings.SetString("LoginDateTime", QDateTime::currentDateTime().toString(Qt::ISODate));
            }
        }
        const double start = Clock::System().Seconds();
        double firstPicture = 0;
        QQuickWindow window;
        window.resize(1600, 900);
        GameEntry entry(window, folder.path());
        QObject::connect(&window, &QQuickWindow::frameSwapped, &window, [&] {
            if (firstPicture == 0) firstPicture = Clock::System().Seconds();
        });
        window.show();
        entry.Start();
        GameEntry::Base().Start();
        while (!GameEntry::Procedure().IsCurrent<FirstState>() || firstPicture == 0) {
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
        secondsToFirstPicture += firstPicture - start;
    }
    state.counters["first_picture_s"] = benchmark::Counter(secondsToFirstPicture, benchmark::Counter::kAvgIterations);
}
BENCHMARK(Start<ProcedureLogin>)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);
BENCHMARK(Start<ProcedureMenu>)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);

int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("DISPLAY")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

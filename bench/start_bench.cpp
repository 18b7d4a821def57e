#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/FormManager.h"
#include "play/ProcedureMenu.h"
#include "shell/Application.h"
#include "shell/states/ProcedureLogin.h"

#include <benchmark/benchmark.h>
#include <QGuiApplication>
#include <QTemporaryDir>

// The application of a user who has agreed, and who is still logged in if it shall begin with the menu.
template <class FirstState>
class InstalledApplication {
public:
    InstalledApplication() {
        Settings settings(m_Folder.filePath("settings.json"));
        settings.SetString("userAgreement", "agree");
        if constexpr (std::is_same_v<FirstState, ProcedureMenu>) {
            for (const char* name : {"PhoneNumber", "LoginSessid", "UserId"}) settings.SetString(name, "known");
            settings.SetString("LoginDateTime", QDateTime::currentDateTime().toString(Qt::ISODate));
        }
    }

    // Returns when the user can begin; before that something is to be seen.
    void Start() {
        const double start = Clock::System().Seconds();
        m_Window.resize(1600, 900);
        m_Entry = std::make_unique<Application>(m_Window, m_Folder.path());
        QObject::connect(&m_Window, &QQuickWindow::frameSwapped, &m_Window, [this, start] {
            if (secondsToFirstPicture == 0) secondsToFirstPicture = Clock::System().Seconds() - start;
        });
        m_Window.show();
        m_Entry->Start();
        GameEntry::Base().Start();
        while (!GameEntry::Procedure().IsCurrent<FirstState>() || secondsToFirstPicture == 0) {
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
    }

    double secondsToFirstPicture = 0;

private:
    const QTemporaryDir m_Folder;
    QQuickWindow m_Window;
    std::unique_ptr<Application> m_Entry;
};

// How long a user waits after the application was opened. The first screen should be there within 1.5 s; the menu
// stays covered for a second.
template <class FirstState>
static void Start(benchmark::State& state) {
    double secondsToFirstPicture = 0;
    for (auto _ : state) {
        InstalledApplication<FirstState> application;
        application.Start();
        secondsToFirstPicture += application.secondsToFirstPicture;
    }
    state.counters["first_picture_s"] = benchmark::Counter(secondsToFirstPicture, benchmark::Counter::kAvgIterations);
}
BENCHMARK(Start<ProcedureLogin>)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);
BENCHMARK(Start<ProcedureMenu>)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);

// A form should open within 5 ms, or the user sees the picture stand still.
static void OpenForm(benchmark::State& state) {
    InstalledApplication<ProcedureLogin> application;
    application.Start();
    DialogParams question;
    question.Mode = 2;
    question.Message = "?";
    const auto open = [&] {
        UIExtension::OpenDialog(question);
        GameEntry::UI().Update(0, 0);
    };
    const double start = Clock::System().Seconds();
    open();
    state.counters["first_time_ms"] = 1000 * (Clock::System().Seconds() - start);
    for (auto _ : state) {
        GameEntry::UI().CloseUIForm(GameEntry::UI().GetAllLoadedUIForms().back());
        GameEntry::UI().Update(0, 0);
        open();
    }
}
BENCHMARK(OpenForm)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("DISPLAY")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

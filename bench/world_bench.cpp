/*
 * Measures the real time from one picture of the application's menu to the next, with the
 * processor time of the whole process beside it. Menu writes settings to a temporary folder,
 * starts the application on its own window and runs the event loop until the menu is up. Each
 * iteration then waits for one more swapped frame. QUALITY chooses the quality setting, and SAVE,
 * if set, gets a screenshot once the timing is over.
 */
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/frame/FrameLoop.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/SceneManager.h"
#include "shell/Application.h"

#include <benchmark/benchmark.h>
#include <QDateTime>
#include <QGuiApplication>
#include <QTemporaryDir>

// The application with its menu open, at 720p.
class Menu {
public:
    explicit Menu(int quality) {
        {
            // The inner braces end this object's life before Application is given the same folder.
            Settings settings(m_Folder.filePath("settings.json"));
            settings.SetString("userAgreement", "agree");
            settings.SetInt("QualitySetting", quality);
            for (const char* name : {"PhoneNumber", "LoginSessid", "UserId"}) settings.SetString(name, "known");
            settings.SetString("LoginDateTime", QDateTime::currentDateTime().toString(Qt::ISODate));
        }
        m_Window.resize(1280, 720);
        m_Entry = std::make_unique<Application>(m_Window, m_Folder.path());
        // frameSwapped can come from the render thread. With the window as context the lambda runs
        // in the window's thread, so m_Pictures needs no lock.
        QObject::connect(&m_Window, &QQuickWindow::frameSwapped, &m_Window, [this] { ++m_Pictures; });
        m_Window.show();
        m_Entry->Start();
        GameEntry::Base().Start();
        while (!UIExtension::IsOpenAndVisible(UIFormId::MenuForm) || !GameEntry::Scene().GetWorld().MainCamera())
            Work();
        Wait(3);
    }
    void Wait(double seconds) {
        const double end = Clock::System().Seconds() + seconds;
        while (Clock::System().Seconds() < end) Work();
    }
    void NextPicture() {
        // Ends at any change of the count: if one call of Work takes it from 7 to 9, that is still
        // one iteration.
        for (const int shown = m_Pictures; m_Pictures == shown;) Work();
    }
    QQuickWindow& Window() { return m_Window; }

private:
    // Sleeps until an event comes, so waiting burns no processor time. The loops test their
    // condition only after an event, so Wait can overrun its end when nothing happens.
    static void Work() { QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents); }
    // Members are destroyed from last to first: the application goes before the window it was
    // given, and the folder goes last.
    const QTemporaryDir m_Folder;
    QQuickWindow m_Window;
    std::unique_ptr<Application> m_Entry;
    int m_Pictures = 0;
};

// One quality a process, since the renderer doesn't survive the window: QUALITY=0 build/bench/world_bench
static void PictureOfTheMenu(benchmark::State& state) {
    // Unset gives 2; text that isn't a number gives 0, which is what toInt returns on failure.
    const int quality = qEnvironmentVariable("QUALITY", "2").toInt();
    Menu menu(quality);
    for (auto _ : state) menu.NextPicture();
    if (const auto file = qEnvironmentVariable("SAVE"); !file.isEmpty()) {
        // The quality goes into the name: SAVE=menu with quality 2 writes menu2.png.
        menu.Window().grabWindow().save(file + QString::number(quality) + ".png");
    }
}
BENCHMARK(PictureOfTheMenu)->MeasureProcessCPUTime()->UseRealTime()->Unit(benchmark::kMillisecond)->MinTime(3);

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Settings.h"
#include "engine/frame/Clock.h"
#include "engine/frame/StateMachine.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/World.h"
#include "shell/Application.h"

#include <benchmark/benchmark.h>
#include <QCoreApplication>
#include <QTemporaryDir>

// What the main thread does in each frame of the menu, drawing apart: it should leave a phone most of its 16 ms.
static void AFrameInTheMenu(benchmark::State& state) {
    const QTemporaryDir folder;
    {
        Settings settings(folder.filePath("settings.json"));
        settings.SetString("userAgreement", "agree");
        for (const char* name : {"PhoneNumber", "LoginSessid", "UserId"}) settings.SetString(name, "known");
        settings.SetString("LoginDateTime", QDateTime::currentDateTime().toString(Qt::ISODate));
    }
    ManualClock clock;
    QQuickWindow window;
    window.resize(1600, 900);
    Application entry(window, folder.path(), clock);
    window.show();
    entry.Start();
    const auto step = [&clock] {
        QCoreApplication::processEvents();
        clock.Advance(1 / 60.0);
        GameEntry::Base().Step();
    };
    while (!UIExtension::IsOpenAndVisible(UIFormId::MenuForm) || !GameEntry::Scene().GetWorld().MainCamera()) step();
    for (int frame = 0; frame < 120; ++frame) step();  // until all is in its place
    window.hide();                                     // draws no more
    for (auto _ : state) step();
}
BENCHMARK(AFrameInTheMenu)->Unit(benchmark::kMicrosecond);

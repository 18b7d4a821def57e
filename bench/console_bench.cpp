// What the main thread does in each frame of the console of shows with forty drones, drawing apart: it should stay
// below 2 ms.
#include "base/assets/AssetUtility.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Dictionary.h"
#include "base/tables/DataTableExtension.h"
#include "engine/device/RecordingDevice.h"
#include "formation/console/FormationForm.h"
#include "LinkedDrones.h"
#include "shell/Application.h"

#include <benchmark/benchmark.h>
#include <QThread>

// The drones get a thread of their own, so their work stays out of the measured time.
static void AFrameOfTheConsole(benchmark::State& state) {
    RecordingDevice::Install().networkInterfaces = {
        {.name = "wlan0", .address = QHostAddress("127.0.0.1"), .isWireless = true}};
    QThread room;
    QObject context;
    std::deque<SimulatedDrone> drones;
    // Calls queued to this object now run in the room's thread. They block until done, so all
    // drones have been started before the application opens.
    context.moveToThread(&room);
    room.start();
    QMetaObject::invokeMethod(
        &context, [&] { TurnOnDrones(drones); }, Qt::BlockingQueuedConnection);
    {
        // The application and its window end with this block, while the drones are still on.
        const QTemporaryDir folder;
        QQuickWindow window;
        window.resize(1920, 1080);
        // The port has to be the one on which the drones announce themselves.
        Application entry(window, folder.path(), Clock::System(), Ports{.drones = DronePort});
        window.show();
        DataTableExtension::LoadDataTable(GameEntry::DataTable(), "UIForm", AssetUtility::GetDataTableAsset("UIForm"));
        Dictionary::SwitchTo(Language::English);
        UIExtension::OpenUIForm(UIFormId::FormationForm);
        const auto step = [] {
            QCoreApplication::processEvents();
            GameEntry::Base().Step();
        };
        const auto isReady = [] {
            const auto* form = static_cast<FormationForm*>(UIExtension::GetUIForm(UIFormId::FormationForm));
            // The form may not be open yet, hence the check for null first.
            return form && form->SortedLinkedPlanes().size() == DroneCount &&
                   form->CurrentFormationProgress() == FormationProgress::UploadDance;
        };
        for (QDeadlineTimer patience(30'000); !isReady() && !patience.hasExpired();) step();
        // After this error the loop below runs no iteration.
        if (!isReady()) state.SkipWithError("The drones can't be linked");
        window.hide();  // draws no more
        for (auto _ : state) {
            step();
            // The pause keeps the sleep out of the result but lets new reports arrive for the next
            // step.
            state.PauseTiming();
            QThread::msleep(1);  // the drones go on reporting
            state.ResumeTiming();
        }
    }
    // The drones must go in the thread that made them, and before quit, because the call needs its
    // event loop.
    QMetaObject::invokeMethod(
        &context, [&] { drones.clear(); }, Qt::BlockingQueuedConnection);
    room.quit();
    room.wait();
}
BENCHMARK(AFrameOfTheConsole)->Unit(benchmark::kMicrosecond);

/*
 * Measures how long a firmware image needs to reach one simulated drone and then a whole
 * classroom, and how long frames become while a stored image is checked. Each benchmark installs a
 * device with a network, builds an application and puts an image at hand with KeepFirmware. It
 * then drives the frames itself until the upload or the check reports its end. In the classroom
 * the drones get a thread of their own, so their work doesn't count towards the frames that are
 * timed.
 */
#include "base/TestDrone.h"
#include "engine/ui/Button.h"
#include "LinkedDrones.h"
#include "maintenance/firmware/DroneUpgrade.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "maintenance/firmware/NewestFirmware.h"
#include "maintenance/firmware/UpgradeForm.h"

#include <benchmark/benchmark.h>
#include <QThread>

using SteadyClock = std::chrono::steady_clock;

static double MillisecondsSince(SteadyClock::time_point start) {
    return std::chrono::duration<double, std::milli>(SteadyClock::now() - start).count();
}

// From the press on "update" until the drone has all of the image; 2 s of it are the wait that drones need.
static void AnImageOnItsWayToTheDrone(benchmark::State& state) {
    InstallDeviceWithNetwork();
    TestApplication application;
    // The argument counts megabytes: 20 << 20 makes an image of 20,971,520 bytes.
    const PackageInfo firmware = KeepFirmware(SimulatedFirmware().Image(int(state.range(0)) << 20));
    TestDrone drone(application);
    drone.Ignore(DroneCommand::WriteFirmware);
    for (auto _ : state) {
        const DroneUpgrade upgrade(firmware, ChosenDrone());
        // Each frame is told the real seconds since the one before, so waits counted in frame time
        // last as long as on a real clock. The first frame gets almost zero.
        auto last = SteadyClock::now();
        while (upgrade.Status() != UpgradeStatus::UploadSuccess) {
            const double passed = MillisecondsSince(last) / 1000;
            last = SteadyClock::now();
            application.Frame(passed);
        }
    }
}
BENCHMARK(AnImageOnItsWayToTheDrone)->Arg(20)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

// The same for a full classroom, whose drones work on a thread of their own. It may take 8 s, and no frame more than
// 10 ms.
static void AnImageOnItsWayToAllDrones(benchmark::State& state) {
    InstallDeviceWithNetwork();
    QThread room;
    QObject context;
    std::deque<SimulatedDrone> drones;
    // Calls invoked on this object run in the thread it belongs to, so the drones are made and
    // destroyed in the room.
    context.moveToThread(&room);
    room.start();
    const auto turnOn = [&] {
        TurnOnDrones(drones);
        for (SimulatedDrone& drone : drones) drone.Ignore(DroneCommand::WriteFirmware);
    };
    // Blocks until the drones are on, so the two threads never touch the deque at the same time.
    // Called from the room's own thread it would deadlock.
    QMetaObject::invokeMethod(&context, turnOn, Qt::BlockingQueuedConnection);
    {
        // This scope ends the application and its window before the drones are cleared and their
        // thread stops.
        const QTemporaryDir folder;
        QQuickWindow window;
        Application application(window, folder.path(), Clock::System(), Ports{.drones = DronePort});
        DataTableExtension::LoadDataTable(GameEntry::DataTable(), "UIForm", AssetUtility::GetDataTableAsset("UIForm"));
        const PackageInfo firmware = KeepFirmware(SimulatedFirmware().Image(int(state.range(0)) << 20));

        double longestFrame = 0;
        // Input, events and step count towards the longest frame, the sleep after them doesn't. A
        // press given as input is timed together with the frame that handles it.
        const auto frame = [&](const std::function<void()>& input = [] {}) {
            const auto start = SteadyClock::now();
            input();
            QCoreApplication::processEvents();
            GameEntry::Base().Step();
            longestFrame = std::max(longestFrame, MillisecondsSince(start));
            QThread::msleep(10);
        };
        DroneManager& droneMgr = GameEntry::DroneMgr();
        droneMgr.RefreshCurrentAppMode(AppMode::Formation);
        const auto areReady = [&] {  // all have told their numbers
            return droneMgr.UdpPlaneDict().size() == DroneCount && droneMgr.GetMaxSameValue().samePlaneIDList.empty();
        };
        while (!areReady()) {
            for (const auto& [address, device] : droneMgr.NetDeviceDict()) droneMgr.TryConnect(device);
            frame();
        }
        UIExtension::OpenUIForm(UIFormId::UpgradeForm, UpgradePackage{firmware, PackageMode::BatchUpgradeFirmware});
        // At least a second passes before the press, as each frame sleeps 10 ms. What opening the
        // form costs is dropped when longestFrame is set back to zero below.
        for (int i = 0; i < 100; ++i) frame();

        // Counts answers and is not set back between rounds, so the benchmark has to stay at one
        // iteration: a second round would find the count already reached.
        int received = 0;
        const auto listener = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_file_response_info_t>(
            [&](const auto& response, const EndPoint&) {
                received += FileContentResponse(response.target_info) == FileContentResponse::Received;
            },
            true);
        longestFrame = 0;
        for (auto _ : state) {
            frame([] {
                UIExtension::GetUIForm(UIFormId::UpgradeForm)
                    ->Root()
                    ->Find<Button>("m_ConfirmButton")
                    ->onClick.Invoke();
            });
            while (received < DroneCount) frame();
        }
        state.counters["longest_frame_ms"] = longestFrame;
    }
    // The drones have to go in the thread that made them, and while its event loop still runs;
    // after quit() this blocking call would never return.
    QMetaObject::invokeMethod(
        &context, [&] { drones.clear(); }, Qt::BlockingQueuedConnection);
    room.quit();
    // A QThread must not be destroyed while it runs, so the end of its loop is awaited.
    room.wait();
}
BENCHMARK(AnImageOnItsWayToAllDrones)->Arg(5)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

// The longest frame while the image at hand is checked, as whenever the firmware tab opens.
static void CheckingAnImage(benchmark::State& state) {
    InstallDeviceWithNetwork();
    TestApplication application;
    KeepFirmware(QByteArray(int(state.range(0)) << 20, 'x'));
    double longestFrame = 0;
    for (auto _ : state) {
        // Made anew for each round, while longestFrame goes on over all rounds and keeps the worst
        // frame of the whole run.
        NewestFirmware firmware;
        firmware.Refresh();
        while (!firmware.IsDownloaded()) {
            const auto start = SteadyClock::now();
            application.Frame();
            longestFrame = std::max(longestFrame, MillisecondsSince(start));
        }
    }
    state.counters["longest_frame_ms"] = longestFrame;
}
BENCHMARK(CheckingAnImage)->Arg(100)->Unit(benchmark::kMillisecond)->UseRealTime();

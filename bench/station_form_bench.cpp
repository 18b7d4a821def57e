// What the screen of the base stations does in each frame with eight of them, drawing apart: it should stay below 0.5
// ms.
#include "base/assets/AssetUtility.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Dictionary.h"
#include "base/tables/DataTableExtension.h"
#include "engine/device/RecordingDevice.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Dropdown.h"
#include "peers/station/SimulatedStation.h"
#include "play/ProcedureMain.h"
#include "shell/Application.h"
#include "station/placement/StationForm.h"
#include "station/StationModule.h"

#include <benchmark/benchmark.h>
#include <QTemporaryDir>

// Sets up an application with simulated stations, waits until they have reported, and then times
// the form's update alone.
static void AFrameOfTheStationForm(benchmark::State& state) {
    constexpr quint16 port = 18887, beaconPort = 18089;
    // Loopback is the one network listed here. Its broadcast address covers all of 127.x.x.x, and
    // so also the stations at 127.40.1.1.
    RecordingDevice::Install().networkInterfaces = {
        {.name = "lo", .address = QHostAddress("127.0.0.1"), .broadcast = QHostAddress("127.255.255.255")}};
    const QTemporaryDir folder;
    QQuickWindow window;
    window.resize(1920, 1080);
    // The same two ports go to the simulated stations below; if they differed, the two sides would
    // not find each other.
    Application entry(window, folder.path(), Clock::System(), Ports{.stations = port, .stationBeacon = beaconPort});
    window.show();
    // `entry.Start()` isn't called here, so the table of forms and the language are set by hand
    // before the form is opened.
    DataTableExtension::LoadDataTable(GameEntry::DataTable(), "UIForm", AssetUtility::GetDataTableAsset("UIForm"));
    Dictionary::SwitchTo(Language::English);

    SimulatedStation stations({.address = QHostAddress("127.40.1.1"),
                               .beaconPort = beaconPort,
                               .applicationPort = port,
                               .stations = SimulatedStationState::Around(8, 5, 4)});
    stations.SayPositions();
    if (!stations.TurnOn()) return state.SkipWithError("The stations find no free ports");
    UIExtension::OpenUIForm(UIFormId::StationForm, GameEntry::Procedure().GetState<ProcedureMain>());
    // Eight stations alone are not enough: the update needs positions to work on, and the cast
    // below needs an open form.
    const auto isReady = [] {
        const StationModule& module = GameEntry::StationModule();
        return module.StationInfos().size() == 8 && !module.StationPostions().empty() &&
               UIExtension::HasUIForm(UIFormId::StationForm);
    };
    // Ends when all is ready or after 10 s, so the check has to be repeated behind the loop to
    // tell the two apart.
    for (QDeadlineTimer patience(10'000); !isReady() && !patience.hasExpired();) {
        QCoreApplication::processEvents();
        GameEntry::Base().Step();
    }
    if (!isReady()) return state.SkipWithError("The stations don't report");
    auto* form = static_cast<StationForm*>(UIExtension::GetUIForm(UIFormId::StationForm));
    form->Root()->Find<Dropdown>("m_StationCapacityDropdown")->Pick(2);
    // Called directly with a sixtieth of a second. No events are handled and no other module is
    // stepped between the calls, so network and drawing stay out of the figure.
    for (auto _ : state) form->OnUpdate(1 / 60.f, 1 / 60.f);
}
BENCHMARK(AFrameOfTheStationForm)->Unit(benchmark::kMicrosecond);

#include "station/setup/StationSetupForm.h"

#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/offers/UpgradePackage.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/RowList.h"
#include "link/DroneManager.h"
#include "station/StationModule.h"

using namespace StationMessage;

static constexpr double SecondsBetweenRescans = 20;

void StationSetupForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_List = Find<RowList>("m_StationItemsParent");
    m_ModifyStationPanel = std::make_unique<ModifyStationPanel>(*this);
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_UpgradeStationButton", [this] { OnUpgradeStationButtonClickEvent(); });
    OnClick("m_StationBandButton", [this] { OnStationBandButtonClickEvent(); });
    OnClick("m_RescanButton", [this] { OnRescanButtonClickEvent(); });
}

void StationSetupForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ModifyStationPanel->Shutdown();
    m_NextRescan.reset();
    AddListeners();
    ShowOrHideStationItems();
}

void StationSetupForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Listeners.clear();
    m_ModifyStationPanel->Shutdown();
}

void StationSetupForm::AddListeners() {
    StationModule& stations = GameEntry::StationModule();
    m_Listeners.push_back(stations.AddListener<StationBandResponse>(
        [](const auto& reply) { ShowTip(reply.Result == Success ? "63214" : "63215"); }));
    m_Listeners.push_back(stations.AddListener<StationOrPlaneNumberResponse>(
        [](const auto& reply) { ShowTip(reply.Result == Success ? "63216" : "63217"); }));
}

void StationSetupForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    constexpr int differ = 1;
    Find<Widget>("m_UpgradeStationButton")->SetInteractable(GameEntry::StationModule().CheckStationVersion() == differ);
    ShowOrHideStationItems();
}

void StationSetupForm::ShowOrHideStationItems() {
    const int count = int(GameEntry::StationModule().StationInfos().size());
    const std::vector<Widget*>& rows = m_List->SetCount(count);
    while (int(m_StationItems.size()) < count) {
        const int stationID = int(m_StationItems.size());
        m_StationItems.push_back(std::make_unique<StationItem>(*rows[size_t(stationID)], stationID));
        m_StationItems.back()->ModifyIDButtonClickEvent.ListenTo(
            [this, stationID] { OnModifyIDButtonClickEvent(stationID); });
    }
    for (int i = 0; i < count; ++i) m_StationItems[size_t(i)]->Show();
    Root()->Set("empty", count == 0);
}

// A number that a station once had may come back with it.
void StationSetupForm::OnModifyIDButtonClickEvent(int stationID) const {
    std::vector<int> numbers;
    for (const auto& item : m_StationItems) numbers.push_back(item->StationID());
    m_ModifyStationPanel->AskForNumber(quint16(stationID), std::move(numbers),
                                       GameEntry::StationModule().UWBSystemInfos().StationMaxNumber);
}

void StationSetupForm::OnStationBandButtonClickEvent() const {
    if (!GameEntry::StationModule().IsStationOnline() && !GameEntry::DroneMgr().DeveloperMode())
        return ShowTip("63202");
    if (GameEntry::DroneMgr().PilotInFlight()) return ShowTip("63037");
    m_ModifyStationPanel->AskForBand();
}

// A scan that nobody ends would go on, so this runs free of the screen.
static Routine Rescan() {
    GameEntry::StationModule().SendStruct(ScanDevice{.ScanFlag = 1});
    co_await RealSeconds(5);
    co_await Until([] { return GameEntry::StationModule().IsStationOnline(); });  // or it begins when it comes back
    GameEntry::StationModule().SendStruct(ScanDevice{.ScanFlag = 0});
}

void StationSetupForm::OnRescanButtonClickEvent() {
    if (!GameEntry::StationModule().IsStationOnline()) return ShowTip("63202");
    const double now = SteadySeconds();
    if (m_NextRescan && now < *m_NextRescan) return ShowTip("63218");
    ShowTip("63219");
    m_NextRescan = now + SecondsBetweenRescans;
    RunFree(Rescan());
}

void StationSetupForm::OnUpgradeStationButtonClickEvent() {
    const LocalFirmwareInfo& firmware = GameEntry::ExternalData().LocalUWBFirmwareInfo();
    if (firmware == LocalFirmwareInfo()) return ShowTip("12309");
    Entrance::Enter(UIFormId::UpgradeForm, UpgradePackage{.PackageInfo = firmware.ToPackageInfo(),
                                                          .PackageMode = PackageMode::UpgradeUWBFirmware,
                                                          .RelatedUGuiForm = this});
}

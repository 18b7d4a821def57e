#include "formation/console/FormationForm.h"

#include "base/drone/DismissDrones.h"
#include "base/forms/Ask.h"
#include "base/forms/DialogParams.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/frame/Now.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "formation/console/ConsoleButtons.h"
#include "formation/console/DetailSelection.h"
#include "formation/console/DeveloperPanel.h"
#include "formation/console/LocationModePanel.h"
#include "formation/console/steps/DanceUpload.h"
#include "formation/console/steps/SwarmTakeOff.h"
#include "formation/console/steps/TakeOffCheck.h"
#include "formation/dialogs/FormationLargeDialog.h"
#include "formation/tiles/SwarmTiles.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "station/StationModule.h"

static constexpr int TilesWithoutDance = 8;

FormationForm::FormationForm() : m_ProcedureMain(*GameEntry::Procedure().GetState<::ProcedureMain>()) {}
FormationForm::~FormationForm() = default;

void FormationForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_TipsText = Find<Label>("m_TipsText");
    m_DanceInformationText = Find<Label>("m_DanceInformationText");
    m_NoDronesPanel = Find<Widget>("m_NoDronesPanel");
    m_LoadingPanel = Find<Widget>("m_LoadingPanel");
    m_TilePanel = Find<Widget>("m_TilePanel");
    m_LargeDialog = std::make_unique<FormationLargeDialog>(*this);
    m_Tiles = std::make_unique<SwarmTiles>(*Find<RowList>("m_TileParent"));
    m_DetailSelection = std::make_unique<DetailSelection>(*this, *m_Tiles);
    m_LocationModePanel = std::make_unique<LocationModePanel>(*this);
    m_DeveloperPanel = std::make_unique<DeveloperPanel>(*this);
    m_Upload = std::make_unique<DanceUpload>(*this);
    m_TakeOffCheck = std::make_unique<TakeOffCheck>(*this);
    m_TakeOff = std::make_unique<SwarmTakeOff>(*this, *m_TakeOffCheck);
    m_Buttons = std::make_unique<ConsoleButtons>(*this, *m_Upload, *m_TakeOffCheck, *m_TakeOff);
}

void FormationForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Formation);
    GameEntry::Setting().Set(Choice::AutoAvoidance, false);  // a show flies close together
    GameEntry::ExternalData().LoadDanceStepInfos(m_ProcedureMain.StoreMode, CurrentLocationMode());
    m_Progress = FormationProgress::Preparing;
    m_DanceFileId = StoreDanceStepInfo().fileId;
    m_DanceStepFolderPath = m_ProcedureMain.DanceStepFolderPath;
    m_LargeDialog->CloseDialog();
    m_DetailSelection->Clear();
    m_LocationModePanel->Reset();
    m_DronePreparation.OnOpen();
    m_Upload->OnOpen();
    m_TakeOffCheck->OnOpen();
    m_TakeOff->OnOpen();
    Start(CloseLoadingForm());
}

// Until then the drones have been found.
Routine FormationForm::CloseLoadingForm() {
    co_await RealSeconds(3);
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(true));
}

void FormationForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    GameEntry::DroneMgr().RefreshCurrentAppMode(IsOwnGame() ? AppMode::Other : AppMode::Formation);
    m_TakeOff->OnClose();
    m_TakeOffCheck->OnClose();
    m_Upload->OnClose();
    m_ProcedureMain.IsUploadToCome = false;
    m_DronePreparation.OnClose();
    m_LocationModePanel->Reset();
    m_DetailSelection->Clear();
    m_LargeDialog->CloseDialog();
    m_FlightMonitor.Clear();
    m_Tiles->Clear();
}

void FormationForm::OnCover() {
    UGuiForm::OnCover();
    FadeOutAlpha(0.3f);
}

void FormationForm::OnReveal() {
    UGuiForm::OnReveal();
    FadeInAlpha(0.3f);
}

void FormationForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    FollowFlight();
    if (!m_TakeOff->IsSynchronizing()) m_DronePreparation.ReconnectToOnlineDevices();
    if (m_Progress == FormationProgress::Preparing && !GameEntry::DroneMgr().NetDeviceDict().empty()) StartSelfCheck();
    FollowSelectedDance();
    CompareStationsWithDance();
    m_ProcedureMain.IsUploadToCome = m_Progress <= FormationProgress::UploadDance;
    const int dronenum = StoreDanceStepInfo().dronenum;
    m_Tiles->ShowOrHideFormationItems(dronenum ? dronenum : TilesWithoutDance, StoreDanceStepInfo().fileId);
    m_DetailSelection->OnUpdate();
    m_Upload->OnUpdate();
    m_TakeOffCheck->OnUpdate();
    m_FlightMonitor.RefreshAbnormalStatusWhenFlying();
    m_TakeOff->OnUpdate();
    m_Buttons->OnUpdate();
    ShowProgress();
}

void FormationForm::StartSelfCheck() {
    m_SelfCheckSequence.Stop();
    m_SelfCheckSequence = Start(WaitSelfCheckTimeOut());
}

// The drones take a moment to link and to report.
Routine FormationForm::WaitSelfCheckTimeOut() {
    m_Progress = FormationProgress::Loading;
    co_await RealSeconds(2);
    m_Progress = FormationProgress::UploadDance;
}

// Drones that have flown lie anywhere, so the next take-off begins with the check and its plan again.
void FormationForm::FollowFlight() {
    const bool wasInFlight = std::exchange(m_PilotInFlight, GameEntry::DroneMgr().PilotInFlight());
    if (wasInFlight && !m_PilotInFlight) m_Progress = std::min(m_Progress, FormationProgress::TakeOffCheck);
}

// Another show has to be uploaded first.
void FormationForm::FollowSelectedDance() {
    if (std::exchange(m_DanceFileId, StoreDanceStepInfo().fileId) == m_DanceFileId) return;
    m_Progress = std::min(m_Progress, FormationProgress::UploadDance);
    m_Upload->Forget();
}

// Whoever chooses another show learns at once whether the stations have to move.
void FormationForm::CompareStationsWithDance() {
    const QString& folder = m_ProcedureMain.DanceStepFolderPath;
    if (folder.isEmpty() || folder == m_DanceStepFolderPath) return;
    m_DanceStepFolderPath = folder;
    const StationModule& stations = GameEntry::StationModule();
    if (CurrentLocationMode() != LocationMode::UWB || !stations.StationCalibrated()) return;
    // They stand right a little further out than the show goes.
    const int difference = stations.CheckStationRangeStatus(folder);
    if (difference == 0 || stations.CheckStationPostion(folder).grade == 1) return;
    ShowTip(difference < 0 ? "Formation.StationsTooFar" : "Formation.StationsTooNear");
}

void FormationForm::ShowProgress() const {
    m_NoDronesPanel->SetActive(m_Progress == FormationProgress::Preparing);
    m_LoadingPanel->SetActive(m_Progress == FormationProgress::Loading);
    m_TilePanel->SetActive(m_Progress >= FormationProgress::UploadDance);
    m_DeveloperPanel->SetActive(GameEntry::DroneMgr().DeveloperMode());

    m_TipsText->SetText(Text(TipsKey()));
    const QString name = GameEntry::ExternalData().GetDanceStepName(StoreDanceStepInfo());
    m_DanceInformationText->SetText(name.isEmpty() ? Text("60008")
                                                   : Text("60009", name, StoreDanceStepInfo().dronenum));
    const double remaining = m_PilotInFlight ? m_TakeOff->DanceEnd() - SteadySeconds() : 0;
    Root()->Set("remaining", remaining > 0 ? Format("{0:D2}:{1:D2}", int(remaining) / 60, int(remaining) % 60) : "");
}

const char* FormationForm::TipsKey() const {
    if (m_PilotInFlight) return GameEntry::DroneMgr().LostInFlight().empty() ? "50210" : "90106";
    switch (m_Progress) {
        case FormationProgress::Preparing:
            return "60001";
        case FormationProgress::Loading:
            return "60002";
        case FormationProgress::UploadDance:
            return "60003";
        case FormationProgress::Allready:
            return m_TakeOffCheck->IsSwarmReady() ? "60006" : "60005";
        default:
            return "60004";
    }
}

bool FormationForm::IsBusy() const { return m_PilotInFlight || m_TakeOff->HasBegun(); }

bool FormationForm::RefuseWhileFlying() const {
    const bool isFlying = m_PilotInFlight || m_TakeOff->IsAboutToFly();
    if (isFlying) UIExtension::OpenDialog(LandFirst());
    return isFlying;
}

// A take-off that has begun may reach the drones while the user reads the question. Who came from the screen in which a
// team programs its show has nothing to lose: its drones stay linked.
void FormationForm::OnReturnButtonClickEvent() {
    if (RefuseWhileFlying()) return;
    if (!IsOwnGame()) return Leave();
    Ask("20015", "60102", [this] {
        if (!RefuseWhileFlying()) Leave();
    });
}

void FormationForm::Leave() {
    m_TakeOffCheck->StopLinkedPlanesReportNumber();
    if (!IsOwnGame()) return Close();
    DismissDrones();
    m_ProcedureMain.GotoMenu();
}

bool FormationForm::IsOwnGame() const {
    const GameBase* game = m_ProcedureMain.CurrentGame();
    return !game || game->GameMode() == GameMode::FormationGame;
}

const FormationForm::LinkedPlanes& FormationForm::SortedLinkedPlanes() const { return m_Tiles->SortedLinkedPlanes(); }
const std::vector<FormationItem*>& FormationForm::FormationItems() const { return m_Tiles->FormationItems(); }

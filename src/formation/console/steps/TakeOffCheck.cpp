#include "formation/console/steps/TakeOffCheck.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/ui/Button.h"
#include "formation/console/FormationForm.h"
#include "formation/takeoff/DroneZero.h"
#include "formation/tiles/FormationItem.h"
#include "link/command/FormationCommands.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"
#include "station/StationModule.h"

using namespace CommunicationMgr::MavLink;

TakeOffCheck::TakeOffCheck(FormationForm& form)
    : m_Form(form),
      m_TakeOffCheckPanel(form.Root()->Find<Widget>("m_TakeOffCheckPanel")),
      m_PlacementPanel(form, *form.Root()->Find<Widget>("m_PlacementPanel")) {
    m_TakeOffCheckPanel->Find<Button>("m_CloseTakeOffCheckPanelButton")->onClick.ListenTo([this] {
        m_TakeOffCheckPanel->SetActive(false);
    });
    m_TakeOffCheckPanel->Find<Button>("m_ConfirmPlacementButton")->onClick.ListenTo([this] {
        OnConfirmPlacementButtonClickEvent();
    });
}

void TakeOffCheck::OnOpen() {
    m_DronesOutOfPlace.clear();
    m_AllPlaceAndDirectionNormal = m_DanceRangeNormal = false;
    m_TakeOffCheckPanel->SetActive(false);
    m_PlacementPanel.Initialize();
}

void TakeOffCheck::OnClose() {
    m_TakeOffCheckPanel->SetActive(false);
    m_PlacementPanel.Shutdown();
}

void TakeOffCheck::OnUpdate() {
    m_Readiness = SwarmReadiness::Of(m_Form.FormationItems(), m_Form.StoreDanceStepInfo().fileId,
                                     GameEntry::ExternalData().FullDanceStepInfos(), m_Form.CurrentLocationMode());
    if (!IsUWB() || m_Form.CurrentFormationProgress() <= FormationProgress::UploadDance) m_DronesOutOfPlace.clear();
    for (FormationItem* item : m_Form.FormationItems())
        item->IsOutOfPlace = item->NetDevice() && m_DronesOutOfPlace.contains(item->PlaneID());
}

bool TakeOffCheck::IsUWB() const { return m_Form.CurrentLocationMode() == LocationMode::UWB; }

bool TakeOffCheck::IsFit() const {
    return m_Readiness.AllDeviceHardwareNormal && m_Readiness.AllDeviceBatteryNormal &&
           m_Readiness.AllDeviceFirmwareNormal && m_Readiness.AllDeviceDanceNameNormal &&
           m_Readiness.AllDeviceDanceNameIsSelectedDanceName && m_Readiness.DanceMatchLocationMode &&
           (!IsUWB() || m_AllPlaceAndDirectionNormal);
}

bool TakeOffCheck::IsSwarmReady() const {
    return IsFit() && m_Readiness.AllDeviceLocationNormal && (!IsUWB() || m_DanceRangeNormal);
}

void TakeOffCheck::OnTakeOffCheckButtonClickEvent() {
    if (m_Form.SortedLinkedPlanes().empty()) return ShowTip("90019");
    if (RefuseWithoutDroneZero(*m_Form.ProcedureMain())) return;
    if (IsUWB() && !CheckStations()) return;
    if (m_Form.StoreDanceStepInfo().fileId.isEmpty()) return ShowTip("60008");
    m_TakeOffCheckPanel->SetActive(true);
    const ProcedureMain& main = *m_Form.ProcedureMain();
    m_PlacementPanel.RefreshPlacementPanel(main.DanceStepFolderPath, main.StoreMode, m_Form.StoreDanceStepInfo(),
                                           PlacementPanel::Alignment::Left);
}

bool TakeOffCheck::CheckStations() {
    const auto [isOk, grade, deviation] =
        GameEntry::StationModule().CheckStationPostion(m_Form.ProcedureMain()->DanceStepFolderPath);
    m_DanceRangeNormal = isOk;
    if (!isOk) {
        GameEntry::ShowMessageMgr().ShowBlackTipFormat_L(grade == 4 ? "63033" : "63024", 2.5f, std::abs(deviation));
    } else if (grade > 1) {
        GameEntry::ShowMessageMgr().ShowBlackTip(Text("63030") + QString::number(grade));
    }
    return isOk;
}

void TakeOffCheck::OnConfirmPlacementButtonClickEvent() {
    m_TakeOffCheckPanel->SetActive(false);
    m_Form.UpdateFormationFormByFormationProgress(FormationProgress::TakeOffCheck);
    m_Form.LargeDialog().RefreshLargeDialog({.Status = DialogStatus::Working,
                                             .Title = Text("60004"),
                                             .Message = Text("60062"),
                                             .CancelButtonText = Text("60063"),
                                             .OnClickCancel = [this] {
                                                 StopLinkedPlanesReportNumber();
                                                 m_Form.UpdateFormationFormByFormationProgress(
                                                     FormationProgress::AbortTakeOffCheck);
                                             }});
    StopLinkedPlanesReportNumber();
    m_ReportNumberSequence = m_Form.Start(LinkedPlanesReportNumber());
}

Routine TakeOffCheck::LinkedPlanesReportNumber() {
    const FormationForm::LinkedPlanes planes = m_Form.SortedLinkedPlanes();
    for (const auto& plane : planes) {
        m_Form.LargeDialog().ShowPlaneId(plane->PlaneID());
        plane->TCP_SendML(GetFormationCmd_Set_RGB(1, FormationCmdMode::Program, 255, 128, 0, MAV_RGB_STATUS::FAST_BLINK,
                                                  plane->PlaneID()));
        co_await RealSeconds(1);
        plane->TCP_SendML(GetFormationCmd_Cancel_RGB(plane->PlaneID()));
        co_await RealSeconds(0.2);
    }
    if (m_Form.CurrentFormationProgress() == FormationProgress::TakeOffCheck) OpenCheckResultDialog();
}

void TakeOffCheck::StopLinkedPlanesReportNumber() {
    if (!m_ReportNumberSequence.IsRunning()) return;
    m_ReportNumberSequence.Stop();
    for (const auto& plane : m_Form.SortedLinkedPlanes())
        plane->TCP_SendML(GetFormationCmd_Cancel_RGB(plane->PlaneID()));
}

void TakeOffCheck::OpenCheckResultDialog() {
    CheckPlaces();
    m_Form.LargeDialog().RefreshLargeDialog({.Title = Text("60004"),
                                             .RetryButtonText = Text("60064"),
                                             .ConfirmButtonText = Text("90002"),
                                             .OnClickRetry = [this] { OnTakeOffCheckButtonClickEvent(); },
                                             .OnClickConfirm = [this] { OnConfirmCheckResult(); },
                                             .CheckResultArray = CheckResults()});
}

void TakeOffCheck::CheckPlaces() {
    const ProcedureMain& main = *m_Form.ProcedureMain();
    m_AllPlaceAndDirectionNormal = IsUWB() && main.IsAllPlaceNormal();
    m_DronesOutOfPlace = IsUWB() ? main.DronesOutOfPlace() : std::set<int>();
}

// As in "Drone 3, 7: Low battery".
static QString FaultOf(const auto& planeIds, const char* fault) {
    QStringList numbers;
    for (const int planeId : planeIds) numbers.append(QString::number(planeId));
    return numbers.isEmpty() ? Text(fault) : Text("60025", numbers.join(", ")) + ": " + Text(fault);
}

// Of two drones with one number only one gets its file, however often that is sent, and a show has files for its own
// numbers only.
QString TakeOffCheck::DanceFault(const char* usual) const {
    if (!m_Readiness.AllLinkedPlaneIdNormal) return Text("60043");
    std::set<int> others;
    for (const auto& plane : m_Form.SortedLinkedPlanes()) others.insert(plane->PlaneID());
    for (const quint32 planeId : ExternalDataComponent::GetDanceStepIds(m_Form.ProcedureMain()->DanceStepFolderPath))
        others.erase(int(planeId));
    return FaultOf(others, others.empty() ? usual : "Formation.NotInShow");
}

// Without a heading no drone is at fault.
QString TakeOffCheck::PlaceFault() const {
    const bool hasHeading = m_Form.ProcedureMain()->Yaw != ProcedureMain::YawNotSet;
    return hasHeading ? FaultOf(m_DronesOutOfPlace, "60113") : Text("Formation.NoHeading");
}

std::vector<CheckResult> TakeOffCheck::CheckResults() const {
    const SwarmReadiness& swarm = m_Readiness;
    const auto result = [](bool success, const char* successKey, const QString& failure) {
        return CheckResult{success, success ? Text(successKey) : failure};
    };
    const QString fault =
        swarm.AllDeviceHardwareNormal ? FaultOf(swarm.LowBatteryOrUnReadyStatusPlaneIds, "50023") : Text("60066");
    std::vector results{
        result(swarm.AllDeviceHardwareNormal && swarm.AllDeviceBatteryNormal, "60065", fault),
        result(swarm.AllDeviceFirmwareNormal, "60067", Text("60068")),
        result(swarm.AllDeviceDanceNameNormal && swarm.AllDeviceDanceNameIsSelectedDanceName, "60069",
               DanceFault(swarm.AllDeviceDanceNameNormal ? "60074" : "60070")),
        result(swarm.DanceMatchLocationMode, "60071", Text("60072")),
        result(swarm.AllDeviceLocationNormal, IsUWB() ? "60116" : "60114", Text(IsUWB() ? "60117" : "60115"))};
    if (IsUWB()) {
        results.push_back(result(m_AllPlaceAndDirectionNormal, "60112", PlaceFault()));
        results.push_back(result(m_DanceRangeNormal, "60118", Text("60119")));
    }
    return results;
}

void TakeOffCheck::OnConfirmCheckResult() {
    m_Form.UpdateFormationFormByFormationProgress(IsFit() ? FormationProgress::Allready
                                                          : FormationProgress::TakeOffCheck);
}

bool TakeOffCheck::CheckAllDevicesInNormalStatusWhenTakeOff() {
    if (RefuseWithoutDroneZero(*m_Form.ProcedureMain())) return false;
    CheckPlaces();
    const std::pair<bool, QString> checks[]{
        {m_Readiness.AllDeviceFirmwareNormal, Text("60048")},
        {m_Readiness.AllDeviceDanceNameNormal, DanceFault("60070")},
        {m_Readiness.DanceMatchLocationMode, Text("60072")},
        {m_Readiness.AllDeviceDanceNameIsSelectedDanceName, DanceFault("60074")},
        {m_Readiness.AllDeviceLocationNormal, Text(IsUWB() ? "60117" : "60115")},
        {!IsUWB() || m_AllPlaceAndDirectionNormal, PlaceFault()},
        {!IsUWB() || m_DanceRangeNormal, Text("60119")},
        {m_Readiness.AllLinkedPlaneIdNormal, Text("60043")},
    };
    for (const auto& [isNormal, tip] : checks) {
        if (isNormal) continue;
        GameEntry::ShowMessageMgr().ShowBlackTip(tip);
        return false;
    }
    return true;
}

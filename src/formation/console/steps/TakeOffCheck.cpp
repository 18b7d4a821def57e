#include "formation/console/steps/TakeOffCheck.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/ui/Button.h"
#include "formation/console/FormationForm.h"
#include "formation/console/steps/DanceUpload.h"
#include "formation/dialogs/FormationLargeDialog.h"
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
    for (const FormationItem* item : m_Form.FormationItems())
        if (item->NetDevice() && m_Form.Upload().HoldsOther(*item->NetDevice()))
            m_Readiness.AllDeviceDanceNameNormal = false;
}

bool TakeOffCheck::IsUWB() const { return m_Form.CurrentLocationMode() == LocationMode::UWB; }

bool TakeOffCheck::IsSwarmReady() const {
    const bool isNormal = m_Readiness.AllDeviceHardwareNormal && m_Readiness.AllDeviceFirmwareNormal &&
                          m_Readiness.AllDeviceDanceNameNormal && m_Readiness.DanceMatchLocationMode &&
                          m_Readiness.AllDeviceLocationNormal;
    return isNormal && (!IsUWB() || (m_AllPlaceAndDirectionNormal && m_DanceRangeNormal));
}

void TakeOffCheck::OnTakeOffCheckButtonClickEvent() {
    if (m_Form.SortedLinkedPlanes().empty()) return ShowTip("90019");
    if (IsUWB() && !CheckStations()) return;
    if (m_Form.StoreDanceStepInfo().fileId.isEmpty()) return ShowTip("60008");
    m_TakeOffCheckPanel->SetActive(true);
    const ProcedureMain& main = *m_Form.ProcedureMain();
    m_PlacementPanel.RefreshPlacementPanel(main.DanceStepFolderPath, main.StoreMode, m_Form.StoreDanceStepInfo(),
                                           PlacementPanel::Alignment::Left);
}

bool TakeOffCheck::CheckStations() {
    if (!GameEntry::DroneMgr().GetZeroLinkedPlaneAndStartEndId().zeroPlane) {
        ShowTip("Formation.NoDroneZero");
        return false;
    }
    const auto [isOk, grade, deviation] =
        GameEntry::StationModule().CheckStationPostion(m_Form.ProcedureMain()->DanceStepFolderPath);
    m_DanceRangeNormal = isOk;
    if (grade == 1) return isOk;
    if (isOk) {
        GameEntry::ShowMessageMgr().ShowBlackTip(Text("63030") + QString::number(grade));
        return true;
    }
    const QString tip = grade == 2 ? "63030" : grade == 3 ? "63032" : grade == 4 ? "63033" : "63024";
    GameEntry::ShowMessageMgr().ShowBlackTipFormat_L(tip, 2.5f, std::abs(deviation));
    return false;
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
    m_AllPlaceAndDirectionNormal = IsUWB() && m_Form.ProcedureMain()->IsAllPlaceNormal();
    std::vector<bool> results{m_Readiness.AllDeviceHardwareNormal, m_Readiness.AllDeviceFirmwareNormal,
                              m_Readiness.AllDeviceDanceNameNormal, m_Readiness.DanceMatchLocationMode,
                              m_Readiness.AllDeviceLocationNormal};
    if (IsUWB()) results.insert(results.end(), {m_AllPlaceAndDirectionNormal, m_DanceRangeNormal});
    m_Form.LargeDialog().RefreshLargeDialog({.Title = Text("60004"),
                                             .RetryButtonText = Text("60064"),
                                             .ConfirmButtonText = Text("90002"),
                                             .OnClickRetry = [this] { OnTakeOffCheckButtonClickEvent(); },
                                             .OnClickConfirm = [this] { OnConfirmCheckResult(); },
                                             .LocationMode = m_Form.CurrentLocationMode(),
                                             .CheckResultArray = std::move(results)});
}

void TakeOffCheck::OnConfirmCheckResult() {
    const bool isPassed = m_Readiness.AllDeviceHardwareNormal && m_Readiness.AllDeviceFirmwareNormal &&
                          m_Readiness.AllDeviceDanceNameNormal && m_Readiness.DanceMatchLocationMode &&
                          (!IsUWB() || m_AllPlaceAndDirectionNormal);
    m_Form.UpdateFormationFormByFormationProgress(isPassed ? FormationProgress::Allready
                                                           : FormationProgress::TakeOffCheck);
}

bool TakeOffCheck::CheckAllDevicesInNormalStatusWhenTakeOff() {
    m_AllPlaceAndDirectionNormal = IsUWB() && m_Form.ProcedureMain()->IsAllPlaceNormal();
    const std::pair<bool, const char*> checks[]{
        {m_Readiness.AllDeviceFirmwareNormal, "60048"},
        {m_Readiness.AllDeviceDanceNameNormal, "60070"},
        {m_Readiness.DanceMatchLocationMode, "60072"},
        {m_Readiness.AllDeviceDanceNameIsSelectedDanceName, "60074"},
        {m_Readiness.AllDeviceLocationNormal, IsUWB() ? "60117" : "60115"},
        {!IsUWB() || m_AllPlaceAndDirectionNormal, "60113"},
        {!IsUWB() || m_DanceRangeNormal, "60119"},
        {m_Readiness.AllLinkedPlaneIdNormal, "60043"},
    };
    for (const auto& [isNormal, tip] : checks) {
        if (isNormal) continue;
        ShowTip(tip);
        return false;
    }
    return true;
}

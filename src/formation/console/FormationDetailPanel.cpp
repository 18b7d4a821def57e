#include "formation/console/FormationDetailPanel.h"

#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/offers/UpgradeRules.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "formation/tiles/FormationItem.h"
#include "link/DroneManager.h"
#include "station/StationModule.h"

#include <algorithm>

using namespace CommunicationMgr::MavLink;

static const QColor RedColor("#f55555");
static constexpr double RefreshingTimeOut = 1;  // seconds
static constexpr int MostLocationClicks = 3;    // with the codes on the mat; then only a restart helps

FormationDetailPanel::FormationDetailPanel(FormationForm& form)
    : Panel(form, *form.Root()->Find<Widget>("m_DetailPanel")),
      m_Console(form),
      m_Battery(Root()),
      m_ModifyPlaneIdPanel(form) {
    OnClick("m_ModifyButton", [this] {
        if (IsOnGround()) m_ModifyPlaneIdPanel.Open(m_NetDevice);
    });
    OnClick("m_StatusButton", [this] { Entrance::Enter(UIFormId::StatusForm, m_NetDevice); });
    OnClick("m_LocationButton", [this] { OnLocationButtonClickEvent(); });
    OnClick("m_LightButton", [this] { OnLightButtonClickEvent(); });
    OnClick("m_CalibrateButton", [this] { OpenCalibration(UIFormId::CalibrateForm); });
    OnClick("m_MagnetometerButton", [this] { OpenCalibration(UIFormId::MagnetometerForm); });
    OnClick("m_TakeOffButton", [this] { OnTakeOffButtonClickEvent(); });
    OnClick("m_RebootButton", [this] { OnRebootButtonClickEvent(); });
    m_ModifyPlaneIdPanel.onNumberSent.ListenTo([this] { CloseFormationDetailPanelEvent.Invoke(); });
}

void FormationDetailPanel::Initialize(const FormationItem& item) {
    m_NetDevice = item.NetDevice();
    m_LocationButtonClickNumbers = 0;
    m_RefreshingUntil = 0;
    m_TimeToNoticeTakeOff.Begin(1);
    m_LightOn = m_NetDevice->RGBStatus() == 1;
    m_ModifyPlaneIdPanel.Close();
    Refresh(item);
    SetActive(true);
}

void FormationDetailPanel::Shutdown() {
    m_ModifyPlaneIdPanel.Close();
    SetActive(false);
    m_NetDevice.reset();
}

void FormationDetailPanel::Refresh(const FormationItem& item) {
    const bool isReady = item.HardwareStatus && item.NormalBattery && item.NormalStatus;
    Root().Set("usesStations", m_Console.CurrentLocationMode() == LocationMode::UWB);
    Root().Set("lightOn", m_LightOn);
    Find<Label>("m_PlaneIdText")->SetText(Text("60025", item.PlaneID()));
    Find<Label>("m_DetectText")->SetText(Text(isReady ? "60006" : "60005"));
    Root().Set("ready", isReady);
    m_Battery.Show(m_NetDevice->BatteryVolume());
    Find<Label>("m_StatusButtonText")
        ->SetText(Format("<color={0}>{1}</color>", item.HardwareStatus ? "#2CBEA0" : "#F55555",
                         Text(item.HardwareStatus ? "60027" : "60028")));
    ShowVersions(item);
    ShowDanceName(item);
    RefreshLocationStatus(item);
    RefreshTakeOffButton();
}

static QString StationVersionText() {
    const auto& stations = GameEntry::StationModule().StationInfos();
    const QString version = stations.empty() ? QString() : stations.front().Version();
    return version.isEmpty() ? version : 'V' + version;
}

void FormationDetailPanel::ShowVersions(const FormationItem& item) const {
    auto* text = Find<Label>("m_FirmwareVersionText");
    text->SetText('V' + UpgradeRules::DottedVersion(m_NetDevice->SystemVersion(), m_NetDevice->FirmwareVersion()));
    text->SetColor(item.SameFirmwareVersion ? Qt::white : RedColor);
    Find<Label>("m_StationVersionText")->SetText(StationVersionText());
}

// A drone tells only the number of its show.
void FormationDetailPanel::ShowDanceName(const FormationItem& item) const {
    const QString fileId = m_NetDevice->DanceFileID();
    const auto& catalogue = GameEntry::ExternalData().FullDanceStepInfos();
    const auto show = std::ranges::find(catalogue, fileId, &DanceStepInfo::fileId);
    const QString name = show == catalogue.end() ? QString() : GameEntry::ExternalData().GetDanceStepName(*show);
    auto* text = Find<Label>("m_DanceNameText");
    text->SetText(fileId == ::NetDevice::NoDance ? QString() : name.isEmpty() ? fileId : name);
    text->SetColor(item.SameDanceName && !item.UploadDanceFailure ? Qt::white : RedColor);
}

void FormationDetailPanel::RefreshLocationStatus(const FormationItem& item) const {
    const bool isRefreshing = SteadySeconds() < m_RefreshingUntil;
    Root().Set("located", item.LocationNormal);
    Root().Set("refreshing", isRefreshing);
    Find<Button>("m_LocationButton")->SetInteractable(!isRefreshing);
}

// Who taps a tile twice doesn't mean this button, and who taps "Land" until the drone is down doesn't want it to take
// off again.
void FormationDetailPanel::RefreshTakeOffButton() {
    m_IsFlying = m_NetDevice->StaysUp();
    if (!m_NetDevice->OnGround()) m_TimeToNoticeTakeOff.Begin();
    const bool mayTakeOff = !m_Console.IsBusy() && m_TimeToNoticeTakeOff.IsOver();
    Root().Set("flying", m_IsFlying);
    Find<Button>("m_TakeOffButton")->SetInteractable(m_IsFlying || mayTakeOff);
}

bool FormationDetailPanel::IsOnGround() const {
    const bool isOnGround = m_NetDevice->OnGround();
    if (!isOnGround) ShowTip("90025");
    return isOnGround;
}

void FormationDetailPanel::OnLocationButtonClickEvent() {
    if (!IsOnGround()) return;
    const bool usesMat = m_Console.CurrentLocationMode() == LocationMode::QR;
    if (usesMat && ++m_LocationButtonClickNumbers > MostLocationClicks) return ShowTip("60121");
    m_RefreshingUntil = SteadySeconds() + RefreshingTimeOut;
    m_NetDevice->TCP_SendML(Plane_Cmd_SWITCH_QR(usesMat, m_NetDevice->PlaneID()), false);
}

void FormationDetailPanel::OnLightButtonClickEvent() {
    m_LightOn = !m_LightOn;
    m_NetDevice->TCP_SendML(GetMLS_Formation_Cmd(m_LightOn ? ENABLE_LED : DISABLE_LED, m_NetDevice->PlaneID()));
}

void FormationDetailPanel::OpenCalibration(UIFormId form) const {
    if (IsOnGround()) Entrance::Enter(form, m_NetDevice);
}

void FormationDetailPanel::OnTakeOffButtonClickEvent() {
    const uint16_t planeId = m_NetDevice->PlaneID();
    constexpr int16_t Height = 100;  // centimetres
    if (m_IsFlying) {
        m_NetDevice->TCP_SendML(GetFormationCmd_LAND(FormationCmdMode::Program, planeId));
        GameEntry::DroneMgr().LandOnceBack(m_NetDevice->SN());
    } else {
        if (GameEntry::DroneMgr().ForceDownloadAndUpgradePilotFirmware(std::vector{m_NetDevice})) return;
        m_NetDevice->TCP_SendML(GetFormationCmd_OneKeyTakeoff(Height, 0, FormationCmdMode::Program, planeId));
        m_NetDevice->TakesOff();
    }
    ShowTip(m_IsFlying ? "60076" : "62009");
}

void FormationDetailPanel::OnRebootButtonClickEvent() {
    if (!IsOnGround()) return;
    m_NetDevice->TCP_SendML(Plane_Cmd_Reboot(m_NetDevice->PlaneID()));
    ShowTip("60077");
    CloseFormationDetailPanelEvent.Invoke();
}

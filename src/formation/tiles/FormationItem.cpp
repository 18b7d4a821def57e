/*
 * Judges a linked drone from its own readings and from how its owner says it compares with the
 * swarm, and shows the result as a tile. Initialize gives the tile its drone; OnUpdate then
 * refreshes the public flags, folds them into one Readiness and draws it. UploadDanceFailure,
 * IsOutOfPlace and WaitsForDance must be set before OnUpdate, which reads them. Clicks change
 * Selected, which is drawn at the next update.
 */
#include "formation/tiles/FormationItem.h"

#include "base/GameEntry.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "play/ProcedureMain.h"

static constexpr int LeastBattery = 10;          // percent
static constexpr qint64 LeastStorage = 512'001;  // kilobytes

static bool IsHardwareNormal(const NetDevice& drone, bool needsCompass) {
    const mavlink_plane_status_t status = drone.t231();
    // Both numbers are widened to signed 64 bits first, so that more occupied than capacity gives
    // a negative rest and fails instead of wrapping to a huge one.
    const bool hasStorage = qint64(status.capacity) - qint64(status.occupied) >= LeastStorage;
    const bool isTempered = drone.Temperature() >= 1 && drone.Temperature() < 80;
    return drone.DroneStatus() != NetDevice::Standby && drone.FirmwareVersion() != 0 && drone.IMUStatus() &&
           drone.FlowStatus() && drone.PressureStatus() && drone.TOFStatus() &&
           (!needsCompass || drone.MagnetometerStatus()) && isTempered && hasStorage;
}

FormationItem::FormationItem(Widget& widget)
    : m_Widget(widget), m_PlaneIdText(widget.Find<Label>("m_PlaneIdText")), m_Battery(widget) {
    widget.Find<Button>("m_BackgroundButton")->onClick.ListenTo([this] { OnClick(); });
}

void FormationItem::Initialize(std::shared_ptr<::NetDevice> netDevice, bool multiSelect) {
    m_NetDevice = std::move(netDevice);
    m_MultiSelect = multiSelect;
}

void FormationItem::Shutdown() {
    m_NetDevice.reset();
    m_MultiSelect = Selected = UploadDanceFailure = IsOutOfPlace = false;
}

void FormationItem::OnClick() {
    // Without multi-select a second click leaves the tile selected and reports it again; with it a
    // click toggles, and deselecting stays silent.
    Selected = !m_MultiSelect || !Selected;
    if (Selected) InfoButtonClickEvent.Invoke(*this);
}

void FormationItem::OnUpdate(bool normalStatus, bool sameFirmwareVersion, bool sameDanceName) {
    if (!m_NetDevice) {
        m_MultiSelect = UploadDanceFailure = IsOutOfPlace = WaitsForDance = false;
        HardwareStatus = NormalStatus = SameFirmwareVersion = SameDanceName = LocationNormal = NormalBattery = false;
        return Show(Readiness::None);
    }
    NormalStatus = normalStatus;
    SameFirmwareVersion = sameFirmwareVersion;
    SameDanceName = sameDanceName;
    const bool usesStations = GameEntry::Procedure().GetState<ProcedureMain>()->LocationMode == LocationMode::UWB;
    // True when just one of the two holds: a QR location without stations, or stations without a
    // QR location.
    LocationNormal = m_NetDevice->QRLocationStatus() != usesStations;
    NormalBattery = m_NetDevice->BatteryVolume() >= LeastBattery;
    HardwareStatus = IsHardwareNormal(*m_NetDevice, usesStations);
    Show(GetReadiness());
}

FormationItem::Readiness FormationItem::GetReadiness() const {
    const bool isFit = HardwareStatus && NormalBattery && LocationNormal;
    // Faults come first, so a drone with 9 percent battery is Abnormal even while it waits for its
    // show.
    if (!isFit || UploadDanceFailure || IsOutOfPlace) return Readiness::Abnormal;
    if (NormalStatus) return Readiness::Normal;
    return WaitsForDance ? Readiness::WaitsForDance : Readiness::Abnormal;
}

void FormationItem::Show(Readiness readiness) {
    m_Widget.Set("selected", Selected);
    m_Widget.Set("readiness", int(readiness));
    m_PlaneIdText->SetText(m_NetDevice ? QString::number(PlaneID()) : QString());
    m_Battery.Show(m_NetDevice ? std::optional<int>(m_NetDevice->BatteryVolume()) : std::nullopt);
}

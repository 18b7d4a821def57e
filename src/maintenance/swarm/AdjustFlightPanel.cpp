#include "maintenance/swarm/AdjustFlightPanel.h"

#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/QuitGuard.h"
#include "base/tips/ShowTip.h"
#include "base/utility/DateTimeUtility.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "formation/takeoff/DroneZero.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"
#include "station/StationModule.h"

#include <algorithm>

using namespace CommunicationMgr::MavLink;

static constexpr double SecondsToTakeOff = 5;  // from the moment at which the drones set their clocks
static constexpr double SecondsToReachEveryone = 0.2;

AdjustFlightPanel::AdjustFlightPanel(FormLogic& form, const DroneSelection& selection)
    : Panel(form, *form.Root()->Find<Widget>("m_AdjustFlightPanel")),
      m_Selection(selection),
      m_FlyDanceButton(Find<Button>("m_FlyDanceButton")),
      m_HoverButton(Find<Button>("m_HoverButton")),
      m_Ordered(GameEntry::Base().GetClock()),
      m_QuitReason(GameEntry::QuitGuard().Add(
          {.holds = [this] { return IsAboutToFly(); }, .dialog = [](const auto&) { return LandFirst(); }})) {
    OnClick("m_FlyDanceButton", [this] { OnFlyDanceButtonClickEvent(); });
    OnClick("m_HoverButton", [this] { OnHoverButtonClickEvent(); });
    OnClick("m_AllLandButton", [this] { OnAllLandButtonClickEvent(); });
}

void AdjustFlightPanel::OnUpdate(float, float) {
    const bool isBusy = m_TakeOffSequence.IsRunning() || IsAboutToFly() || GameEntry::DroneMgr().PilotInFlight();
    m_FlyDanceButton->SetInteractable(!isBusy && m_ProcedureMain);
    m_HoverButton->SetInteractable(!isBusy);
}

void AdjustFlightPanel::OnFlyDanceButtonClickEvent() {
    if (m_Selection.NoneDeviceSelected()) return;
    const ProcedureMain& main = *m_ProcedureMain;
    if (main.IsUploadToCome && !main.DanceStepInfo.fileId.isEmpty()) return ShowTip("60074");
    if (!m_Selection.AllSameDanceFileID()) return ShowTip("60070");
    // Only a chosen show tells where it lies on the mat. One that they still hold would begin beside its place.
    const bool hasShow = GameEntry::DroneMgr().GetMaxSameValue().maxSameDanceFileID != NetDevice::NoDance;
    if (hasShow && main.DanceStepInfo.fileId.isEmpty()) return ShowTip("60008");
    if (!m_Selection.AllHaveLatestDance()) return ShowTip("60074");
    if (main.LocationMode == LocationMode::UWB && !IsStationReady()) return;
    if (RefuseWithoutDroneZero(main)) return;
    if (GameEntry::DroneMgr().ForceDownloadAndUpgradePilotFirmware(m_Selection.GetSelectedNetDevices())) return;
    m_Ordered.StopLanding();
    m_TakeOffSequence.Stop();
    m_TakeOffSequence = Start(PrepareAndTakeOff());
    ShowTip("62009");
}

bool AdjustFlightPanel::IsStationReady() const {
    const StationModule& stations = GameEntry::StationModule();
    if (!stations.IsStationOnline()) {
        ShowTip("63031");
    } else if (!stations.StationCalibrated()) {
        ShowTip("63024");
    }
    return stations.IsStationOnline() && stations.StationCalibrated();
}

// A drone without its way to find its place would drift into the others.
static bool FindsItsPlace(const NetDevice& drone, LocationMode mode) {
    const bool needsQR = mode == LocationMode::QR;
    if (drone.QRLocationStatus() == needsQR) return true;
    Log::Error(Format(needsQR ? "SN:{0},PlaneID:{1},二维码模式下未开启二维码定位,不允许飞机起飞!"
                              : "SN:{0},PlaneID:{1},无线定位模式下开启了二维码定位,,不允许飞机起飞!",
                      drone.SN(), drone.PlaneID()));
    return false;
}

Routine AdjustFlightPanel::PrepareAndTakeOff() {
    const auto now = int64_t(DateTimeUtility::GetMillisecond(WallTime()));
    const ProcedureMain& main = *m_ProcedureMain;
    const auto [x, y, z, yaw, startId, endId] =
        GameEntry::DroneMgr().GetAuxSetUp(main.DanceStepFolderPath, main.LocationMode, main.StoreMode);
    const PlaneIds ids(startId, endId);
    DroneSelection::Drones drones = m_Selection.GetSelectedNetDevices();
    SendToPrepared(drones, GetFormationCmd_AUX_SETUP(x, y, z, yaw, ids));
    co_await RealSeconds(1);

    // The clocks are a second late from here on, all of them alike. Nobody waits for the answers.
    mavlink_formation_cmd_t timeSync = GetFormationCmd_TIME_SYNC(now, ids);
    timeSync.ack = 0;
    SendToPrepared(drones, timeSync);
    const double moment = SteadySeconds() + SecondsToTakeOff;
    co_await RealSeconds(1);

    SendToPrepared(drones, GetFormationCmd_PREPARE(ids));
    co_await RealSeconds(1);

    if (SteadySeconds() > moment - SecondsToReachEveryone) {  // as after a phone slept
        ShowTip("Formation.TakeOffMissed");
        co_return;
    }
    std::erase_if(drones, [&](const auto& drone) { return !FindsItsPlace(*drone, main.LocationMode); });
    SendToPrepared(drones, GetFormationCmd_Takeoff(now + int64_t(SecondsToTakeOff * 1000), ids));
    for (const auto& drone : drones) m_Ordered.Expect(*drone, moment);
}

// Who has been deselected or lost since the beginning stays on the ground, and so does who wasn't there for all steps.
void AdjustFlightPanel::SendToPrepared(DroneSelection::Drones& prepared, const mavlink_formation_cmd_t& command) const {
    const DroneSelection::Drones selected = m_Selection.GetSelectedNetDevices();
    std::erase_if(prepared, [&](const auto& drone) { return !std::ranges::count(selected, drone); });
    SendTo(prepared, command);
}

void AdjustFlightPanel::OnHoverButtonClickEvent() {
    if (m_Selection.NoneDeviceSelected()) return;
    const DroneSelection::Drones drones = m_Selection.GetSelectedNetDevices();
    if (GameEntry::DroneMgr().ForceDownloadAndUpgradePilotFirmware(drones)) return;
    m_TakeOffSequence.Stop();
    m_Ordered.StopLanding();
    ShowTip("60032", 1);
    constexpr int16_t Centimetres = 100;
    SendTo(drones, GetFormationCmd_OneKeyTakeoff(Centimetres, 0, FormationCmdMode::Program, AllPlaneIds()));
    for (const auto& drone : drones) m_Ordered.Expect(*drone, SteadySeconds());
}

static Routine SendLand(const DroneManager& droneMgr) {
    const mavlink_formation_cmd_t land = GetFormationCmd_LAND(FormationCmdMode::Program, AllPlaneIds());
    for (int i = 0; i < 3; ++i) {
        droneMgr.TCP_GroupCastML(land);
        co_await RealSeconds(0.3);
    }
}

void AdjustFlightPanel::OnAllLandButtonClickEvent() {
    m_TakeOffSequence.Stop();
    m_Ordered.Land(GameEntry::DroneMgr(), SendLand);
}

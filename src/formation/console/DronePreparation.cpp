#include "formation/console/DronePreparation.h"

#include "base/GameEntry.h"
#include "engine/frame/Now.h"
#include "engine/frame/StateMachine.h"
#include "link/device/DeviceEvents.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"

using namespace CommunicationMgr::MavLink;

static constexpr double ReConnectInterval = 6;  // seconds

// A drone that flies already, as after the application was restarted in a show, would lose its place.
static Routine SendSwitchQRAndAvoidanceMavlinkMsg(std::shared_ptr<NetDevice> drone) {
    const ProcedureMain& main = *GameEntry::Procedure().GetState<ProcedureMain>();
    co_await RealSeconds(0.7);
    if (!drone->ReportsGround()) co_return;
    drone->TCP_SendML(Plane_Cmd_SWITCH_QR(main.LocationMode == LocationMode::QR, drone->PlaneID()));
    co_await RealSeconds(0.1);
    drone->TCP_SendML(GetFormationCmd_Disable_Avoidance(drone->PlaneID()));

    // One that was lost after it was told to take off does so with the set-up of its show, as do all others.
    const bool needsHeading = main.LocationMode == LocationMode::UWB && main.Yaw != ProcedureMain::YawNotSet;
    if (!needsHeading || !drone->OnGround()) co_return;
    co_await RealSeconds(0.1);
    drone->TCP_SendML(GetFormationCmd_AUX_SETUP(0, 0, 0, main.Yaw, drone->PlaneID()));
}

DronePreparation::DronePreparation() : m_Events(GameEntry::Event()) {}

void DronePreparation::OnOpen() {
    m_Events.Subscribe(this, &DronePreparation::OnDroneConnected);
    for (const auto& [address, plane] : GameEntry::DroneMgr().UdpPlaneDict())
        Start(SendSwitchQRAndAvoidanceMavlinkMsg(plane->NetDevice()));
    ConnectToOnlineDevices();
}

void DronePreparation::OnClose() {
    m_Events.Clear();
    StopRoutines();
}

void DronePreparation::OnDroneConnected(const EventSender&, const ConnectedDeviceEventArgs& e) {
    Start(SendSwitchQRAndAvoidanceMavlinkMsg(e.NetDevice));
}

void DronePreparation::ReconnectToOnlineDevices() {
    const bool isAnyHeard = !GameEntry::DroneMgr().NetDeviceDict().empty();
    if (!isAnyHeard) m_LastAttempt = SteadySeconds();
    if (SteadySeconds() - m_LastAttempt >= ReConnectInterval) ConnectToOnlineDevices();
}

void DronePreparation::ConnectToOnlineDevices() {
    m_LastAttempt = SteadySeconds();
    for (const auto& [address, drone] : GameEntry::DroneMgr().NetDeviceDict()) {
        const bool isFree = drone->BindClient() == NetDevice::Nobody && drone->ConncetState() == LinkState::Idle;
        if (isFree && !drone->HasOwnNetwork()) GameEntry::DroneMgr().TryConnect(drone);
    }
}

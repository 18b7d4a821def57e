#include "maintenance/swarm/AdjustDancePanel.h"

#include "link/DroneManager.h"
#include "maintenance/swarm/DroneSelection.h"

using namespace CommunicationMgr::MavLink;

static void EnableOrDisableBattery(bool isOn) {
    DroneManager& drones = GameEntry::DroneMgr();
    const PlaneIds ids = AllPlaneIds();
    drones.TCP_GroupCastML(isOn ? GetFormationCmd_ENABLE_BATTERY_FS(ids) : GetFormationCmd_DISABLE_BATTERY_FS(ids));
    drones.UpdateMinBattery(isOn, GameEntry::Setting().Get(Choice::LowPower));
}

AdjustDancePanel::AdjustDancePanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_AdjustDancePanel")), m_Settings(Root()) {
    m_Settings.AddSwitch("m_AutoLandButton", Choice::AutoLand, EnableOrDisableBattery);
}

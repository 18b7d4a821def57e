#include "piloting/flight/TakeOffButton.h"

#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/data/Settings.h"
#include "link/DroneManager.h"
#include "piloting/flight/PilotForm.h"

TakeOffButton::TakeOffButton(PilotForm& form) : HoldButton(form), m_Form(form) {}

void TakeOffButton::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    Root().Set("flying", m_Form.Flying());
    HoldButton::OnUpdate(elapseSeconds, realElapseSeconds);
}

bool TakeOffButton::CanBeHeld() const { return !m_Form.Flying(); }

void TakeOffButton::OnHeld() {
    const DroneManager& drones = GameEntry::DroneMgr();
    const std::vector planes{drones.LinkedPlane()};
    if (!planes.front()) return GameEntry::ShowMessageMgr().ShowBlackTip_L("90020");
    if (drones.ForceDownloadAndUpgradePilotFirmware(planes)) return;
    constexpr int DodgeGame = 2;  // whose virtual drone looks ahead at first
    const bool resetYaw = GameEntry::Setting().GetInt("m_ARGameMode") == DodgeGame;
    drones.LinkedManager().OneKeyTakeOff(100, resetYaw);
}

void TakeOffButton::OnTap() {
    if (!m_Form.Flying()) return;
    Ask("90040", "90041", [] { GameEntry::DroneMgr().LinkedManager().Land(); });
}

#include "piloting/flight/TakeOffButton.h"

#include "base/drone/DroneInFlight.h"
#include "base/drone/DroneProgram.h"
#include "base/entity/ARGameMode.h"
#include "base/forms/Ask.h"
#include "base/GameEntry.h"

TakeOffButton::TakeOffButton(FormLogic& form, std::function<bool()> isRefused)
    : HoldButton(form), m_IsRefused(std::move(isRefused)) {}

void TakeOffButton::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    Root().Set("flying", CanLand());
    HoldButton::OnUpdate(elapseSeconds, realElapseSeconds);
}

bool TakeOffButton::CanBeHeld() const { return !CanLand(); }

void TakeOffButton::OnHeld() {
    if (RefusesHold()) return;  // for a reason that has come since the press
    const DroneManager& drones = GameEntry::DroneMgr();
    const std::vector planes{drones.LinkedPlane()};
    if (!planes.front()) return ShowTip("90020");
    if (drones.ForceDownloadAndUpgradePilotFirmware(planes)) return;
    // There its twin on the screen looks ahead at first.
    const bool resetYaw = GameEntry::Setting().Get(CurrentARGame) == ARGameMode::DodgeGame;
    drones.LinkedManager().OneKeyTakeOff(100, resetYaw);
}

void TakeOffButton::OnTap() {
    if (!CanLand()) return;
    Ask("90040", "90041", [] {
        DroneProgram::StopBeforeLanding();
        GameEntry::DroneMgr().Land();
    });
}

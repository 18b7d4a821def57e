#include "programming/single/RunControls.h"

#include "base/drone/DroneInFlight.h"
#include "base/drone/DroneProgram.h"
#include "engine/ui/Button.h"
#include "programming/single/SingleGameProgrammingAdapter.h"

RunControls::RunControls(FormLogic& form)
    : HoldButton(form),
      m_RunningButton(form.Root()->Find<Button>("m_RunningButton")),
      m_ResetButton(form.Root()->Find<Button>("m_ResetButton")) {
    m_RunningButton->onClick.ListenTo([this] { m_Runner->PlayOrPauseSimulation(); });
    m_ResetButton->onClick.ListenTo([this] {
        m_Runner->Reset();
        onReset.Invoke();
    });
}

// A program that goes on may let the drone take off again, though it stands.
bool RunControls::CanEnd() const { return CanLand() || (m_Runner && m_Runner->IsRunRealMachine()); }

void RunControls::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    if (!m_Runner) return;
    const bool isPlaying = m_Runner->IsRunSimulation() && !m_Runner->IsPaused();
    const bool canEnd = CanEnd();
    // Who holds "Land" until the drone is down doesn't want to lift it again.
    if (canEnd) m_TimeToNoticeTakeOff.Begin();
    m_RunningButton->Set("playing", isPlaying);
    m_RunningButton->SetInteractable(!m_Runner->IsRunRealMachine());
    m_ResetButton->SetInteractable(!IsDroneInFlight());
    Root().Set("flying", canEnd);
    Root().SetInteractable(canEnd || (!isPlaying && m_TimeToNoticeTakeOff.IsOver()));  // landing is always possible
    // Nor does a finger that came earlier hold a button that is grey by now.
    HoldButton::OnUpdate(elapseSeconds, realElapseSeconds);
}

void RunControls::OnHeld() {
    DroneManager& drones = GameEntry::DroneMgr();
    if (CanEnd()) {
        m_Runner->EndRun();
        DroneProgram::StopBeforeLanding();
        return drones.Land(FormationCmdMode::Program);
    }
    const auto plane = drones.LinkedPlane();
    if (plane && drones.ForceDownloadAndUpgradePilotFirmware(std::vector{plane})) return;
    m_Runner->PlayOnRealMachine();
}

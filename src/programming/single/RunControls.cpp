#include "programming/single/RunControls.h"

#include "base/drone/DroneInFlight.h"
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

void RunControls::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    HoldButton::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!m_Runner) return;
    const bool isPlaying = m_Runner->IsRunSimulation() && !m_Runner->IsPaused();
    const bool canLand = CanLand();
    m_RunningButton->Set("playing", isPlaying);
    m_RunningButton->SetInteractable(!m_Runner->IsRunRealMachine());
    m_ResetButton->SetInteractable(!IsDroneInFlight());
    Root().Set("flying", canLand);
    Root().SetInteractable(canLand || !isPlaying);  // landing is always possible
}

void RunControls::OnHeld() {
    DroneManager& drones = GameEntry::DroneMgr();
    if (CanLand()) {
        m_Runner->EndRun();
        return drones.Land(FormationCmdMode::Program);
    }
    const auto plane = drones.LinkedPlane();
    if (plane && drones.ForceDownloadAndUpgradePilotFirmware(std::vector{plane})) return;
    m_Runner->PlayOnRealMachine();
}

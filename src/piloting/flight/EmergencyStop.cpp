#include "piloting/flight/EmergencyStop.h"

#include "base/drone/DroneProgram.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/widgets/CustomSlider.h"
#include "link/DroneManager.h"

#include <algorithm>

static constexpr float RestValue = 0.14f;  // of the handle
static constexpr double SecondsShown = 5;  // unless a finger holds it; one that comes too late would take a stick

EmergencyStop::EmergencyStop(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_LockButton")),
      m_LockSlider(form.Root()->Find<CustomSlider>("m_LockSlider")) {
    static_cast<Button&>(Root()).onClick.ListenTo([this] { OnLockButtonClickEvent(); });
    Hide();
}

void EmergencyStop::OnLockButtonClickEvent() {
    Hide();
    m_LockSlider->SetActive(true);
    m_LastTouched = SteadySeconds();
    m_TipShows = std::make_shared<char>();
    GameEntry::ShowMessageMgr().ShowTip(
        Text("30240"), [shows = std::weak_ptr(m_TipShows)] { return shows.expired(); }, TipsLevel::Red);
}

void EmergencyStop::OnUpdate(float, float) {
    if (!m_LockSlider->Active()) return;
    const bool isAtEnd = m_LockSlider->Value() >= 1;
    if (m_LockSlider->isOnPointerDown) m_LastTouched = SteadySeconds();
    if (std::exchange(m_LockSlider->isOnPointerUp, false)) {
        if (isAtEnd) {
            onStop.Invoke();
            DroneProgram::StopBeforeLanding();
            DroneManager& drones = GameEntry::DroneMgr();
            if (!drones.LinkedPlane() && drones.LostInFlight().empty()) ShowTip("90020");
            drones.LinkedManager().Locked(FormationCmdMode::Flight);
            drones.LandOnceBack();  // who can't hear it now is to come down, too
            return Hide();
        }
        m_LockSlider->SetValue(RestValue);
    }
    m_LockSlider->SetValue(std::max(m_LockSlider->Value(), RestValue));
    if (SteadySeconds() - m_LastTouched >= SecondsShown) Hide();
}

void EmergencyStop::Hide() {
    m_LockSlider->SetActive(false);
    m_LockSlider->SetValue(RestValue);
    m_LockSlider->isOnPointerUp = false;
    m_TipShows.reset();
}

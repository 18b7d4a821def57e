#include "piloting/flight/TakeOffButton.h"

#include "base/forms/Ask.h"
#include "engine/data/Settings.h"
#include "engine/ui/Slider.h"
#include "piloting/settings/DroneInFlight.h"

// Seconds.
static constexpr double ClickEventSeconds = 0.3;
static constexpr double DelaySeconds = 0.2;
static constexpr double MaxPressSeconds = 1;
static constexpr double MaxClickSeconds = 3;  // a tap on the ground leaves the empty ring to show what is missing

static double Now() { return GameEntry::Base().GetClock().Seconds(); }

TakeOffButton::TakeOffButton(FormLogic& form, std::function<bool()> isRefused)
    : Panel(form, *form.Root()->Find<Widget>("m_TakeOffButton")),
      m_IsRefused(std::move(isRefused)),
      m_TakeOffProgressPanel(form.Root()->Find<Widget>("m_TakeOffProgressPanel")),
      m_TakeOffProgressImage(form.Root()->Find<Slider>("m_TakeOffProgressImage")) {
    const auto on = [this](PointerTrigger trigger, void (TakeOffButton::*call)()) {
        Root().AddEventTriggerEvent(trigger, [this, call](const PointerEvent&) { (this->*call)(); });
    };
    on(PointerTrigger::Down, &TakeOffButton::OnTakeOffButtonPointerDown);
    on(PointerTrigger::Up, &TakeOffButton::OnTakeOffButtonPointerUp);
    on(PointerTrigger::Deselect, &TakeOffButton::OnTakeOffButtonPointerDeselect);
    OnTakeOffButtonPointerDeselect();
}

void TakeOffButton::OnTakeOffButtonPointerDown() {
    if (!IsDroneInFlight() && IsRefused()) return;
    m_ClickEventDateTime = Now() + ClickEventSeconds;
    m_PressDateTime = Now() + DelaySeconds;
    m_ClickDateTime.reset();
    m_TakeOffProgressPanel->SetActive(true);
}

void TakeOffButton::OnTakeOffButtonPointerUp() {
    const bool isTap = m_ClickEventDateTime && Now() <= *m_ClickEventDateTime;
    m_ClickEventDateTime.reset();
    m_PressDateTime.reset();
    m_ClickDateTime = Now();
    if (isTap) OnTakeOffButtonClickEvent();
}

void TakeOffButton::OnTakeOffButtonPointerDeselect() {
    m_ClickEventDateTime.reset();
    m_PressDateTime.reset();
    m_ClickDateTime.reset();
    m_TakeOffProgressPanel->SetActive(false);
}

void TakeOffButton::OnUpdate(float, float) {
    const bool isFlying = IsDroneInFlight();
    Root().Set("flying", isFlying);
    if (isFlying) m_TakeOffProgressPanel->SetActive(false);
    if (m_TakeOffProgressPanel->Active()) return UpdateProgress();
    m_TakeOffProgressImage->SetValue(0);
}

void TakeOffButton::UpdateProgress() {
    if (m_PressDateTime) {
        m_TakeOffProgressImage->SetValue(float((Now() - *m_PressDateTime) / MaxPressSeconds));
        if (m_TakeOffProgressImage->Value() >= 1) TakeOff();
    } else if (m_TakeOffProgressImage->Value() > 0 ||
               (m_ClickDateTime && Now() - *m_ClickDateTime >= MaxClickSeconds)) {
        OnTakeOffButtonPointerDeselect();
    }
}

void TakeOffButton::TakeOff() {
    OnTakeOffButtonPointerDeselect();
    if (IsRefused()) return;
    const DroneManager& drones = GameEntry::DroneMgr();
    const std::vector planes{drones.LinkedPlane()};
    if (!planes.front()) return GameEntry::ShowMessageMgr().ShowBlackTip_L("90020");
    if (drones.ForceDownloadAndUpgradePilotFirmware(planes)) return;
    constexpr int DodgeGame = 2;  // whose virtual drone looks ahead at first
    const bool resetYaw = GameEntry::Setting().GetInt("m_ARGameMode") == DodgeGame;
    drones.LinkedManager().OneKeyTakeOff(100, resetYaw);
}

void TakeOffButton::OnTakeOffButtonClickEvent() {
    if (!IsDroneInFlight()) return;
    Ask("90040", "90041", [] { GameEntry::DroneMgr().LinkedManager().Land(); });
}

#include "piloting/flight/HoldButton.h"

#include "base/drone/DroneInFlight.h"
#include "engine/frame/Now.h"
#include "engine/ui/Slider.h"

#include <limits>
#include <QGuiApplication>
#include <QStyleHints>

// Seconds.
static constexpr double ClickEventSeconds = 0.3;
static constexpr double Forever = std::numeric_limits<double>::infinity();
static constexpr double DelaySeconds = 0.2;
static constexpr double MaxPressSeconds = 1;
static constexpr double MaxClickSeconds = 3;  // a tap leaves the empty ring to show what is missing

HoldButton::HoldButton(FormLogic& form, const char* button)
    : Panel(form, *form.Root()->Find<Widget>(button)),
      m_TakeOffProgressPanel(form.Root()->Find<Widget>("m_TakeOffProgressPanel")),
      m_TakeOffProgressImage(form.Root()->Find<Slider>("m_TakeOffProgressImage")) {
    Root().AddEventTriggerEvent(PointerTrigger::Down, [this](const PointerEvent&) { OnTakeOffButtonPointerDown(); });
    Root().AddEventTriggerEvent(PointerTrigger::Up, [this](const PointerEvent&) { OnTakeOffButtonPointerUp(); });
    Root().AddEventTriggerEvent(PointerTrigger::Deselect, [this](const PointerEvent&) {
        if (!m_PressDateTime) OnTakeOffButtonPointerDeselect();  // another finger may come down while one holds it
    });
    Root().AddEventTriggerEvent(PointerTrigger::Drag, [this](const PointerEvent& event) {
        // Who slides off doesn't want to take off; a finger that rolls over the rim does. A landing goes on.
        const int rim = QGuiApplication::styleHints()->startDragDistance();
        const QRectF around = Root().ScreenRect().adjusted(-rim, -rim, rim, rim);
        if (!around.contains(event.position) && !CanEnd()) OnTakeOffButtonPointerDeselect();
    });
    OnTakeOffButtonPointerDeselect();
}

bool HoldButton::CanEnd() const { return CanLand(); }

void HoldButton::OnTakeOffButtonPointerDown() {
    if (RefusesHold()) return;
    m_ClickEventDateTime = SteadySeconds() + (CanBeHeld() ? ClickEventSeconds : Forever);
    m_PressDateTime = SteadySeconds() + DelaySeconds;
    m_ClickDateTime.reset();
    m_TakeOffProgressPanel->SetActive(true);
}

void HoldButton::OnTakeOffButtonPointerUp() {
    const bool isTap = m_ClickEventDateTime && SteadySeconds() <= *m_ClickEventDateTime;
    m_ClickEventDateTime.reset();
    m_PressDateTime.reset();
    m_ClickDateTime = SteadySeconds();
    if (isTap) OnTap();
}

void HoldButton::OnTakeOffButtonPointerDeselect() {
    m_ClickEventDateTime.reset();
    m_PressDateTime.reset();
    m_ClickDateTime.reset();
    m_TakeOffProgressPanel->SetActive(false);
}

void HoldButton::OnUpdate(float, float) {
    // Who tries again and again while a drone starts must not lift it as soon as it is linked.
    const bool hasDrone = GameEntry::DroneMgr().LinkedPlane() != nullptr;
    if (!hasDrone && m_PressDateTime) m_TimeToNoticeDrone.Begin();
    if (hasDrone && !CanEnd() && !m_TimeToNoticeDrone.IsOver()) OnTakeOffButtonPointerDeselect();
    if (!CanBeHeld()) m_TakeOffProgressPanel->SetActive(false);
    if (m_TakeOffProgressPanel->Active()) return UpdateProgress();
    m_TakeOffProgressImage->SetValue(0);
}

void HoldButton::UpdateProgress() {
    if (m_PressDateTime) {
        m_TakeOffProgressImage->SetValue(float((SteadySeconds() - *m_PressDateTime) / MaxPressSeconds));
        if (m_TakeOffProgressImage->Value() < 1) return;
        OnTakeOffButtonPointerDeselect();
        OnHeld();
    } else if (m_TakeOffProgressImage->Value() > 0 ||
               (m_ClickDateTime && SteadySeconds() - *m_ClickDateTime >= MaxClickSeconds)) {
        OnTakeOffButtonPointerDeselect();
    }
}

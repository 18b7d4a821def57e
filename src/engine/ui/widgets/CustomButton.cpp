#include "engine/ui/widgets/CustomButton.h"

#include "engine/frame/Now.h"

void CustomButton::OnPointerDown(const PointerEvent& event) {
    Button::OnPointerDown(event);
    if (event.button != Qt::LeftButton) return;
    m_PressDownTime = SteadySeconds();
    m_Frame = FrameLoop::Current().Add(FrameStage::Input, [this](const FrameTime&) { Update(); });
}

void CustomButton::OnPointerUp(const PointerEvent& event) {
    Button::OnPointerUp(event);
    if (event.button != Qt::LeftButton) return;
    m_WasLongPress = IsHeldLong();
    m_Pressing = false;
    m_Frame.Disconnect();
}

void CustomButton::OnPointerClick(const PointerEvent& event) {
    if (!m_WasLongPress) Button::OnPointerClick(event);
}

bool CustomButton::IsHeldLong() const { return float(SteadySeconds() - m_PressDownTime) >= m_PressDurationTime; }

void CustomButton::Update() {
    m_Pressing = IsHeldLong() && InteractableInHierarchy();
    if (m_Pressing) onPress.Invoke();
}

#include "engine/ui/Toggle.h"

#include "engine/ui/ToggleGroup.h"

void Toggle::SetIsOn(bool isOn) {
    if (m_IsOn == isOn) return;
    if (const ToggleGroup* group = isOn ? Around<ToggleGroup>() : nullptr) {
        if (Toggle* other = group->ActiveToggle()) other->Write(false);
    }
    Write(isOn);
}

void Toggle::OnPointerClick(const PointerEvent& event) {
    if (event.button != Qt::LeftButton) return;
    const auto* group = Around<ToggleGroup>();
    if (group && m_IsOn && !group->AllowSwitchOff()) return;
    const QPointer<Toggle> other = group && !m_IsOn ? group->ActiveToggle() : nullptr;
    const QPointer<Toggle> self = this;
    if (other) other->Write(false);
    Write(!m_IsOn);
    if (other) other->onValueChanged.Invoke(false);
    if (self) onValueChanged.Invoke(m_IsOn);
}

void Toggle::Write(bool isOn) {
    m_IsOn = isOn;
    emit IsOnChanged();
}

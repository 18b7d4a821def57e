#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

void Slider::SetValue(float value) {
    const float fitting = Fit(value);
    if (m_Value == fitting) return;
    m_Value = fitting;
    emit ValueChanged();
}

void Slider::SetMinValue(float value) {
    m_MinValue = value;
    m_Value = Fit(m_Value);
    emit ValueChanged();
}

void Slider::SetMaxValue(float value) {
    m_MaxValue = value;
    m_Value = Fit(m_Value);
    emit ValueChanged();
}

void Slider::SetWholeNumbers(bool wholeNumbers) {
    m_WholeNumbers = wholeNumbers;
    m_Value = Fit(m_Value);
    emit ValueChanged();
}

float Slider::NormalizedValue() const {
    return m_MaxValue > m_MinValue ? (m_Value - m_MinValue) / (m_MaxValue - m_MinValue) : 0;
}

void Slider::OnPointerDown(const PointerEvent& event) {
    TakeFinger(event);
    MoveTo(event);
}

void Slider::OnDrag(const PointerEvent& event) { MoveTo(event); }

void Slider::componentComplete() {
    Selectable::componentComplete();
    SetValue(m_Value);
}

void Slider::TakeFinger(const PointerEvent& event) {
    if (!Pressed()) m_Finger = event.pointerId;
    Selectable::OnPointerDown(event);
}

float Slider::Fit(float value) const {
    if (!isComponentComplete()) return value;  // the template still says what the range is
    if (!std::isfinite(value)) return m_MinValue;
    const float inRange = std::max(m_MinValue, std::min(value, m_MaxValue));
    return m_WholeNumbers ? std::round(inRange) : inRange;
}

void Slider::MoveTo(const PointerEvent& event) {
    if (event.pointerId != m_Finger) return;  // a second finger on the same slider
    const QPointF point = FromScreen(event.position);
    const qreal length = (m_Vertical ? height() : width()) - m_HandleLength;
    if (length <= 0) return;
    const qreal along = (m_Vertical ? height() - point.y() : point.x()) - m_HandleLength / 2;
    const float before = m_Value;
    SetValue(m_MinValue + float(std::clamp(along / length, 0.0, 1.0)) * (m_MaxValue - m_MinValue));
    if (m_Value != before) onValueChanged.Invoke(m_Value);
}

#include "piloting/sticks/IOnScreenStick.h"

#include "base/GameEntry.h"
#include "engine/device/Device.h"
#include "engine/ui/Input.h"
#include "link/DroneManager.h"

#include <cmath>

IOnScreenStick::IOnScreenStick(QQuickItem* parent) : Widget(parent) { SetTakesTouches(true); }

void IOnScreenStick::SetMovementRange(qreal range) {
    if (m_MovementRange == range) return;
    m_MovementRange = range;
    emit MovementRangeChanged();
}

bool IOnScreenStick::UseDynamicStick() { return Device::Current().IsMobile() && GameEntry::DroneMgr().DynamicStick; }

void IOnScreenStick::OnPointerDown(const PointerEvent& event) {
    if (UseDynamicStick() || m_Finger || event.button != Qt::LeftButton) return;
    m_Finger = event.pointerId;
    m_PointerDownPos = Input::ScreenPointToLocal(*this, event.position);
}

void IOnScreenStick::OnDrag(const PointerEvent& event) {
    if (m_Finger == event.pointerId) OnDragging(Input::ScreenPointToLocal(*this, event.position) - m_PointerDownPos);
}

void IOnScreenStick::OnPointerUp(const PointerEvent& event) {
    if (m_Finger == event.pointerId) Release();
}

void IOnScreenStick::OnDragging(QPointF movement) {
    const qreal length = std::hypot(movement.x(), movement.y());
    if (length > m_MovementRange) movement *= m_MovementRange / length;
    m_ThumbRectTransform->SetAnchoredPosition(movement);
    onValueChanged.Invoke(length < MinMoveDistance ? QPointF() : movement / m_MovementRange);
}

void IOnScreenStick::Release() {
    m_Finger.reset();
    OnDragging({});
}

void IOnScreenStick::SetX(qreal value) {
    const qreal y = m_ThumbRectTransform->AnchoredPosition().y();
    m_ThumbRectTransform->SetAnchoredPosition({m_MovementRange * value, y});
    onValueChanged.Invoke({value, y / m_MovementRange});
}

void IOnScreenStick::SetY(qreal value) {
    const qreal x = m_ThumbRectTransform->AnchoredPosition().x();
    m_ThumbRectTransform->SetAnchoredPosition({x, m_MovementRange * value});
    onValueChanged.Invoke({x / m_MovementRange, value});
}

#include "piloting/sticks/DynamicSticks.h"

#include "base/GameEntry.h"
#include "engine/ui/Input.h"
#include "piloting/sticks/IOnScreenStick.h"

#include <algorithm>
#include <cmath>

// Canvas units.
static constexpr qreal FromTheMiddle = 227, FromTheEdge = 69;
static constexpr qreal StationaryDistance = 20;  // a finger that comes down rolls a little before it steers

void DynamicSticks::Place(QPointF left, QPointF right) {
    m_Left.rest = left;
    m_Right.rest = right;
    Release();
}

void DynamicSticks::Update() {
    if (!IOnScreenStick::UseDynamicStick()) return;
    if (!m_Left.stick.isVisible()) return Release();  // the user frames a target, and fingers move that frame alone
    for (const Touch& touch : GameEntry::Input().Touches()) {
        if (touch.phase != TouchPhase::Began || !IsBesideAllButtons(touch.position)) continue;
        const QQuickItem& area = *m_Left.stick.parentItem();
        const bool isLeft = area.mapFromScene({touch.position.x(), 0}).x() <= area.width() / 2;
        Side& side = isLeft ? m_Left : m_Right;
        if (!side.finger) Land(side, touch);
    }
    Update(m_Left);
    Update(m_Right);
}

void DynamicSticks::Update(Side& side) {
    if (!side.finger) return;
    const std::vector<Touch>& touches = GameEntry::Input().Touches();
    const auto touch = std::ranges::find(touches, *side.finger, &Touch::fingerId);
    if (touch == touches.end() || touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Canceled) {
        Release(side);
    } else if (touch->phase == TouchPhase::Moved) {
        Follow(side, *touch);
    }
}

void DynamicSticks::Release() {
    Release(m_Left);
    Release(m_Right);
}

void DynamicSticks::Release(Side& side) {
    side.finger.reset();
    side.stick.SetAnchoredPosition(side.rest);
    side.stick.Release();
}

void DynamicSticks::Land(Side& side, const Touch& touch) {
    side.finger = touch.fingerId;
    side.landing = touch.position;
    const QSizeF area = side.stick.parentItem()->size();
    const qreal innermost = std::max(FromTheEdge, area.width() / 2 - FromTheMiddle);
    const QPointF place = side.stick.AnchoredPosition() + Input::ScreenPointToLocal(side.stick, touch.position);
    side.stick.SetAnchoredPosition(
        {side.isLeft ? std::clamp(place.x(), FromTheEdge, innermost) : std::clamp(place.x(), -innermost, -FromTheEdge),
         std::clamp(place.y(), FromTheEdge, area.height())});
}

// The stick starts from rest, however far the finger was allowed to roll.
void DynamicSticks::Follow(const Side& side, const Touch& touch) {
    const QPointF movement =
        Input::ScreenPointToLocal(side.stick, touch.position) - Input::ScreenPointToLocal(side.stick, side.landing);
    const qreal distance = std::hypot(movement.x(), movement.y());
    if (distance <= StationaryDistance) return side.stick.OnDragging({});
    side.stick.OnDragging(movement * (1 - (StationaryDistance - IOnScreenStick::MinMoveDistance) / distance));
}

bool DynamicSticks::IsBesideAllButtons(QPointF screenPoint) const {
    return std::ranges::all_of(GameEntry::Input().WidgetsAt(screenPoint), [this](const Widget* widget) {
        return widget == &m_Left.stick || widget == &m_Right.stick;
    });
}

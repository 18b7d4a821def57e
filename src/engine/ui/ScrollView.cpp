#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

static constexpr qreal WheelStep = 120;             // units a notch
static constexpr qreal SpringSeconds = 0.1;         // to a goal or back from beyond an end
static constexpr qreal GlideLeftPerSecond = 0.135;  // of the speed
static constexpr qreal SlowestGlide = 5;            // units a second
static constexpr qreal SlowestCatch = 100;          // slower, a tap means the button below it

ScrollView::ScrollView(QQuickItem* parent) : Widget(parent) {
    setClip(true);
    SetTakesTouches(true);
}

void ScrollView::SetContent(Widget* content) {
    if (m_Content == content) return;
    m_Content = content;
    for (const auto sizeChanged : {&QQuickItem::widthChanged, &QQuickItem::heightChanged}) {
        connect(content, sizeChanged, this, &ScrollView::Scrolled);
        connect(content, sizeChanged, this, &ScrollView::polish);
    }
    emit ContentChanged();
}

void ScrollView::SetFitsContent(bool fits) {
    m_FitsContent = fits;
    emit FitsContentChanged();
}

QPointF ScrollView::Offset() const {
    const QPointF position = m_Content ? m_Content->AnchoredPosition() : QPointF();
    return {-position.x(), position.y()};
}

void ScrollView::ScrollTo(QPointF offset) {
    StopMovement();
    MoveTo(Fit(offset));
}

qreal ScrollView::Position() const {
    const QPointF range = Range(), offset = Offset();
    const qreal length = m_Vertical ? range.y() : range.x();
    return length > 0 ? std::clamp((m_Vertical ? offset.y() : offset.x()) / length, 0.0, 1.0) : 0;
}

qreal ScrollView::VisiblePart() const {
    if (!m_Content) return 1;
    const qreal all = m_Vertical ? m_Content->height() : m_Content->width();
    return all > 0 ? std::min(1.0, (m_Vertical ? height() : width()) / all) : 1;
}

void ScrollView::StopMovement() {
    m_Velocity = {};
    m_Goal.reset();
}

bool ScrollView::WantsDrags(QPointF movement) const {
    const bool isVertical = std::abs(movement.y()) >= std::abs(movement.x());
    return (m_Vertical && m_Horizontal) || (isVertical ? m_Vertical : m_Horizontal);
}

bool ScrollView::OnTouch() {
    const bool isCaught = m_Velocity.manhattanLength() > SlowestCatch;
    StopMovement();
    return isCaught;
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
    if (m_Finger) return;
    m_Finger = event.pointerId;
    m_FingerStart = event.position;
    m_DragStart = m_LastOffset = Offset();
    StopMovement();
    StartMoving();
}

// Beyond an end the content follows the finger less and less.
static qreal Resist(qreal offset, qreal range, qreal viewport) {
    const qreal beyond = offset < 0 ? offset : std::max(0.0, offset - range);
    if (beyond == 0 || viewport <= 0) return offset;
    const qreal shown = (1 - 1 / (std::abs(beyond) * 0.55 / viewport + 1)) * viewport;
    return beyond < 0 ? -shown : range + shown;
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (m_Finger != event.pointerId) return;
    const QPointF offset = m_DragStart - (FromScreen(event.position) - FromScreen(m_FingerStart));
    const QPointF range = Range();
    MoveTo({Resist(offset.x(), range.x(), width()), Resist(offset.y(), range.y(), height())});
}

void ScrollView::OnEndDrag(const PointerEvent& event) {
    if (m_Finger == event.pointerId) m_Finger.reset();
}

bool ScrollView::OnWheel(QPointF notches) {
    if (m_Finger) return false;
    const QPointF turn = m_Vertical ? notches : QPointF(notches.x() + notches.y(), 0);
    const QPointF start = Fit(m_Goal.value_or(Offset())), wanted = start - turn * WheelStep, goal = Fit(wanted);
    if (m_Vertical ? wanted.y() > goal.y() : wanted.x() > goal.x()) onWheelBeyondEnd.Invoke();
    if (goal == start) return false;
    m_Goal = goal;
    StartMoving();
    return true;
}

void ScrollView::itemChange(ItemChange change, const ItemChangeData& data) {
    Widget::itemChange(change, data);
    if (change != ItemVisibleHasChanged || data.boolValue || !m_IsMoving) return;
    m_Finger.reset();
    ScrollTo(Offset());
    EndMoving();
}

void ScrollView::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) {
    Widget::geometryChange(newGeometry, oldGeometry);
    polish();
}

// Once the content stands: rows that are made anew leave it empty for a moment.
void ScrollView::updatePolish() {
    if (!m_IsMoving) MoveTo(Fit(Offset()));
}

QPointF ScrollView::Range() const {
    if (!m_Content) return {};
    return {std::max(0.0, m_Content->width() - width()), std::max(0.0, m_Content->height() - height())};
}

QPointF ScrollView::Fit(QPointF offset) const {
    const QPointF range = Range();
    return {std::clamp(offset.x(), 0.0, range.x()), std::clamp(offset.y(), 0.0, range.y())};
}

void ScrollView::MoveTo(QPointF offset) {
    if (!m_Content) return;
    const QPointF position = m_Content->AnchoredPosition();
    m_Content->SetAnchoredPosition({m_Horizontal ? -offset.x() : position.x(), m_Vertical ? offset.y() : position.y()});
    emit Scrolled();
}

void ScrollView::StartMoving() {
    if (m_IsMoving) return;
    m_IsMoving = true;
    m_Frame = FrameLoop::Current().Add(FrameStage::Input, [this](const FrameTime& time) { Move(time.realDeltaTime); });
    emit MovingChanged();
}

void ScrollView::EndMoving() {
    m_IsMoving = false;
    m_Frame.Disconnect();
    emit MovingChanged();
}

// A critically damped spring: the new offset, with its velocity.
static qreal Spring(qreal offset, qreal goal, qreal& velocity, qreal seconds) {
    const qreal omega = 2 / SpringSeconds, decay = std::exp(-omega * seconds);
    const qreal distance = offset - goal, push = (velocity + omega * distance) * seconds;
    velocity = (velocity - omega * push) * decay;
    return goal + (distance + push) * decay;
}

void ScrollView::Move(float seconds) {
    if (seconds <= 0) return;
    const QPointF offset = Offset();
    if (m_Finger) {
        const qreal newPart = std::min(1.0, 10.0 * seconds);  // so that one jerk of the finger doesn't count alone
        m_Velocity += ((offset - m_LastOffset) / seconds - m_Velocity) * newPart;
        m_LastOffset = offset;
        return;
    }
    const QPointF goal = m_Goal.value_or(Fit(offset));
    if (m_Goal || goal != offset) {
        QPointF next(Spring(offset.x(), goal.x(), m_Velocity.rx(), seconds),
                     Spring(offset.y(), goal.y(), m_Velocity.ry(), seconds));
        const bool isThere = (next - goal).manhattanLength() < 0.5 && m_Velocity.manhattanLength() < SlowestGlide;
        if (isThere) StopMovement();
        MoveTo(isThere ? goal : next);
    } else {
        m_Velocity *= std::pow(GlideLeftPerSecond, seconds);
        if (m_Velocity.manhattanLength() < SlowestGlide) return EndMoving();
        MoveTo(offset + m_Velocity * seconds);
    }
}

#include "engine/ui/widgets/CustomDragHandler.h"

#include "engine/device/Device.h"
#include "engine/ui/Input.h"

#include <algorithm>

static constexpr qreal TopMargin = 70;  // canvas units that stay free under the upper edge

CustomDragHandler::CustomDragHandler(QQuickItem* parent) : Widget(parent) { SetTakesTouches(true); }

void CustomDragHandler::componentComplete() {
    Widget::componentComplete();
    Show(m_DefaultSprite);
}

void CustomDragHandler::OnPointerDown(const PointerEvent& event) {
    m_Offset = Input::LocalPointToScreen(*this, {0, 0}) - event.position;
    Show(m_OutlineSprite);
}

void CustomDragHandler::OnDrag(const PointerEvent& event) { MoveTo(event.position + m_Offset); }

void CustomDragHandler::OnPointerUp(const PointerEvent& event) {
    MoveTo(event.position + m_Offset);
    Show(m_DefaultSprite);
}

// The safe area of the device, as a part of the window.
static QRectF SafeArea(const QSizeF& window) {
    const QSizeF screen = Device::Current().ScreenSize();
    const QRectF area = Device::Current().SafeArea();
    const qreal x = window.width() / screen.width(), y = window.height() / screen.height();
    return {area.x() * x, area.y() * y, area.width() * x, area.height() * y};
}

QRectF CustomDragHandler::Range() const {
    const QRectF safe = SafeArea(window()->size());
    const QSizeF own = ScreenRect().size();
    const qreal top = TopMargin * window()->height() / 1080.0;
    const bool isLeft = Input::LocalPointToScreen(*this, {0, 0}).x() <= safe.center().x();
    const QRectF half(isLeft ? safe.left() : safe.center().x(), safe.top(), safe.width() / 2, safe.height() - top);
    return half.adjusted(own.width() / 2, own.height() / 2, -own.width() / 2, -own.height() / 2);
}

void CustomDragHandler::MoveTo(QPointF screenPoint) {
    const QRectF range = Range();
    const QPointF target(std::clamp(screenPoint.x(), range.left(), range.right()),
                         std::clamp(screenPoint.y(), range.top(), range.bottom()));
    SetAnchoredPosition(AnchoredPosition() + Input::ScreenPointToLocal(*this, target));
}

void CustomDragHandler::Show(const QString& sprite) {
    if (m_Background) m_Background->SetSource(sprite);
}

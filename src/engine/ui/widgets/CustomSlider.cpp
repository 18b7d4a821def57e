#include "engine/ui/widgets/CustomSlider.h"

#include <QGuiApplication>
#include <QStyleHints>

// A finger that taps rolls a little.
bool CustomSlider::WantsDrags(QPointF movement) const {
    return movement.manhattanLength() >= QGuiApplication::styleHints()->startDragDistance();
}

void CustomSlider::OnPointerDown(const PointerEvent& event) {
    TakeFinger(event);
    isOnPointerDown = true;
}

void CustomSlider::OnDrag(const PointerEvent& event) {
    Slider::OnDrag(event);
    OnDragEvent.Invoke(event);
}

void CustomSlider::OnPointerUp(const PointerEvent& event) {
    Slider::OnPointerUp(event);
    isOnPointerUp = true;
    isOnPointerDown = false;
    OnPointerUpEvent.Invoke(event);
}

void CustomSlider::OnEndDrag(const PointerEvent& event) { OnPointerUpEvent.Invoke(event); }

#include "engine/ui/widgets/CustomSlider.h"

#include "engine/ui/PointerDispatcher.h"

bool CustomSlider::WantsDrags(QPointF movement) const { return !PointerDispatcher::IsTap(movement); }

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

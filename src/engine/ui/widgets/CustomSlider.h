#pragma once
#include "engine/ui/Slider.h"

// A slider that only a drag moves: a tap leaves its value. It tells of every drag and release; after a drag the release
// comes twice.
class CustomSlider : public Slider {
    Q_OBJECT
    QML_NAMED_ELEMENT(CustomSliderBase)
public:
    using Slider::Slider;

    void AddDragListener(PointerHandler call) { OnDragEvent.AddListener(std::move(call)); }
    void AddPointerUpListener(PointerHandler call) { OnPointerUpEvent.AddListener(std::move(call)); }

    UIEvent<const PointerEvent&> OnDragEvent;
    UIEvent<const PointerEvent&> OnPointerUpEvent;

    bool isOnPointerDown = false;
    bool isOnPointerUp = false;  // who reads it clears it

protected:
    bool WantsDrags(QPointF movement) const override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
};

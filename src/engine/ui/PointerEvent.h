#pragma once
#include <QPointF>
#include <Qt>

enum class PointerTrigger { Down, Up, Click, BeginDrag, Drag, EndDrag, Deselect };

// One finger or the mouse on a widget. Positions are screen pixels, origin lower left, y up.
struct PointerEvent {
    int pointerId = 0;  // 0 is the mouse or the first finger
    Qt::MouseButton button = Qt::LeftButton;
    QPointF position;
    QPointF pressPosition;
    QPointF delta;
};

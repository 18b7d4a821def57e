#include "engine/ui/widgets/DragArea.h"

#include "engine/ui/Input.h"

QPointF DragArea::LocalPosition(const PointerEvent& event) const {
    const Widget* around = Around<Widget>();
    return around ? Input::ScreenPointToLocal(*around, event.position) : event.position;
}

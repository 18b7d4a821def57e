#include "engine/ui/widgets/DragArea.h"

#include "engine/ui/Input.h"

QPointF DragArea::LocalPosition(const PointerEvent& event) const {
    for (QQuickItem* item = parentItem(); item; item = item->parentItem()) {
        if (const auto* around = qobject_cast<Widget*>(item)) return Input::ScreenPointToLocal(*around, event.position);
    }
    return event.position;
}

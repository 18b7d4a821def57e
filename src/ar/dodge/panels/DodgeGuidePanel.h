#pragma once
#include "engine/ui/FormLogic.h"

struct PointerEvent;

// How the dodge game is played: a strip of pictures that a finger drags sideways.
class DodgeGuidePanel : public Panel {
public:
    explicit DodgeGuidePanel(FormLogic& form);

private:
    void OnDown(const PointerEvent& event);
    void OnDrag(const PointerEvent& event);

    Widget* m_Strip;
    QPointF m_DragStart;  // of the part of the way that has not moved the strip yet
};

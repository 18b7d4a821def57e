#include "engine/ui/widgets/MouseTriggerCompoment.h"

#include "engine/ui/Input.h"

MouseTriggerCompoment::MouseTriggerCompoment(QQuickItem* parent)
    : Widget(parent),
      m_Frame(FrameLoop::Current().Add(FrameStage::Components, [this](const FrameTime&) { Update(); })) {}

void MouseTriggerCompoment::Update() {
    const Input& input = Input::Current();
    const bool isOver = ActiveInHierarchy() && ScreenRect().contains(input.MousePosition());
    if (std::exchange(m_IsOver, isOver) != isOver) (isOver ? onEnter : onExit).Invoke();
    if (!isOver) return;
    if (input.GetMouseButtonUp(Qt::LeftButton)) {
        onLeftClick.Invoke();
    } else if (input.GetMouseButtonUp(Qt::RightButton)) {
        onRightClick.Invoke();
    }
}

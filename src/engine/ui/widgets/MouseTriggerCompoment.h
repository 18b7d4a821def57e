#pragma once
#include "engine/frame/FrameLoop.h"
#include "engine/ui/Widget.h"

// Tells when the mouse comes, goes and clicks, and leaves it to whatever lies there all the same. No screen has one
// yet.
class MouseTriggerCompoment : public Widget {
    Q_OBJECT
    QML_ELEMENT
public:
    explicit MouseTriggerCompoment(QQuickItem* parent = nullptr);

    UIEvent<> onEnter, onExit;
    UIEvent<> onLeftClick, onRightClick;  // a button was released over it

private:
    void Update();

    bool m_IsOver = false;
    const FrameLoop::Connection m_Frame;
};

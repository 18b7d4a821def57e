#pragma once
#include "engine/ui/Widget.h"

#include <QVector3D>

// Tells how far a finger has come since it was pressed, in the units of what lies around this area. No screen
// has one yet.
class DragArea : public Widget {
    Q_OBJECT
    QML_ELEMENT
public:
    explicit DragArea(QQuickItem* parent = nullptr) : Widget(parent) { SetTakesTouches(true); }

    UIEvent<const QVector3D&> OnDragEvent;
    UIEvent<> OnEndDragEvent;

protected:
    bool WantsPresses() const override { return true; }
    bool WantsDrags(QPointF) const override { return true; }
    void OnPointerDown(const PointerEvent& event) override { m_Start = LocalPosition(event); }
    void OnDrag(const PointerEvent& event) override {
        OnDragEvent.Invoke(QVector3D(QVector2D(LocalPosition(event) - m_Start), 0));
    }
    void OnEndDrag(const PointerEvent&) override { OnEndDragEvent.Invoke(); }

private:
    QPointF LocalPosition(const PointerEvent& event) const;
    QPointF m_Start;
};

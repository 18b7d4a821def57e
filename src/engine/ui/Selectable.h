#pragma once
#include "engine/ui/Widget.h"

// Base of everything that a finger presses: knows whether one is on it.
class Selectable : public Widget {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(bool pressed READ Pressed NOTIFY PressedChanged)
public:
    explicit Selectable(QQuickItem* parent = nullptr);

    bool Pressed() const { return m_Presses > 0; }
    void PressByKey();  // counts as a click

signals:
    void PressedChanged();

protected:
    bool WantsPresses() const override { return true; }
    bool IsSelectable() const override { return true; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

private:
    int m_Presses = 0;  // several fingers may lie on it
};

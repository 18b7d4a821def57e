#pragma once
#include "engine/ui/Selectable.h"

// Clicked by a finger that goes down and up on it, however long that takes.
class Button : public Selectable {
    Q_OBJECT
    QML_NAMED_ELEMENT(ButtonBase)
public:
    using Selectable::Selectable;

    UIEvent<> onClick;

signals:
    void clicked();  // for the looks of a template

protected:
    void OnPointerClick(const PointerEvent& event) override;
};

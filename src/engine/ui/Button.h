#pragma once
#include "engine/ui/Selectable.h"

// Clicked by a finger that goes down and up on it, however long that takes.
class Button : public Selectable {
    Q_OBJECT
    QML_NAMED_ELEMENT(ButtonBase)
    Q_PROPERTY(bool leadsBack MEMBER leadsBack)
public:
    using Selectable::Selectable;

    UIEvent<> onClick;
    bool leadsBack = false;  // a second tap may already be for the way back from the next screen

signals:
    void clicked();  // for the looks of a template

protected:
    void OnPointerClick(const PointerEvent& event) override;
};

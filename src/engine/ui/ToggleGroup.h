#pragma once
#include "engine/ui/Toggle.h"

// Lets at most one of the toggles inside it be on.
class ToggleGroup : public Widget {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool allowSwitchOff READ AllowSwitchOff WRITE SetAllowSwitchOff NOTIFY AllowSwitchOffChanged)
public:
    using Widget::Widget;

    bool AllowSwitchOff() const { return m_AllowSwitchOff; }  // a click on the one that is on switches it off
    void SetAllowSwitchOff(bool allow);

    std::vector<Toggle*> Toggles() const { return Descendants<Toggle>(); }
    Toggle* ActiveToggle() const;  // the one that is on, if any

signals:
    void AllowSwitchOffChanged();

private:
    bool m_AllowSwitchOff = false;
};

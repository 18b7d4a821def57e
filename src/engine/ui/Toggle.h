#pragma once
#include "engine/ui/Selectable.h"

// Switched on and off by clicks. Within a group, the one that goes on switches the others off.
class Toggle : public Selectable {
    Q_OBJECT
    QML_NAMED_ELEMENT(ToggleBase)
    Q_PROPERTY(bool isOn READ IsOn WRITE SetIsOn NOTIFY IsOnChanged)
public:
    using Selectable::Selectable;

    bool IsOn() const { return m_IsOn; }
    void SetIsOn(bool isOn);  // silent, for the others of its group too

    UIEvent<bool> onValueChanged;  // by the user

signals:
    void IsOnChanged();

protected:
    void OnPointerClick(const PointerEvent& event) override;

private:
    void Write(bool isOn);

    bool m_IsOn = false;
};

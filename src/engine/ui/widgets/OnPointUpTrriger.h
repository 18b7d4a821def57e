#pragma once
#include "engine/ui/Selectable.h"

// Tells when a finger that was pressed on it lifts. No screen has one yet.
class OnPointUpTrriger : public Selectable {
    Q_OBJECT
    QML_ELEMENT
public:
    using Selectable::Selectable;

    template <class Object, class Class>
    void AddListener(Object* object, void (Class::*call)(const PointerEvent&)) {
        AddEventTriggerEvent(PointerTrigger::Up, object, call);
    }
    template <class Object, class Class>
    void RemoveListener(Object* object, void (Class::*call)(const PointerEvent&)) {
        RemoveEventTriggerEvent(PointerTrigger::Up, object, call);
    }
};

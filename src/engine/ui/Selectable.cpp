#include "engine/ui/Selectable.h"

Selectable::Selectable(QQuickItem* parent) : Widget(parent) { SetTakesTouches(true); }

void Selectable::PressByKey() {
    if (InteractableInHierarchy() && ActiveInHierarchy()) OnPointerClick({});
}

void Selectable::OnPointerDown(const PointerEvent&) {
    if (++m_Presses == 1) emit PressedChanged();
}

void Selectable::OnPointerUp(const PointerEvent&) {
    if (--m_Presses == 0) emit PressedChanged();
}

#include "engine/ui/Button.h"

#include <QPointer>

void Button::OnPointerClick(const PointerEvent& event) {
    if (event.button != Qt::LeftButton) return;
    const QPointer<Button> self = this;
    emit clicked();
    if (self) onClick.Invoke();
}

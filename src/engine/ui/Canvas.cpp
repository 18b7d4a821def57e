#include "engine/ui/Canvas.h"

#include <algorithm>

Canvas::Canvas(QQuickItem* screen) : QQuickItem(screen) {
    setTransformOrigin(TopLeft);
    connect(screen, &QQuickItem::widthChanged, this, &Canvas::Fit);
    connect(screen, &QQuickItem::heightChanged, this, &Canvas::Fit);
    Fit();
}

void Canvas::SetReferenceResolution(QSizeF size) {
    m_ReferenceResolution = size;
    Fit();
}

void Canvas::Fit() {
    const QSizeF screen = parentItem()->size();
    if (screen.isEmpty()) return;
    const qreal scale =
        std::min(screen.width() / m_ReferenceResolution.width(), screen.height() / m_ReferenceResolution.height());
    setScale(scale);
    setSize(screen / scale);
}

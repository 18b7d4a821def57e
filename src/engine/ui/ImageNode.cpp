#include "engine/ui/ImageNode.h"

QSGImageNode* ImageNode::Update(QSGNode* old, QQuickWindow& window, const QImage& image, bool hasChanged,
                                QQuickWindow::CreateTextureOptions options) {
    auto* node = static_cast<QSGImageNode*>(old);
    if (!node) {
        node = window.createImageNode();
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Linear);
    }
    if (!old || hasChanged) node->setTexture(window.createTextureFromImage(image, options));
    return node;
}

QRectF ImageNode::Fit(const QImage& image, const QRectF& area) {
    QRectF place({}, QSizeF(image.size()).scaled(area.size(), Qt::KeepAspectRatio));
    place.moveCenter(area.center());
    return place;
}

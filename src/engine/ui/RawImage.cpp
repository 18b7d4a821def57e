#include "engine/ui/RawImage.h"

#include <QQuickWindow>
#include <QSGImageNode>

RawImage::RawImage(QQuickItem* parent) : Widget(parent) { setFlag(ItemHasContents); }

void RawImage::SetImage(const QImage& image) {
    m_Image = image;
    m_ImageChanged = true;
    update();
    emit ImageChanged();
}

void RawImage::SetPreserveAspect(bool preserve) {
    if (m_PreserveAspect == preserve) return;
    m_PreserveAspect = preserve;
    update();
    emit PreserveAspectChanged();
}

QSGNode* RawImage::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    auto* node = static_cast<QSGImageNode*>(old);
    if (m_Image.isNull()) {
        delete node;
        return nullptr;
    }
    if (!node) {
        node = window()->createImageNode();
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Linear);
        m_ImageChanged = true;
    }
    if (std::exchange(m_ImageChanged, false)) node->setTexture(window()->createTextureFromImage(m_Image));
    QRectF rect = boundingRect();
    if (m_PreserveAspect) {
        const QSizeF size = QSizeF(m_Image.size()).scaled(rect.size(), Qt::KeepAspectRatio);
        rect = {QPointF(rect.width() - size.width(), rect.height() - size.height()) / 2, size};
    }
    node->setRect(rect);
    return node;
}

void RawImage::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) {
    Widget::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size()) update();
}

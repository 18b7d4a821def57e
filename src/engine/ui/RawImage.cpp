#include "engine/ui/RawImage.h"

#include "engine/ui/ImageNode.h"

RawImage::RawImage(QQuickItem* parent) : Widget(parent) {
    setFlag(ItemHasContents);
    connect(this, &RawImage::PreserveAspectChanged, this, &QQuickItem::update);
}

void RawImage::SetImage(const QImage& image) {
    m_Image = image;
    m_ImageChanged = true;
    update();
    emit ImageChanged();
}

QSGNode* RawImage::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (m_Image.isNull()) {
        delete old;
        return nullptr;
    }
    auto* node = ImageNode::Update(old, *window(), m_Image, std::exchange(m_ImageChanged, false));
    node->setRect(m_PreserveAspect ? ImageNode::Fit(m_Image, boundingRect()) : boundingRect());
    return node;
}

void RawImage::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) {
    Widget::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size()) update();
}

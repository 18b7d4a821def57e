#include "engine/ui/Shadow.h"

#include <algorithm>
#include <cmath>
#include <QCache>
#include <QQuickWindow>
#include <QSGNinePatchNode>

Shadow::Shadow(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
    connect(this, &Shadow::LookChanged, this, &QQuickItem::update);
}

// One corner of the shadow four times, with a middle that stretches.
static QImage Draw(int radius, int blur, const QColor& color) {
    const int corner = radius + 2 * blur, size = 2 * corner + 1;
    QImage image(size, size, QImage::Format_ARGB32_Premultiplied);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const double dx = std::max(0, std::abs(x - corner) - blur), dy = std::max(0, std::abs(y - corner) - blur);
            const double beyondEdge = std::hypot(dx, dy) - radius;
            const double depth = std::clamp(0.5 - beyondEdge / (2 * blur), 0.0, 1.0);
            QColor pixel = color;
            pixel.setAlphaF(float(color.alphaF() * depth * depth * (3 - 2 * depth)));
            image.setPixelColor(x, y, pixel);
        }
    }
    return image;
}

QSGNode* Shadow::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    static QCache<QString, QImage> drawn(100);
    const int radius = qRound(m_Radius), blur = std::max(1, qRound(m_Blur)), corner = radius + 2 * blur;
    const QString key = QString("%1 %2 %3").arg(radius).arg(blur).arg(m_Color.rgba());
    if (!drawn.contains(key)) drawn.insert(key, new QImage(Draw(radius, blur, m_Color)));
    auto* node = old ? static_cast<QSGNinePatchNode*>(old) : window()->createNinePatchNode();
    node->setTexture(window()->createTextureFromImage(*drawn[key]));
    node->setBounds(boundingRect().adjusted(-blur, -blur, blur, blur));
    node->setDevicePixelRatio(1);
    node->setPadding(corner, corner, corner, corner);
    node->update();
    return node;
}

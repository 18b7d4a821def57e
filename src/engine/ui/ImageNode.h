#pragma once
#include <QImage>
#include <QQuickWindow>
#include <QSGImageNode>

// How items that show an image draw it.
namespace ImageNode {
// The item's node, made when it has none yet; it takes the image when that has changed.
QSGImageNode* Update(QSGNode* old, QQuickWindow& window, const QImage& image, bool hasChanged,
                     QQuickWindow::CreateTextureOptions options = {});

// As large as the area allows without a change of shape, and in its middle.
QRectF Fit(const QImage& image, const QRectF& area);
}  // namespace ImageNode

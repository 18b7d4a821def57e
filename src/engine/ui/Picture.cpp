#include "engine/ui/Picture.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/ImageNode.h"
#include "engine/ui/PictureFiles.h"

#include <algorithm>

Picture::Picture(QQuickItem* parent) : Widget(parent) {
    setFlag(ItemHasContents);
    connect(this, &Picture::PreserveAspectChanged, this, &QQuickItem::update);
}

void Picture::SetSource(const QString& name) {
    if (m_Source == name) return;
    m_Source = name;
    polish();
    emit SourceChanged();
}

void Picture::SetColor(const QColor& color) {
    if (m_Color == color) return;
    m_Color = color;
    polish();
    emit ColorChanged();
}

void Picture::SetFillAmount(float amount) {
    const float inRange = std::clamp(amount, 0.f, 1.f);
    if (m_FillAmount == inRange) return;
    m_FillAmount = inRange;
    update();
    emit FillChanged();
}

void Picture::SetFillDirection(Fill direction) {
    if (m_FillDirection == direction) return;
    m_FillDirection = direction;
    update();
    emit FillChanged();
}

static QImage PlainArea(const QColor& color) {
    QImage pixel(1, 1, QImage::Format_ARGB32_Premultiplied);
    pixel.fill(color);
    return pixel;
}

// In pixels; what grows into view is loaded as large as it is going to be.
static QSize SizeOnScreen(const Picture& picture) {
    const QQuickWindow& window = *picture.window();
    constexpr QSizeF Reference = Canvas::DefaultReferenceResolution;
    const qreal scale = std::min(window.width() / Reference.width(), window.height() / Reference.height());
    const QRectF area = picture.boundingRect();
    const QSizeF size = picture.mapRectToScene(area).size().expandedTo(area.size() * scale);
    return (size * window.effectiveDevicePixelRatio()).toSize();
}

void Picture::updatePolish() {
    m_Image = m_Source.isEmpty() ? PlainArea(m_Color) : PictureFiles::Load(m_Source, SizeOnScreen(*this), m_Color);
    m_ImageChanged = true;
    update();
}

// The part of an area that the fill leaves.
static QRectF Filled(const QRectF& all, float amount, Picture::Fill direction) {
    QRectF part = all;
    switch (direction) {
        case Picture::Fill::LeftToRight:
            part.setWidth(all.width() * amount);
            break;
        case Picture::Fill::RightToLeft:
            part.setLeft(all.right() - all.width() * amount);
            break;
        case Picture::Fill::TopToBottom:
            part.setHeight(all.height() * amount);
            break;
        case Picture::Fill::BottomToTop:
            part.setTop(all.bottom() - all.height() * amount);
            break;
    }
    return part;
}

QSGNode* Picture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (m_Image.isNull() || m_FillAmount == 0) {
        delete old;
        return nullptr;
    }
    auto* node = ImageNode::Update(old, *window(), m_Image, std::exchange(m_ImageChanged, false),
                                   QQuickWindow::TextureCanUseAtlas);
    const bool keepsShape = m_PreserveAspect && !m_Source.isEmpty();
    const QRectF place = keepsShape ? ImageNode::Fit(m_Image, boundingRect()) : boundingRect();
    node->setRect(Filled(place, m_FillAmount, m_FillDirection));
    node->setSourceRect(Filled(QRectF({}, m_Image.size()), m_FillAmount, m_FillDirection));
    return node;
}

void Picture::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) {
    Widget::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size()) polish();
}

void Picture::itemChange(ItemChange change, const ItemChangeData& data) {
    Widget::itemChange(change, data);
    if (change != ItemSceneChange) return;
    disconnect(m_ScreenSize);
    if (!data.window) return;
    m_ScreenSize = connect(data.window, &QQuickWindow::heightChanged, this, &QQuickItem::polish);  // stays crisp
    polish();
}

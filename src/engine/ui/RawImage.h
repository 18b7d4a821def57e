#pragma once
#include "engine/ui/Widget.h"

#include <QImage>

// Shows pixels that it is fed with: live video, downloaded pictures, a camera.
class RawImage : public Widget {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool preserveAspect MEMBER m_PreserveAspect NOTIFY PreserveAspectChanged)
    Q_PROPERTY(bool hasImage READ HasImage NOTIFY ImageChanged)
public:
    explicit RawImage(QQuickItem* parent = nullptr);

    const QImage& Image() const { return m_Image; }
    void SetImage(const QImage& image);  // an empty one shows nothing
    bool HasImage() const { return !m_Image.isNull(); }

signals:
    void ImageChanged();
    void PreserveAspectChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;

private:
    QImage m_Image;
    bool m_PreserveAspect = false;
    bool m_ImageChanged = false;
};

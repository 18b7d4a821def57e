#pragma once
#include "engine/ui/Picture.h"

// A handle that the user puts anywhere in its half of the screen.
class CustomDragHandler : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(CustomDragHandlerBase)
    Q_PROPERTY(Picture* background MEMBER m_Background NOTIFY LookChanged)
    Q_PROPERTY(QString defaultSprite MEMBER m_DefaultSprite NOTIFY LookChanged)
    Q_PROPERTY(QString outlineSprite MEMBER m_OutlineSprite NOTIFY LookChanged)  // while a finger holds it
public:
    explicit CustomDragHandler(QQuickItem* parent = nullptr);

signals:
    void LookChanged();

protected:
    bool WantsPresses() const override { return true; }
    bool WantsDrags(QPointF) const override { return true; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void componentComplete() override;

private:
    QRectF Range() const;  // for its pivot, in screen pixels
    void MoveTo(QPointF screenPoint);
    void Show(const QString& sprite);

    Picture* m_Background = nullptr;
    QString m_DefaultSprite;
    QString m_OutlineSprite;
    QPointF m_Offset;  // of the pivot from the finger
};

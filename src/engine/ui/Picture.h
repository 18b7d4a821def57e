#pragma once
#include "engine/ui/Widget.h"

#include <QColor>
#include <QImage>

// Shows a picture known by its name, such as "UI/Icon2/battery", in a tint; without one, a plain area of that colour.
class Picture : public Widget {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString source READ Source WRITE SetSource NOTIFY SourceChanged)
    Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY ColorChanged)
    Q_PROPERTY(float fillAmount READ FillAmount WRITE SetFillAmount NOTIFY FillChanged)
    Q_PROPERTY(Fill fillDirection READ FillDirection WRITE SetFillDirection NOTIFY FillChanged)
    Q_PROPERTY(bool preserveAspect MEMBER m_PreserveAspect NOTIFY PreserveAspectChanged)
public:
    enum class Fill { LeftToRight, RightToLeft, BottomToTop, TopToBottom };
    Q_ENUM(Fill)

    explicit Picture(QQuickItem* parent = nullptr);

    const QString& Source() const { return m_Source; }
    void SetSource(const QString& name);
    QColor Color() const { return m_Color; }  // multiplies the picture's own; white leaves it as it is
    void SetColor(const QColor& color);
    float FillAmount() const { return m_FillAmount; }  // the part that shows, 0 to 1
    void SetFillAmount(float amount);
    Fill FillDirection() const { return m_FillDirection; }
    void SetFillDirection(Fill direction);

signals:
    void SourceChanged();
    void ColorChanged();
    void FillChanged();
    void PreserveAspectChanged();

protected:
    void updatePolish() override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;

private:
    QString m_Source;
    QColor m_Color = Qt::white;
    float m_FillAmount = 1;
    Fill m_FillDirection = Fill::LeftToRight;
    bool m_PreserveAspect = true;
    QImage m_Image;  // at the size at which it shows, tinted
    bool m_ImageChanged = false;
    QMetaObject::Connection m_ScreenSize;
};

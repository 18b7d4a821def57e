#pragma once
#include <QImage>
#include <QQuickItem>

// The soft shadow of a rounded card of the same size; lies behind it and reaches beyond its edges.
class Shadow : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal radius MEMBER m_Radius NOTIFY LookChanged)  // of the card's corners
    Q_PROPERTY(qreal blur MEMBER m_Blur NOTIFY LookChanged)
    Q_PROPERTY(QColor color MEMBER m_Color NOTIFY LookChanged)
public:
    explicit Shadow(QQuickItem* parent = nullptr);

signals:
    void LookChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;

private:
    qreal m_Radius = 0;
    qreal m_Blur = 24;
    QColor m_Color = QColor(0, 0, 0, 40);
};

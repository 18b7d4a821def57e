#pragma once
#include <QQuickItem>
#include <QSizeF>

// The drawing surface of one form: covers the whole window and measures it in canvas units. The scale is the smaller of
// width / reference width and height / reference height, so a wider window shows more at the sides and cuts nothing
// off.
class Canvas : public QQuickItem {
    Q_OBJECT
public:
    static constexpr QSizeF DefaultReferenceResolution{1920, 1080};

    explicit Canvas(QQuickItem* screen);  // the item that fills the window

    void SetReferenceResolution(QSizeF size);

    // Canvases of all groups are siblings: the one with the higher order lies in front.
    void SetSortingOrder(int order) { setZ(order); }
    int SortingOrder() const { return int(z()); }

private:
    void Fit();
    QSizeF m_ReferenceResolution = DefaultReferenceResolution;
};

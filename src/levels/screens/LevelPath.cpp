#include "levels/screens/LevelPath.h"

#include <array>

using namespace LevelPath;

// The path goes up and down between two rows; after four levels it begins anew, further on.
QPointF LevelPath::Place(int position) {
    static constexpr std::array<QPointF, 4> Places{{{260, -150}, {460, 170}, {780, 170}, {980, -150}}};
    constexpr qreal Period = 1040;
    const int round = position / int(Places.size());
    return Places[position % int(Places.size())] + QPointF(round * Period, 0);
}

static QPointF Side(const QPointF& item, TriangleBorder border) {
    constexpr qreal Half = ItemSize / 2;
    switch (border) {
        case LeftBorder:
            return item - QPointF(Half, 0);
        case RightBorder:
            return item + QPointF(Half, 0);
        default:
            return item - QPointF(0, Half);
    }
}

static QRectF Line(const QPointF& from, const QPointF& to) {
    constexpr qreal Half = LineWidth / 2;
    return QRectF(from, to).normalized().adjusted(-Half, -Half, Half, Half);
}

// Levels that lie nearly above each other are joined at the lower side of the upper one.
Way LevelPath::Between(const QPointF& from, const QPointF& to) {
    const bool isNear = to.x() - from.x() < 240;
    const TriangleBorder ahead = to.x() >= from.x() ? RightBorder : LeftBorder;
    const TriangleBorder behind = to.x() >= from.x() ? LeftBorder : RightBorder;
    Way way = to.y() >= from.y() ? Way{ahead, isNear ? DownBorder : behind} : Way{isNear ? DownBorder : ahead, behind};
    const QPointF start = Side(from, way.exit), end = Side(to, way.entry);
    const bool isAheadFirst = way.exit == RightBorder && (way.entry == DownBorder || start.y() > end.y());
    const QPointF corner = isAheadFirst ? QPointF(end.x(), start.y()) : QPointF(start.x(), end.y());
    way.lines[0] = Line(start, corner);
    way.lines[1] = Line(corner, end);
    return way;
}

#pragma once
#include <QPointF>
#include <QRectF>

// Where the levels of a chapter lie on its map, and the lines that join them: in canvas units, y up.
namespace LevelPath {

enum TriangleBorder : quint8 { None = 0, LeftBorder = 1, RightBorder = 2, DownBorder = 4 };

constexpr qreal ItemSize = 172;
constexpr qreal LineWidth = 5;

QPointF Place(int position);  // of the middle of the level that comes at this position, from 0

// The way from one level to the next leaves and enters by these sides, in two lines that meet at a corner.
struct Way {
    TriangleBorder exit, entry;
    QRectF lines[2];  // y is the lower edge
};
Way Between(const QPointF& from, const QPointF& to);

}  // namespace LevelPath

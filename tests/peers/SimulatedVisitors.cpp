/*
 * Paints a person from a list of joints, and a book and a fist from fixed shapes. Sizes are in
 * metres and become pixels through `metre`; they are measured from `foot`, the point in the
 * picture where the figure stands, with heights counted upwards. The order of drawing matters
 * throughout, since later shapes cover earlier ones.
 */
#include "peers/SimulatedVisitors.h"

static QColor ToColor(FigureColour colour) { return {colour.red, colour.green, colour.blue}; }

void DrawPerson(QPainter& painter, const PersonFigure& person, QPointF foot, double metre) {
    // The painter's y grows downwards, hence the minus. With 100 pixels a metre, the point (0.2,
    // 1.5) lands 20 pixels to the right of the foot and 150 above it.
    const auto at = [&](FigurePoint point) { return foot + QPointF(point.x, -point.y) * metre; };
    const auto joint = [&](int i) { return at(person.joints[i]); };
    const auto limb = [&](std::initializer_list<int> joints, double width, QColor color) {
        QPolygonF line;
        for (const int i : joints) line << joint(i);
        painter.setBrush(Qt::NoBrush);
        painter.setPen(QPen(color, width * metre, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter.drawPolyline(line);
    };
    const QColor skin("#f2c7a5"), trousers("#2d3a55"), hair("#4a3426");
    // The seat comes first, so that the legs and the body cover it.
    if (person.pose == SittingPose) {
        painter.setPen(Qt::NoPen);
        painter.setBrush(QColor("#b98a5a"));
        painter.drawRect(QRectF(at({-.24f, .4f}), at({.24f, 0})));
    }
    // Odd joints belong to one side and even ones to the other, from the top of the limb to its
    // end. The highest index used is 16, so a person needs at least 17 joints.
    limb({11, 13, 15}, 0.15, trousers);
    limb({12, 14, 16}, 0.15, trousers);
    limb({5, 7, 9}, 0.09, skin);
    limb({6, 8, 10}, 0.09, skin);
    // The limbs leave a thick pen behind, which would outline the shirt and the head.
    painter.setPen(Qt::NoPen);
    painter.setBrush(ToColor(person.shirt));
    const QPointF shoulder(0.06 * metre, 0), side(0, 0.02 * metre);
    // Joints 6 and 11 are opposite corners of the trunk: this takes 6 to be the upper left one in
    // the picture and 11 the lower right one.
    painter.drawRoundedRect(QRectF(joint(6) - shoulder - side, joint(11) + shoulder + side), 0.06 * metre,
                            0.06 * metre);
    const QPointF nose = joint(0);
    painter.setBrush(hair);
    // The hair is larger than the face and its centre lies 0.06 m higher, so the face drawn over
    // it leaves a rim at the top and the sides.
    painter.drawEllipse(nose - QPointF(0, 0.05 * metre), 0.14 * metre, 0.15 * metre);
    painter.setBrush(skin);
    painter.drawEllipse(nose + QPointF(0, 0.01 * metre), 0.11 * metre, 0.13 * metre);
    painter.setBrush(hair);
    for (const int eye : {1, 2}) painter.drawEllipse(joint(eye), 0.014 * metre, 0.014 * metre);
}

void DrawBook(QPainter& painter, QPointF foot, double metre) {
    // `bottom` is the height of the lower edge above the foot, while fillRect wants the upper
    // edge, so the height is added before y is turned round.
    const auto rect = [&](double left, double bottom, double width, double height, QColor color) {
        painter.fillRect(
            QRectF(foot.x() + left * metre, foot.y() - (bottom + height) * metre, width * metre, height * metre),
            color);
    };
    rect(-0.36, 0, 0.06, 0.7, "#b98a5a");
    rect(0.3, 0, 0.06, 0.7, "#b98a5a");
    rect(-0.45, 0.7, 0.9, 0.07, "#d3a777");
    // The pages go under the cover, which lies 0.03 m further left and 0.02 m higher, so they
    // stick out at the right and below.
    rect(-0.17, 0.77, 0.38, 0.5, "#fbf7ea");
    rect(-0.2, 0.79, 0.38, 0.5, ToColor(BookColour));
}

void DrawFist(QPainter& painter, QPointF foot, double metre) {
    const auto part = [&](double left, double bottom, double width, double height) {
        painter.drawRoundedRect(
            QRectF(foot.x() + left * metre, foot.y() - (bottom + height) * metre, width * metre, height * metre),
            0.06 * metre, 0.06 * metre);
    };
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor("#e8edf2"));
    part(-0.05, 0, 0.1, 0.7);
    painter.setBrush(ToColor(FistColour));
    painter.setPen(QPen(QColor("#8a7a00"), 0.012 * metre));
    part(-0.13, 0.6, 0.26, 0.3);
    // Four fingers of 0.11 m side by side reach from -0.22 to 0.22, on top of the palm that ends
    // at 0.9.
    for (int finger = 0; finger < 4; ++finger) part(-0.22 + finger * 0.11, 0.9, 0.11, 0.32);
    part(-0.24, 0.85, 0.38, 0.13);  // the thumb
}

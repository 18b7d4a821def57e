#include "peers/SceneryReadings.h"

#include "peers/SimulatedScenery.h"

#include <QPainter>
#include <QPainterPath>

#include <algorithm>
#include <cmath>

// A number in strokes: a program without a screen has no fonts.
static QPainterPath Written(const QString& number) {
    // The corners of each digit, counted from the upper left in rows of two; a space lifts the pen.
    static const QByteArray strokes[] = {"01540",  "15",     "013245", "0154 23",  "023 15",
                                         "102354", "104532", "015",    "01540 23", "320154"};
    QPainterPath path;
    double x = 0;
    for (const QChar letter : number) {
        if (letter == '.') {
            path.addEllipse(QPointF(x, 2), 0.05, 0.05);
            x += 0.6;
            continue;
        }
        bool isDown = false;
        for (const char corner : strokes[letter.digitValue()]) {
            const QPointF point(x + (corner - '0') % 2, (corner - '0') / 2);
            if (corner != ' ') isDown ? path.lineTo(point) : path.moveTo(point);
            isDown = corner != ' ';
        }
        x += 1.6;
    }
    return path;
}

// At the left edge, where the flight screens leave it free: on displays of the shape of the picture as well as on
// wider ones, which cut off its top.
void DrawReadings(QPainter& painter, const CameraPose& pose, QSize size) {
    const double unit = size.height() / 80.0;
    const int heading = (int(std::lround(pose.heading)) % 360 + 360) % 360;
    QPainterPath arrowUp, arrowAround;
    arrowUp.moveTo(0.5, 2);
    arrowUp.lineTo(0.5, 0);
    arrowUp.moveTo(0, 0.6);
    arrowUp.lineTo(0.5, 0);
    arrowUp.lineTo(1, 0.6);
    arrowAround.arcMoveTo(-0.4, 0, 2, 2, -40);
    arrowAround.arcTo(-0.4, 0, 2, 2, -40, 250);
    arrowAround.lineTo(-0.7, 0.8);
    struct Reading {
        QPainterPath sign;
        QString number;
        double top;
    };
    for (const auto& [sign, number, top] :
         {Reading{arrowUp, QString::number(std::max(pose.height, 0.0), 'f', 2), 34.5},
          Reading{arrowAround, QString("%1").arg(heading, 3, 10, QChar('0')), 39.1}}) {
        painter.save();
        painter.translate(3 * unit, top * unit);
        painter.scale(unit, unit);
        painter.setPen(Qt::NoPen);
        painter.setBrush(QColor(16, 28, 51, 150));
        painter.drawRoundedRect(QRectF(-1.2, -1.1, 10.4, 4.2), 1, 1);
        painter.setBrush(Qt::NoBrush);
        painter.setPen(QPen(Qt::white, 0.32, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter.drawPath(sign);
        painter.drawPath(Written(number).translated(2.6, 0));
        painter.restore();
    }
}

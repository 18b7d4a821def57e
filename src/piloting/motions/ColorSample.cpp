#include "piloting/motions/ColorSample.h"

#include <algorithm>
#include <cmath>
#include <QVector3D>

// Between the middles of the four pixels around it.
static QVector3D ColorAt(const QImage& picture, QPointF point) {
    const auto pixel = [&](int x, int y) {
        const QRgb color = picture.pixel(std::clamp(x, 0, picture.width() - 1), std::clamp(y, 0, picture.height() - 1));
        return QVector3D(qBlue(color), qGreen(color), qRed(color));
    };
    const auto mix = [](QVector3D a, QVector3D b, double part) { return a + float(part) * (b - a); };
    point -= QPointF(0.5, 0.5);
    const int x = int(std::floor(point.x())), y = int(std::floor(point.y()));
    const double right = point.x() - x, down = point.y() - y;
    return mix(mix(pixel(x, y), pixel(x + 1, y), right), mix(pixel(x, y + 1), pixel(x + 1, y + 1), right), down);
}

QByteArray ColorSample(const QImage& picture, const QRectF& part) {
    QByteArray sample;
    for (int row = 0; row < ColorSampleSide; ++row) {
        for (int column = 0; column < ColorSampleSide; ++column) {
            const QVector3D color = ColorAt(picture, {part.left() + part.width() * column / ColorSampleSide,
                                                      part.bottom() - part.height() * row / ColorSampleSide});
            for (int channel = 0; channel < 3; ++channel) sample.append(char(uchar(color[channel])));
        }
    }
    return sample;
}

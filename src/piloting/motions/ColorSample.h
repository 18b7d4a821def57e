#pragma once
#include <QImage>

// What a drone learns of a thing in its video: the colours of 7 rows of 7 points, the lowest row first, each point as a
// byte of blue, of green and of red.
constexpr int ColorSampleSide = 7;
QByteArray ColorSample(const QImage& picture, const QRectF& part);

#pragma once
#include "piloting/video/VideoPicture.h"

#include <QImage>

// An image as the live video brings it.
inline VideoPicture ToVideoPicture(const QImage& image) {
    static qint64 s_Revision = 0;
    const QImage rgb = image.convertToFormat(QImage::Format_RGB888);
    VideoPicture picture{.width = rgb.width(), .height = rgb.height(), .revision = ++s_Revision};
    for (int row = 0; row < rgb.height(); ++row)
        picture.bytes.insert(picture.bytes.end(), rgb.scanLine(row), rgb.scanLine(row) + 3 * rgb.width());
    return picture;
}

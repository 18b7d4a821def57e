#include "ar/video/ARView.h"

#include <cmath>
#include <QtMath>

ARView::ARView(QSizeF screen, QSizeF picture) {
    const bool isWider = screen.width() / picture.width() > screen.height() / picture.height();
    const double seenHeight = isWider ? picture.height() * screen.height() / screen.width() : picture.height();
    videoRect.setSize(picture * screen.height() / seenHeight);
    videoRect.moveCenter(QRectF({}, screen).center());

    // As the detector of the markers takes it.
    const double focus = std::max(picture.width(), picture.height());
    fieldOfView = float(qRadiansToDegrees(2 * std::atan(seenHeight / 2 / focus)));
}

#pragma once
#include <QRectF>

// How the live video lies behind the world of the AR games: it fills the screen, and on one that is wider than the
// video only its middle shows.
struct ARView {
    ARView(QSizeF screen, QSizeF picture);

    QRectF videoRect;   // on the screen
    float fieldOfView;  // vertical, in degrees: of a camera that sees the world as the drone's camera does
};

#pragma once
#include <array>
#include <QMatrix4x4>
#include <QPointF>

// A printed marker that was found in a picture.
struct Marker {
    int id = -1;  // of its design

    // Its corners in the picture, in pixels: that at the print's upper left, and on clockwise.
    std::array<QPointF, 4> points;

    // From the marker to the camera. On the marker x points to the right, y down the print and z into the wall, and
    // each side of its black border is 1 long. The camera looks along z, with x to its left and y up.
    QMatrix4x4 transformation;
};

#pragma once

#include <QImage>

// Where a camera is and looks, in metres and degrees: x ahead of the start, y to its left, turns positive to the left
// and tilts upwards.
struct CameraPose {
    double x = 0, y = 0, height = 0;
    double heading = 0, tilt = 0;
};

constexpr double CameraFocus = 0.62;  // of a picture's width

// The playing field that simulated drones fly over, as a camera sees it: lawn, landing pads, hoops, trees, hills, and a
// board with a marker 3 m ahead of the start. Its height and heading stand at the upper edge, below what a pilot's
// screen shows there.
QImage DrawScenery(const CameraPose& pose, QSize size);

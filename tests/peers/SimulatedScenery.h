#pragma once

#include <QColor>
#include <QImage>

#include <vector>

// Where a camera is and looks, in metres and degrees: x ahead of the start, y to its left, turns positive to the left
// and tilts upwards.
struct CameraPose {
    double x = 0, y = 0, height = 0;
    double heading = 0, tilt = 0;
};

// Another drone before the camera, and the colour of its light.
struct DroneInSight {
    CameraPose pose;
    QColor light;
};

constexpr double CameraFocus = 0.62;  // of a picture's width

// The playing field that simulated drones fly over, as a camera sees it: lawn, landing pads, hoops, trees, hills, and a
// board with a marker 3 m ahead of the start. Its height and heading stand at the upper edge, below what a pilot's
// screen shows there. Where drones meet others, the board is put away.
QImage DrawScenery(const CameraPose& pose, QSize size, const std::vector<DroneInSight>& others = {});

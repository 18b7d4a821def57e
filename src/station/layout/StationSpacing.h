#pragma once
#include "station/layout/DanceModeRange.h"

#include <QVector3D>
#include <vector>

struct DanceStepFlightRange;

// How well the stations stand for a show. The grades: 1 within the tolerance, 2 a little off, 3 more than 1.5 m too far
// apart, 4 more than 20 % too close together, which alone forbids to fly; -1 when they haven't all been measured.
struct StationCheck {
    bool isOk = false;
    int grade = -1;
    float deviation = 0;  // metres that are missing, or below 0 that are too many, on the side that is further off
};
StationCheck CheckPosition(const DeviceStationRange& range, const std::vector<QVector3D>& locations);
StationCheck CheckStationPostion(const std::vector<QVector3D>& stationPostions, const DanceStepFlightRange& show);

// Whether a layout, given by the distances on the way around it, has the room of a show: 1 when the show is larger or
// nothing was measured, -1 when the layout is, 0 when they are alike.
int CompareStationRange(const std::vector<float>& distances, const DanceStepFlightRange& show);

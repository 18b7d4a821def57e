#pragma once
#include "formation/generator/DanceBlock.h"

// Estimates how many frames the program of a drone takes, before any of them is made. It goes by a speed of 1 m/s, and
// takes a straight way to a place for half a circle and the other way round, as the older generator does. That decides
// which programs are too long, so it isn't put right.
class DanceEstimate {
public:
    struct Place {
        float x = 0, y = 0, height = 0;
    };

    void Add(const DanceBlock& block);
    qint64 Frames() const { return m_Frames; }

private:
    Place m_Drone;  // where it is by then
    qint64 m_Frames = 0;
};

#pragma once
#include <QtGlobal>

// What the clocks say in one frame.
struct FrameTime {
    qint64 frame = 0;
    double time = 0;      // game seconds: scaled by the game speed, still while paused
    double realTime = 0;  // seconds
    float deltaTime = 0;
    float realDeltaTime = 0;

    // A frame comes a little early or late. What is due within this many seconds is due now, or else a wait of three
    // frames would often last four.
    static constexpr double Tolerance = 0.001;
};

#pragma once
#include "base/TestApplication.h"

#include <QElapsedTimer>
#include <thread>

// Runs one frame at the pace of a display. Returns the milliseconds for which it kept the screen.
inline double RunPacedFrame(TestApplication& application) {
    constexpr double FrameMilliseconds = 1000 / 60.0;
    QElapsedTimer timer;
    timer.start();
    application.Frame();
    const double milliseconds = double(timer.nsecsElapsed()) / 1e6;
    std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(FrameMilliseconds - milliseconds));
    return milliseconds;
}

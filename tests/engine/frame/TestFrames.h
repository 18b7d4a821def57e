#pragma once
#include "engine/frame/FrameLoop.h"

#include <gtest/gtest.h>

// Frames that pass when a test says so.
class TestFrames : public testing::Test {
public:
    // Fifty frames a second, as many as it takes.
    void Run(double seconds) {
        for (int frame = 0; frame < qRound(seconds * 50); ++frame) Frame();
    }
    void Frame(double seconds = 0.02) {
        m_Clock.Advance(seconds);
        m_Loop.Step();
    }

    ManualClock m_Clock;
    FrameLoop m_Loop{m_Clock};
};

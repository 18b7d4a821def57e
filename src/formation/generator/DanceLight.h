#pragma once
#include <QtGlobal>
#include <span>

// What a drone does in one frame of its show.
struct DanceFrame {
    double x = 0, y = 0, z = 0;  // metres; z is the height
    double yaw = 0;              // radians, clockwise from the direction of y
    quint8 r = 0, g = 0, b = 0;
    quint8 ctr = 0;  // 1 while the drone lifts off, 4 while it touches down
};

// The light that a block asks for.
struct DanceLight {
    enum class Mode { Off, On, Breathing, Flicker, Colorful };

    Mode mode = Mode::Off;
    quint8 r = 0, g = 0, b = 0;
};

// Lights the frames of one drone, block after block. What pulses or changes colour goes on where it was.
class DanceLights {
public:
    void Paint(std::span<DanceFrame> frames, const DanceLight& light);

private:
    static void Pulse(std::span<DanceFrame> frames, const DanceLight& light, int& frameOfPulse);
    void ChangeColours(std::span<DanceFrame> frames);

    int m_FrameOfBreath = 0, m_FrameOfFlicker = 0;
    int m_FrameOfColour = 0, m_Colour = 0;
};

/*
 * Writes colours into frames that have already been made, and leaves the rest of each frame alone.
 * `Paint` picks the way by the mode. Breathing, flickering and changing colours each have a
 * counter of frames in the object, so one `DanceLights` has to serve a drone for its whole show.
 */
#include "formation/generator/DanceLight.h"

#include <iterator>

static void SetColour(DanceFrame& frame, double r, double g, double b) {
    frame.r = quint8(r);
    frame.g = quint8(g);
    frame.b = quint8(b);
}

void DanceLights::Paint(std::span<DanceFrame> frames, const DanceLight& light) {
    switch (light.mode) {
        case DanceLight::Mode::Off:
            // The frames keep the colour they have, and no counter moves on.
            break;
        case DanceLight::Mode::On:
            for (DanceFrame& frame : frames) SetColour(frame, light.r, light.g, light.b);
            break;
        case DanceLight::Mode::Breathing:
            Pulse(frames, light, m_FrameOfBreath);
            break;
        case DanceLight::Mode::Flicker:
            Pulse(frames, light, m_FrameOfFlicker);
            break;
        case DanceLight::Mode::Colorful:
            ChangeColours(frames);
            break;
    }
}

// Brighter for 20 frames, then darker for 20. A new block always begins to get brighter.
void DanceLights::Pulse(std::span<DanceFrame> frames, const DanceLight& light, int& frameOfPulse) {
    constexpr int HalfPulse = 20;
    // Not kept between calls, unlike the counter. A block of 30 frames stops halfway down with the
    // counter at 10; the next one starts at half brightness and rises.
    bool isFalling = false;
    for (DanceFrame& frame : frames) {
        if (frameOfPulse == HalfPulse) {
            frameOfPulse = 0;
            isFalling = !isFalling;
        }
        const double brightness = double(isFalling ? HalfPulse - frameOfPulse : frameOfPulse) / HalfPulse;
        SetColour(frame, brightness * light.r, brightness * light.g, brightness * light.b);
        ++frameOfPulse;
    }
}

void DanceLights::ChangeColours(std::span<DanceFrame> frames) {
    constexpr int FramesOfColour = 15;
    constexpr quint8 Colours[][3] = {{255, 140, 0}, {255, 0, 0},    {255, 255, 0},  {0, 191, 255},
                                     {0, 255, 0},   {153, 50, 204}, {248, 248, 255}};
    for (DanceFrame& frame : frames) {
        // A block of 20 frames ends 5 frames into the second colour, and the next block shows that
        // for 10 more.
        if (m_FrameOfColour == FramesOfColour) {
            m_FrameOfColour = 0;
            m_Colour = (m_Colour + 1) % int(std::size(Colours));
        }
        const auto& [r, g, b] = Colours[m_Colour];
        SetColour(frame, r, g, b);
        ++m_FrameOfColour;
    }
}

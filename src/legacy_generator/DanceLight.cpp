/*
 * Colours the frames added since the last call, so a motion is generated first and lit afterwards.
 * m_LitFrames marks where the unlit frames begin, and the counters of breath and palette live in
 * the drone, so they outlast a call. With a mode other than the three below, frames keep their
 * colour but count as lit.
 */
#include "legacy_generator/DanceGeneratedUtils.h"

using namespace Modules::Communication;

// Half a second at 30 frames a second.
static constexpr int FramesOfColour = 15;
static constexpr int FramesToBreatheIn = 20;  // and out again
static constexpr int Palette[][3] = {{255, 140, 0}, {255, 0, 0},    {255, 255, 0},  {0, 191, 255},
                                     {0, 255, 0},   {153, 50, 204}, {248, 248, 255}};

void DanceGeneratedUtils::Light(const RGBColor& colour) {
    bool isRising = true;
    for (; m_LitFrames < m_Frames.size(); ++m_LitFrames) {
        Frame& frame = m_Frames[m_LitFrames];
        if (colour.mode == "0") {
            if (m_FrameOfBreath == FramesToBreatheIn) {
                m_FrameOfBreath = 0;
                isRising = !isRising;
            }
            // Rising gives the parts 0 to 19, falling 20 down to 1, so a whole breath takes 40
            // frames.
            const int part = isRising ? m_FrameOfBreath : FramesToBreatheIn - m_FrameOfBreath;
            // Multiplied before the integer division: 255 * 1 / 20 is 12, whereas 1 / 20 would be
            // 0.
            frame.r = colour.r * part / FramesToBreatheIn;
            frame.g = colour.g * part / FramesToBreatheIn;
            frame.b = colour.b * part / FramesToBreatheIn;
            ++m_FrameOfBreath;
        } else if (colour.mode == "1") {
            if (m_FrameOfColour == FramesOfColour) {
                m_FrameOfColour = 0;
                m_Colour = (m_Colour + 1) % int(std::size(Palette));
            }
            frame.r = Palette[m_Colour][0];
            frame.g = Palette[m_Colour][1];
            frame.b = Palette[m_Colour][2];
            ++m_FrameOfColour;
        } else if (colour.mode == "2") {
            frame.r = colour.r;
            frame.g = colour.g;
            frame.b = colour.b;
        }
    }
}

void DanceGeneratedUtils::RestartLight() { m_FrameOfBreath = m_FrameOfColour = 0; }

#pragma once
#include "legacy_generator/RGBColor.h"

#include <stdexcept>
#include <vector>

namespace Modules::Communication {

// What a drone does in one frame of its show.
struct Frame {
    double x = 0, y = 0, z = 0;  // metres; z is the height
    double yaw = 0;              // radians, clockwise from the direction of y
    int ctr = 0;                 // a `Control`
    int r = 0, g = 0, b = 0;     // 0 to 255
};

namespace Control {
enum { Flight = 0, TakeOff = 1, Landing = 4, FrontFlip = 16, BackFlip = 32, LeftFlip = 48, RightFlip = 64 };
}

// A show so long that it must be a mistake in the project.
struct DanceTooLong : std::runtime_error {
    DanceTooLong() : std::runtime_error("the show has no end") {}
};

// The show of one drone while it is generated: each motion adds its frames from where the last one ended. Distances are
// in metres.
class DanceGeneratedUtils {
public:
    static constexpr double frequent = 30;  // frames a second

    static double MaxHeight();  // that the user's drones reach

    void setSpeed(double metresPerSecond) { m_Speed = metresPerSecond; }
    void setInitPosition(double x, double y, double z);  // centimetres

    void take_off();
    void landing();
    void move_up(double distance);
    void move_down(double distance);
    void move_left(double distance);  // as the drone looks, like the next three
    void move_right(double distance);
    void move_front(double distance);
    void move_back(double distance);
    void waitSec(int seconds);                                   // nothing before the drone has a place
    void jump(double height);                                    // 0.2 m to 2 m
    void a2b(double x, double y, double z);                      // 5 m at most in each direction
    void encircle(double radius, int direction);                 // a circle beside the drone: 0 clockwise on its right
    void flycurve(double x, double y, double z, int direction);  // half a circle: 0 clockwise
    void tumble(int flip);                                       // a `Control`
    void Turn(double degrees, double degreesPerFrame);           // to the left when the latter is negative
    void turnLeft(double degrees);
    void turnRight(double degrees);
    void selfRotate(int turns, int direction);  // 0 clockwise

    // Lights all frames since the last call. What breathes or changes colour goes on where it was.
    void Light(const RGBColor& colour);
    void RestartLight();  // only the place in the palette stays

    const std::vector<Frame>& Frames() const { return m_Frames; }
    int danceLen() const { return int(m_Frames.size()); }
    Frame Last() const;  // a drone that did nothing yet waits at its place
    void Add(const Frame& frame);

    double step() const { return m_Speed / frequent + 0.00001; }  // metres a frame

private:
    template <class Move>
    void Advance(double distance, const Move& move);
    void MoveAlong(double distance, double directionX, double directionY);
    void Arc(double centreX, double centreY, double angle, double frames, const Frame& end);

    double m_Speed = 1;
    bool m_IsSetPosition = false;
    Frame m_Start;
    std::vector<Frame> m_Frames;

    size_t m_LitFrames = 0;
    int m_FrameOfBreath = 0;
    int m_FrameOfColour = 0, m_Colour = 0;
};

}  // namespace Modules::Communication

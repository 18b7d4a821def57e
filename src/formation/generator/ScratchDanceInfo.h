#pragma once
#include "formation/generator/DanceLight.h"

#include <stdexcept>
#include <vector>

// A show so long that it must be a mistake in the program.
struct DanceTooLong : std::runtime_error {
    DanceTooLong() : std::runtime_error("the show has no end") {}
};

// The show of one drone as its program makes it: each action adds its frames, 30 a second, from where the last one
// ended. Distances are in metres and angles in degrees; speed 1 is 0.25 m/s.
class ScratchDanceInfo {
public:
    static constexpr int TakeOffFrameRate = 180;  // frames of a take-off

    explicit ScratchDanceInfo(int danceStepID) : DanceStepID(danceStepID) {}

    int DanceStepID;                        // the plane id
    double InitialInX = 0, InitialInY = 0;  // where the drone is set down

    const std::vector<DanceFrame>& Frames() const { return m_Frames; }
    void Light(const DanceLight& light);  // all frames since the last call

    void SetInitialPosition(double x, double y);
    void TakeOff();
    void Landing();
    void WaitSeconds(float seconds);  // nothing before the drone has a place

    enum class Direction { Up, Down, Left, Right, Forward, Back };
    void Move(Direction direction, double distance, double speed);
    void MoveStraight(double x, double y, double z, double speed);
    void Bounce(int loops, double distance);

    enum class Turn { Left, Right };
    void Surround(double radius, Turn turn);                            // a circle beside the drone
    void Curve(double x, double y, double z, double speed, Turn turn);  // half a circle to another place
    void Rotate(float degrees, Turn turn);

private:
    DanceFrame Last() const;
    void Add(const DanceFrame& frame);
    void MoveVertically(double distance, double speed, bool isUp);
    void MoveSideways(double distance, double speed, double directionX, double directionY);

    bool m_SetPosition = false;
    std::vector<DanceFrame> m_Frames;
    size_t m_LitFrames = 0;
    DanceLights m_Lights;
};

#pragma once

#include <QtGlobal>

#include <array>
#include <chrono>
#include <functional>
#include <optional>
#include <utility>

// A simple drone in the air: it gathers and loses speed smoothly, keeps off its limits and lands where it is told.
// Lengths are centimetres, angles degrees; x points where the drone looked when it was turned on, y to its left,
// and turns are positive to the left.
class SimulatedDroneFlight {
public:
    // The numbers are those of the drone's reports.
    enum class Phase : quint8 { Standby = 0, Flying = 1, Ready = 2, TakingOff = 3, Landing = 4, Stunt = 8 };

    // Each stick axis from -1000 to 1000.
    struct Sticks {
        qint16 forward = 0, right = 0, up = 0, turnRight = 0;
        bool operator==(const Sticks&) const = default;
    };

    SimulatedDroneFlight();

    void Arm();
    void Disarm();  // in the air it falls
    void TakeOff(double height);
    void Land();

    // Seen from where the drone looks now. These are refused, with false, on the ground and beyond the limits.
    bool Move(double forward, double left, double up, double speed);
    bool Turn(double degrees, double speed);
    bool Hold(double seconds);
    bool Flip();

    // Figures. The radius of a circle is positive when the drone turns left, or flies forward first.
    bool Curve(double forward, double left, double up, double speed, bool clockwise);
    bool Circle(double radius);  // around a point ahead, which the drone keeps looking at
    bool VerticalCircle(double radius);
    bool Bounce(double height, int times);

    void Steer(const Sticks& sticks);
    void SetStickSpeed(double fastest) { m_StickSpeed = fastest; }  // across the field, a second

    using Place = std::array<double, 4>;                              // x, y, height and heading
    void Follow(const Place& place, std::chrono::milliseconds time);  // as fast as it can; also takes it off
    void Carry(double x, double y);                                   // by hand; not in the air
    void Face(double heading);                                        // the same

    void Step(std::chrono::milliseconds time);

    Phase CurrentPhase() const { return m_Phase; }
    bool Airborne() const { return m_Phase != Phase::Standby && m_Phase != Phase::Ready; }
    // Something that was ordered is still under way.
    bool Busy() const;
    bool Steered() const { return m_Steered; }  // by its pilot

    std::chrono::milliseconds TimeInTheAir() const { return m_TimeInTheAir; }

    double X() const { return m_Axes[AxisX].position; }
    double Y() const { return m_Axes[AxisY].position; }
    double Height() const { return m_Axes[AxisZ].position; }
    double Heading() const { return m_Axes[AxisYaw].position; }

    // As the drone counts itself: from where it took off, and seen from where it looked then.
    struct Way {
        double right, ahead;
    };
    Way SinceTakeOff() const { return SeenFromStart(X() - m_Start[AxisX], Y() - m_Start[AxisY]); }
    Way Speed() const { return SeenFromStart(m_Axes[AxisX].velocity, m_Axes[AxisY].velocity); }
    double Climb() const { return m_Axes[AxisZ].velocity; }

private:
    struct Axis {
        double acceleration, lowest, highest;
        double position = 0, velocity = 0;
        double target = 0, speed = 0;

        void Drive(double wantedVelocity, double seconds);
        void GoToTarget(double seconds);
        void Aim(double newTarget, double newSpeed);
    };
    enum { AxisX, AxisY, AxisZ, AxisYaw };

    // A way through the air, by the part of it that is done.
    struct Figure {
        std::function<Place(double part)> at;
        double seconds = 0, passed = 0;
    };
    bool Fly(std::function<Place(double part)> at, double seconds);
    void FollowFigure(double seconds);
    Place Now() const { return {X(), Y(), Height(), Heading()}; }
    // From where the drone looks to the playing field.
    std::pair<double, double> Turned(double forward, double left) const;
    Way SeenFromStart(double x, double y) const;

    void StepOnce(double seconds);
    void Fall(double seconds);
    void FollowSticks(double seconds);
    void HoldStill();

    Phase m_Phase = Phase::Standby;
    std::array<Axis, 4> m_Axes;
    Place m_Start{};  // of this flight, or the last one
    std::chrono::milliseconds m_TimeInTheAir{0};
    double m_Waiting = 0;  // seconds left of a hold or a flip
    std::optional<Figure> m_Figure;
    Sticks m_Sticks;
    double m_StickSpeed = 200;
    double m_SticksAge = 0;
    bool m_Steered = false;
};

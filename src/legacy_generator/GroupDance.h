#pragma once
#include "legacy_generator/DanceGeneratedUtils.h"
#include "legacy_generator/FormationFlights.h"

#include <array>
#include <functional>

namespace Modules::Communication {

// The show of eight drones that fly as one. They stand in two rows of four, a metre apart.
class GroupDance {
public:
    static constexpr int LongestWait = 600;  // seconds

    GroupDance();

    void all_takeoff();
    void all_landing();  // from the row
    void Change(Formation from, Formation to);
    void Rotate(Formation formation, bool isClockwise);
    void Wave(Formation formation);

    void all_waitsec(int seconds);
    void all_moveup(double distance);  // metres
    void all_movedown(double distance);
    void all_moveleft(double distance) { Move(distance, -1, 0); }
    void all_moveright(double distance) { Move(distance, 1, 0); }
    void all_movefront(double distance) { Move(distance, 0, 1); }
    void all_moveback(double distance) { Move(distance, 0, -1); }
    void all_turnleft();  // a whole turn, each drone on its place
    void all_turnright();

    void Light(const RGBColor& colour);  // all frames since the last call

    const std::array<DanceGeneratedUtils, 8>& Drones() const { return m_Drones; }

private:
    void Fly(const FormationFlight& flight, const std::function<void(Frame&)>& place);
    void Move(double distance, int directionX, int directionY);

    std::array<DanceGeneratedUtils, 8> m_Drones;
    struct {
        double x = 0, y = 0, z = 0;
    } m_Offset;  // how far the whole formation has moved
};

}  // namespace Modules::Communication

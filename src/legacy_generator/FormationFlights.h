#pragma once
#include <QString>

namespace Modules::Communication {

// The formations of eight drones. They take off and land in a row.
enum Formation { CIRCLE, SQUARE, SHURIKEN, ROW, ARROW };
Formation FormationOf(int shape);  // throws a std::runtime_error when there is none

// A flight that was worked out beforehand and comes with the application.
struct FormationFlight {
    QString matName;  // empty: there is no such flight
    int frames = 0;
};

namespace FormationFlights {

inline const FormationFlight TakeOff = {"takeoff.mat", 50}, Landing = {"landing.mat", 50};

FormationFlight Change(Formation from, Formation to);
FormationFlight Rotation(Formation formation, bool isClockwise);
FormationFlight Wave(Formation formation);

}  // namespace FormationFlights
}  // namespace Modules::Communication

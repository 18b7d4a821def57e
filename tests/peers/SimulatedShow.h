#pragma once

#include <QColor>
#include <QString>

#include <array>
#include <vector>

// A show that the simulated cloud offers. The drones rise from a grid, dance, and come back to their places: they turn,
// spread and make waves all together, so that none ever comes closer to another than it stands on the ground.
struct SimulatedShow {
    // Chinese (simplified, traditional), English, Russian, Japanese and Korean.
    std::array<const char*, 6> names;
    const char* file;  // without extension
    int bookType;      // 1: for everybody, 2: for some
    int positionType;  // 1: base stations, 2: mat
    bool UsesStations() const { return positionType == 1; }

    int columns, rows;
    bool isHollow;  // only the places at the edge
    int seconds;
    double firstX, firstY;  // where drone 0 stands on the mat, or from station 0, in metres

    double turns;      // of the whole swarm
    double sway;       // degrees to each side
    double spread;     // how much further apart the drones get; 1: twice
    double wave;       // metres up and down
    double waveCount;  // from one end of the swarm to the other
    int hue, hueRange;

    struct Place {
        double x = 0, y = 0, z = 0;  // metres; from drone 0, and the height
    };
    struct Pose : Place {
        QColor light;
    };

    std::vector<Place> Places() const;  // of the drones, on the ground
    Pose At(const Place& place, double second) const;

    static const std::vector<SimulatedShow>& All();
};

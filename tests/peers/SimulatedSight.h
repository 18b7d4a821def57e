#pragma once

#include "peers/DroneMessage.h"

#include <QColor>

#include <chrono>
#include <optional>

// What lies around a simulated drone for its programs to find.
struct SimulatedSurroundings {
    struct Mark {
        std::optional<int> number;  // none: whichever is looked for
        float x = 0, y = 0, z = 0;  // metres from the drone
        float angle = 0;
    };
    std::optional<Mark> code, tag;
    bool line = false;  // without one the drone goes on looking
    QColor color = Qt::black;
    quint8 obstacles = 0;  // a bit a side: ahead, behind, left, right, below
};

constexpr int LineSpeed = 50;  // centimetres a second, along a line

// What a drone answers when it is told to look for something, and when.
struct Sighting {
    std::chrono::milliseconds after;
    DroneMessage answer;
};
std::optional<Sighting> LookFor(const DroneMessage& request, const SimulatedSurroundings& surroundings);

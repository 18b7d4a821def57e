#pragma once

#include "peers/SimulatedDroneFlight.h"
#include "peers/SimulatedDroneState.h"

#include <QFile>

// Writes a log of each flight: a table with a line a second.
class SimulatedFlightLog {
public:
    explicit SimulatedFlightLog(const QString& folder) : m_Folder(folder) {}
    void Step(std::chrono::milliseconds time, const SimulatedDroneState& state, const SimulatedDroneFlight& flight);

private:
    const QString m_Folder;
    QFile m_File;  // open while it flies
    std::chrono::milliseconds m_SinceLastLine{0};
};

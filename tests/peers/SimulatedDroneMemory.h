#pragma once

#include "peers/SimulatedDroneState.h"

#include <nlohmann/json.hpp>

// What simulated drones keep while they are off, by their serial numbers, in a file that people can read. Without a
// file they forget it.
class SimulatedDroneMemory {
public:
    explicit SimulatedDroneMemory(const QString& filePath);

    void Recall(SimulatedDroneState& state) const;
    void Keep(const SimulatedDroneState& state);

private:
    const QString m_FilePath;
    nlohmann::ordered_json m_Drones;
};

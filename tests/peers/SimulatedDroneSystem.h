#pragma once

#include "peers/SimulatedDroneFiles.h"
#include "peers/SimulatedDroneState.h"
#include "peers/SimulatedFirmware.h"

#include <chrono>

// What a simulated drone does about itself: it writes the firmware that it is sent, and restarts into it.
class SimulatedDroneSystem {
public:
    static constexpr std::chrono::seconds WritingTime{4}, RestartTime{3};

    // The answer: it failed, is written, or was that version already.
    quint8 Write(const std::vector<SimulatedDroneFiles::File>& files, const SimulatedDroneState& state);

    enum class Power { IsOn, GoesOff, IsOff, ComesOn };
    void ShutDown(bool restarts);
    Power Step(std::chrono::milliseconds time, SimulatedDroneState& state);

private:
    std::optional<SimulatedFirmware> m_Written;  // runs after the next restart
    Power m_Power = Power::IsOn;
    std::optional<std::chrono::milliseconds> m_TimeToRestart;
};

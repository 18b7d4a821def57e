#pragma once

#include "peers/DroneCommand.h"

#include <chrono>
#include <deque>

// The calibrations of a simulated drone: somebody turns it as the application asks, or doesn't, and it says how it
// goes.
class SimulatedCalibration {
public:
    struct Remark {
        quint32 id;
        QByteArray text;
    };

    void Obey(DroneCommand command, bool turnedWell);  // begins or ends one
    std::optional<Remark> Step(std::chrono::milliseconds time);

private:
    std::deque<Remark> m_Remarks;  // that are still to come
    std::chrono::milliseconds m_Silence{0};
};

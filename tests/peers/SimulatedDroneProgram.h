#pragma once

#include "peers/SimulatedDroneFlight.h"

// What a simulated drone does by itself when it runs the Python program that it was sent: it takes off, flies a square
// and lands. It can't read the program.
class SimulatedDroneProgram {
public:
    static constexpr quint8 FileType = 3;  // of the files that hold programs

    explicit SimulatedDroneProgram(SimulatedDroneFlight& flight) : m_Flight(flight) {}
    void Start() { m_Step = 0; }
    void Stop();  // where it is
    void Step();
    bool IsRunning() const { return m_Step >= 0; }

private:
    SimulatedDroneFlight& m_Flight;
    int m_Step = -1;  // the next one
};

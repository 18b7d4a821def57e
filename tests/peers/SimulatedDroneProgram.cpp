/*
 * Flies a square in steps: a call of Step begins the next one once the flight isn't busy.
 */
#include "peers/SimulatedDroneProgram.h"

void SimulatedDroneProgram::Stop() {
    m_Step = -1;
    m_Flight.Land();
}

void SimulatedDroneProgram::Step() {
    constexpr double Centimetres = 100, Speed = 60, TurnSpeed = 90;
    // Step 0 takes off, 1, 3, 5 and 7 fly the sides, 2, 4, 6 and 8 turn, and 9 lands.
    constexpr int Corners = 4, LastStep = 2 * Corners + 1;
    if (!IsRunning() || m_Flight.Busy()) return;
    const int step = m_Step++;
    if (step == 0) {
        m_Flight.TakeOff(Centimetres);
    } else if (step == LastStep) {
        Stop();
    } else if (step % 2 == 1) {
        m_Flight.Move(Centimetres, 0, 0, Speed);
    } else {
        m_Flight.Turn(90, TurnSpeed);
    }
}

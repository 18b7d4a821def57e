#pragma once
#include "programming/protocol/FunctionReturnData.h"
#include "programming/simulation/SimulatedLaser.h"

#include <functional>

class EmissionComponent;

// Runs the blocks of a program on the drone of the scene.
class Simulation {
public:
    using Answer = std::function<void(const FunctionReturnData&)>;
    Simulation(Node& drone, Answer answer);
    ~Simulation() { Stop(); }

    void Run(const FunctionData& block);
    void TogglePause();
    void Stop();  // where it is, without an answer
    void ReturnToStart();

private:
    void RunFlightBlock(const FunctionData& block);
    void RunLaserBlock(const FunctionData& block);
    float StartMotion(const FunctionData& block);
    void StartLight(const FunctionData& block, float duration);
    void AnswerSoon(const FunctionData& block);

    Node& m_Drone;
    EmissionComponent& m_Emission;
    SimulatedLaser m_Laser;
    const Answer m_Answer;
};

#pragma once
#include "programming/single/real/CameraAndLaserBlocks.h"
#include "programming/single/real/FlightBlocks.h"
#include "programming/single/real/SensorBlocks.h"
#include "programming/single/real/VisionBlocks.h"

// A program that runs on a real drone, from its first block to its last: it belongs to that drone alone.
class RealMachineProgram {
public:
    RealMachineProgram(std::shared_ptr<LinkedPlane> plane, RealMachine::SendAnswer sendAnswer)
        : m_Machine(std::move(plane), std::move(sendAnswer)) {}

    void Run(const FunctionData& block);
    void Update();  // once a frame

    const RealMachine& Machine() const { return m_Machine; }
    bool HasLostDrone() const;

private:
    RealMachine m_Machine;
    FlightBlocks m_Flight{m_Machine};
    SensorBlocks m_Sensors{m_Machine};
    VisionBlocks m_Vision{m_Machine};
    CameraAndLaserBlocks m_CameraAndLaser{m_Machine};
};

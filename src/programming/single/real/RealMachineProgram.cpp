/*
 * Hands each block to the part that deals with its class; those parts share one RealMachine and
 * answer through it. Update drives the flight and camera parts, which have work to do between
 * blocks.
 */
#include "programming/single/real/RealMachineProgram.h"

#include "base/GameEntry.h"
#include "link/DroneManager.h"

void RealMachineProgram::Run(const FunctionData& block) {
    switch (block.ClassType) {
        case ProgrammingClassName::BasicFunctions:
            return m_Flight.Run(block);
        case ProgrammingClassName::SensorValues:
            return m_Sensors.Run(block);
        case ProgrammingClassName::AIIntelligence:
            return m_Vision.Run(block);
        case ProgrammingClassName::MediaFunctions:
            return m_CameraAndLaser.RunCameraBlock(block);
        case ProgrammingClassName::EmitterFunctions:
            return m_CameraAndLaser.RunLaserBlock(block);
    }
}

void RealMachineProgram::Update() {
    m_Flight.Update();
    m_CameraAndLaser.Update();
}

// Compares the objects, not their ids: a drone that is linked again as a new object counts as
// lost.
bool RealMachineProgram::HasLostDrone() const { return GameEntry::DroneMgr().LinkedPlane() != m_Machine.Plane(); }

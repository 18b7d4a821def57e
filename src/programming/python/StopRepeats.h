#pragma once
#include "base/drone/DroneProgram.h"
#include "engine/ui/FormLogic.h"

// For developers: how often a program is told to stop, and what was sent.
class StopRepeats : public Panel {
public:
    explicit StopRepeats(FormLogic& form);
    void Reset();
    DroneProgram::StopMessages Messages();  // the next ones

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    DroneProgram::StopMessages m_Messages;
};

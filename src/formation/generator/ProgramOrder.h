#pragma once
#include "formation/generator/DanceBlock.h"
#include "formation/generator/ScratchResultStatus.h"

// Whether a drone does things in the order that a show needs: it is set down, takes off, acts, and lands at the end.
class ProgramOrder {
public:
    void Add(const DanceBlock& block);
    ScratchResultStatus Verdict() const;

private:
    enum class Step { Coordinate, TakeOff, Action, Landing };
    struct StepOf;
    std::vector<Step> m_Steps;
};

#pragma once
#include "programming/single/real/RealMachine.h"

// What a block on a real drone brings along besides its motion. Nobody waits for the answers.
void FireAlong(RealMachine& machine, const FunctionData& block);
void AddActions(RealMachine& machine,
                const FunctionData& block);  // laser, and light that the motion can't carry itself

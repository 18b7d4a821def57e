#pragma once
#include "programming/single/real/RealMachine.h"

// What a block on a real drone brings along besides its motion. Nobody waits for the answers.
void FireAlong(RealMachine& machine, const FunctionData& block);
// The same, and light for a motion that can't carry it itself.
void AddActions(RealMachine& machine, const FunctionData& block);

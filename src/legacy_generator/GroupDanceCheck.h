#pragma once
#include "legacy_generator/ResultCondition.h"
#include "legacy_generator/ScratchTarget.h"

namespace Modules::Communication {

// Whether the formation of each stage takes off first and lands at the end, and how long the last one takes about.
ResultCondition checkGroupCreateConditions(const std::vector<ScratchTarget>& targets);

}  // namespace Modules::Communication

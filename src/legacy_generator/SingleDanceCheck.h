#pragma once
#include "legacy_generator/ResultCondition.h"
#include "legacy_generator/ScratchTarget.h"

namespace Modules::Communication {

// Whether each drone of a project has a place, takes off, and lands at the end, and how long that takes about.
ResultCondition checkCreateConditions(const std::vector<ScratchTarget>& targets);

}  // namespace Modules::Communication

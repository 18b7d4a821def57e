#pragma once
#include "legacy_generator/DanceGeneratedUtils.h"
#include "legacy_generator/ScratchTarget.h"

namespace Modules::Communication {

// Flies the script of one drone. A skill is a part of a show: it neither takes off nor lands.
DanceGeneratedUtils generateDance(const ScratchTarget& target, bool isSkill);

}  // namespace Modules::Communication

#pragma once
#include "legacy_generator/GroupDance.h"
#include "legacy_generator/ScratchTarget.h"

namespace Modules::Communication {

// Flies the script of a formation.
GroupDance genrateAllDance(const ScratchTarget& target);

}  // namespace Modules::Communication

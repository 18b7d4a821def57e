#pragma once
#include "legacy_generator/ScratchScript.h"

namespace Modules::Communication {

// An actor of a project: a drone, or the stage.
struct ScratchTarget {
    QString name;
    bool isStage = false;
    ScratchScript script;
};

}  // namespace Modules::Communication

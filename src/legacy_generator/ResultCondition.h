#pragma once
#include "engine/data/TextFormat.h"

namespace Modules::Communication {

// What the check of a project found.
struct ResultCondition {
    static constexpr int Valid = 1;

    QString errorDroneNum;     // name of the target that failed; empty when none did
    int errorDroneResult = 0;  // why it failed, or `Valid`
    qint64 maxDroneFrame = 0;  // estimate for the longest script
    QString maxFrameNum = {};  // name of the target that has it

    QString ToString() const {
        return Format("ResultCondition{{errorDroneNum={0}, errorDroneResult={1}, maxDroneFrame={2}, maxFrameNum={3}}}",
                      errorDroneNum, errorDroneResult, maxDroneFrame, maxFrameNum);
    }
};

}  // namespace Modules::Communication

#pragma once
#include "legacy_generator/DanceGeneratedUtils.h"

namespace Modules::Communication {

// What a show says of itself.
struct HeadInfo {
    int danLen = 0;                                                           // frames of the longest drone
    double sec = 0;                                                           // as a float has it
    double x_min = 0, x_max = 0, y_min = 0, y_max = 0, z_min = 0, z_max = 0;  // metres; always holds x = 0 and y = 0
    int droneNum = 0;

    QString ToString() const;
};

HeadInfo getHeadInfo(const std::vector<DanceGeneratedUtils>& steps);

}  // namespace Modules::Communication

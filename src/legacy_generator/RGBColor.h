#pragma once
#include "engine/data/TextFormat.h"

namespace Modules::Communication {

// The light that a block asks for.
struct RGBColor {
    int r = 0, g = 0, b = 0;  // 0 to 255
    QString mode;             // "0" breathing, "1" changing colours, "2" steady; anything else is off

    QString ToString() const { return Format("RGBColor{{r={0}, g={1}, b={2}, mode='{3}'}}", r, g, b, mode); }
};

}  // namespace Modules::Communication

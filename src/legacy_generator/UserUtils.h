#pragma once

namespace Modules::Communication::UserUtils {

// Which drones the user has. Those of type 3 fly up to 8 m, all others up to 30 m.
constexpr int getDroneType() { return 1; }

}  // namespace Modules::Communication::UserUtils

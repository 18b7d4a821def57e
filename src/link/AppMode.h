#pragma once
#include <cstdint>

// What the user is doing. Screens declare it when they open and close; every drone is told, and it selects how patient
// the link is and what it warns about.
enum class AppMode : uint8_t { Other, Aerial, Program, Battle, Formation };

#pragma once
#include <QtGlobal>

// What blocks and screens of programs speak of. Pages send the first three by name.

enum class Direction { Forward = 1, Back, Left, Right, Up, Down };
enum class Space { World, Self };
enum class LightEffectMode : quint8 { Bln = 1, LightOff, LightOn, Colorful, Flicker };  // Bln: breathing

enum class ProgramDroneStatus { Standby, Launch, Flying, Land, ErrorCommand };

// Which editor page.
enum class ProgrammingMode { Single = 0, Team = 1, Level = 2 };

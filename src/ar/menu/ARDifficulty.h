#pragma once
#include "engine/data/Settings.h"

// How hard the chosen AR game is to be: 1 easy, 2 hard, 3 hardest.
inline constexpr SettingKey<int> BalloonDifficulty{"BalloonDifficulty", 1};
inline constexpr SettingKey<int> DodgeDifficulty{"DodgeGame", 1};

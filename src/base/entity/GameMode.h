#pragma once
#include <QtGlobal>

// The play modes. The values are stored.
enum class GameMode : quint8 {
    Aerial = 0,
    Survival = 1,
    LevelProgramming = 2,
    FormationGame = 3,
    SingleProgramming = 4,
    TeamProgramming = 5,
    ARGame = 6
};

#pragma once
#include "engine/data/Settings.h"

// The AR games. The values are stored, and the cloud knows the games by them.
enum class ARGameMode : quint8 {
    None = 0,
    BalloonGame = 1,
    DodgeGame = 2,
    TrafficGame = 3,
    ThroughGame = 4,
    RescueGame = 5
};

// The one that is played.
inline constexpr SettingKey<ARGameMode> CurrentARGame{"m_ARGameMode", ARGameMode::None};

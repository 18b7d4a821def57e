#pragma once
#include "base/entity/GameBase.h"

// One of the AR games: opens the flight screen and that of the chosen game, and closes both when the user leaves.
class ARGame : public GameBase {
public:
    ::GameMode GameMode() const override { return ::GameMode::ARGame; }
    void Initialize() override;
    void Shutdown() override;
};

#pragma once
#include "base/entity/GameBase.h"

// Free flight by hand: all that happens is up to the pilot.
class SurvivalGame : public GameBase {
public:
    ::GameMode GameMode() const override { return ::GameMode::Survival; }
};

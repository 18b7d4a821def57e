#pragma once
#include "base/entity/GameBase.h"

// Formation shows: opens the console, and closes it when the user leaves.
class FormationGame : public GameBase {
public:
    ::GameMode GameMode() const override { return ::GameMode::FormationGame; }
    void Initialize() override;
    void Shutdown() override;
};

#pragma once
#include "levels/world/BlockGroup.h"

// Ground with lightning in it. It only looks dangerous.
class ElectroFieldBlock : public BlockGroup {
public:
    ::BlockGroupType BlockGroupType() const override { return ::BlockGroupType::ThreeGroups; }
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Forward) keepMoving = true;
    }
};

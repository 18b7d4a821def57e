#pragma once
#include "levels/world/Block.h"

// Tiles that mark places of a map.

// Carries a sign for those who make maps, its first child, which nobody sees in play.
class MarkerBlock : public Block {
public:
    void Initialize(Node& drone) override;
};
class BornBlock : public MarkerBlock {};    // the drone starts here
class CenterBlock : public MarkerBlock {};  // the camera looks here

// Free to fly through.
class PassageBlock : public Block {
public:
    void UpdateInteractionPerformance(Direction, bool&) override {}
};
class AttackPointBlock : public PassageBlock {};
class PhotoPointBlock : public PassageBlock {};

// The drone may cross it only above its lower interaction height.
class BridgeBlock : public Block {
public:
    bool Flyable() const override { return m_Drone && DroneHeight() > MinInteractionHeight(); }
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Down) keepMoving = Flyable();
    }
};

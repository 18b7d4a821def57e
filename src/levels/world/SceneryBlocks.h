#pragma once
#include "levels/world/Block.h"

// Tiles that only make up the island.

// The ground: nobody flies into it from the side.
class LandBlock : public Block {
public:
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        keepMoving = direction == Direction::Down;
    }
};
class LandCavityBlock : public LandBlock {};
class LandInsideBlock : public LandBlock {};
class LandPedestalBlock : public LandBlock {};
class LandTransitionBlock : public LandBlock {};

// Ground at another height: the drone comes onto it only from above, and stays above it.
class LandStairwayBlock : public LandBlock {
public:
    float LowestDrone() const { return Position().y() + 0.15f; }
};

class GrassBlock : public Block {
public:
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        keepMoving = direction == Direction::Down;
    }
};
class GrassTransitionBlock : public GrassBlock {};
class GrassTurfBlock : public GrassBlock {};

class RiverBlock : public Block {};
class RiverFallsBlock : public RiverBlock {};
class RiverInsideBlock : public RiverBlock {};
class RiverOutsideBlock : public RiverBlock {};

// Things that stand in the way.
class FurnitureBlock : public Block {
public:
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Down) keepMoving = false;
    }
};
class HouseBlock : public FurnitureBlock {};
class SofaBlock : public FurnitureBlock {};
class TelevisionBlock : public FurnitureBlock {};

// Things that stand in the way unless the map lets the drone through.
class ObstacleBlock : public Block {
public:
    void UpdateInteractionPerformance(Direction direction, bool& keepMoving) override {
        if (direction != Direction::Down) keepMoving = Flyable();
    }
};
class HaystackBlock : public ObstacleBlock {};
class StoneBlock : public ObstacleBlock {};

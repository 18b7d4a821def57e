#pragma once
#include "levels/tiles/CollectibleBlock.h"
#include "levels/tiles/LevelAnimation.h"
#include "levels/world/LevelGameUtility.h"

// A thing that the drone takes along for the plants. The stock grows at the first touch;
// the BlockManager empties it before a run.
class StockBlock : public CollectibleBlock {
public:
    explicit StockBlock(int& stock) : m_Stock(stock) {}

protected:
    Tween CollectionAnimation() override;

private:
    int& m_Stock;
    LevelAnimation m_Animation;
};

class DropBlock : public StockBlock {
public:
    DropBlock() : StockBlock(LevelGameUtility::CurrentDropNumbers) {}
};

class ManureBlock : public StockBlock {
public:
    ManureBlock() : StockBlock(LevelGameUtility::CurrentManureNumbers) {}
};

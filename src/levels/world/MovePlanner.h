#pragma once
#include "programming/protocol/ProgrammingTypes.h"

#include <QVector3D>

class Node;

struct PlannedMove {
    QVector3D way;
    int moveSteps = 0;  // how many cells it leads on; none for up and down
};

// How far the drone may fly of so many steps: until a tile in its way stops it, or there is none to fly over. With
// `updateLevelSteps` tiles that push hear how many steps remain behind them.
PlannedMove KeepMoving(const Node& drone, Direction direction, int allSteps, bool updateLevelSteps = false);

// Tells the tile below that the drone is above it. Once a frame.
void CheckDownBlock(const Node& drone);

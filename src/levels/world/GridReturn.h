#pragma once
#include "levels/protocol/LevelMessages.h"

#include <functional>

class Node;

// How the drone comes back onto the grid, and the checks during free flights that send it there.
namespace LevelGameUtility {

QVector3D TargetPoint(const Node& drone);       // above the middle of the cell below
QVector3D GetLookDirection(const Node& drone);  // the axis of the grid that it looks along most

// Ends whatever the drone does, moves it there and turns it along the grid.
void TweenMoveAndRotate(Node& drone, std::function<void()> callback);

// For tiles and shots that take over while a command runs: ends its motion, and brings the drone from there to where it
// can stand. A flip goes on turning.
void TweenMoveAndRotate(Node& drone, MoveCommandsFunctionName moveCommands, std::function<void()> callback);

// For every update of a circle: something beside the drone, or nothing to fly over, ends it. Then `interruptCallback`
// is called at once and `completeCallback` when the drone is back on the grid.
void CheckLeftOrRightBlock(Node& drone, bool clockWise, const std::function<void()>& interruptCallback,
                           std::function<void()> completeCallback);

// The same for flights in any direction.
void CheckDroneAround(Node& drone, const std::function<void()>& completeCallback);

}  // namespace LevelGameUtility

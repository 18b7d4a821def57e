#pragma once
#include "engine/frame/Tween.h"
#include "engine/scene/World.h"
#include "levels/protocol/LevelMessages.h"
#include "programming/protocol/ProgrammingTypes.h"

// The rules of the world of levels, which is a grid of tiles, and what its parts tell each other without events.
namespace LevelGameUtility {

constexpr float HorizontalStep = 0.5f;  // from cell to cell
constexpr float VerticalStep = 0.3f;
constexpr float LowestFlight = 0.2f, HighestFlight = 1.8f;
constexpr float SecondsAUnit = 2;  // of a drone on its way

inline bool GrabbingFruitBasket = false;  // it hangs below the drone
inline float LevelGameSpeed = 1;          // 1, 1.5 or 2
inline int CurrentDropNumbers = 0;        // collected for the plants
inline int CurrentManureNumbers = 0;

// The counters on the level's screen, to which collected things fly: points of the screen, as Camera has them.
inline QPointF DiamondWorldPoint;
inline QPointF BackpackWorldPoint;

// The flip that runs is two tweens, which follow the speed of the level and end with a reset.
inline Tween DroneFlipMoveTween;
inline Tween DroneFlipRotateTween;

int BlockHashCode(const Node& block);  // names a tile in messages; 0 is none

QVector3D GetDirection(const Node& drone, Direction direction);
QVector3D VectorParse(const QString& steps);  // "1,2,0" as lengths in the world; throws ValueError
QColor GetDroneLight(ColorMode colorMode);

// All that the drone learns about its surroundings it learns by rays. They begin a little above it, or below the basket
// that it carries, and see neither the drone nor triggers.
QVector3D ProbeOrigin(const Node& drone);
std::optional<RayHit> Probe(const Node& drone, const QVector3D& offset, const QVector3D& direction, float length);
std::optional<RayHit> ProbeDown(const Node& drone, const QVector3D& offset = {});

}  // namespace LevelGameUtility

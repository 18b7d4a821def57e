#include "levels/world/MovePlanner.h"

#include "levels/world/LevelGameUtility.h"
#include "levels/world/SceneryBlocks.h"

using namespace LevelGameUtility;

static void UpdateBlock(const RayHit& hit, Direction hitDirection, bool& keepMoving) {
    if (Block* block = hit.node->Get<Block>()) block->UpdateInteractionPerformance(hitDirection, keepMoving);
}

static bool LetsPass(const std::optional<RayHit>& hit, Direction direction) {
    bool keepMoving = true;
    if (hit) UpdateBlock(*hit, direction, keepMoving);
    return keepMoving;
}

static bool CanFlyOver(const std::optional<RayHit>& below, const Node& drone) {
    const Block* block = below ? below->node->Get<Block>() : nullptr;
    if (!block || !block->Flyable()) return false;
    const auto* stairway = dynamic_cast<const LandStairwayBlock*>(block);
    return !stairway || drone.Position().y() >= stairway->LowestDrone();
}

static float Descent(const Node& drone, float height) {
    const auto below = ProbeDown(drone);
    if (!below) return height;
    float room = below->distance - 0.05f;
    if (const auto* stairway = below->node->Get<LandStairwayBlock>()) {
        const QVector3D lowest = GrabbingFruitBasket ? ProbeOrigin(drone) : drone.Position();
        room = lowest.y() - stairway->LowestDrone();
    }
    return std::min(room, height);
}

PlannedMove KeepMoving(const Node& drone, Direction direction, int allSteps) {
    if (direction == Direction::Up) return {{0, allSteps * VerticalStep, 0}};
    if (direction == Direction::Down) return {{0, -Descent(drone, allSteps * VerticalStep), 0}};

    const QVector3D step = GetDirection(drone, direction) * HorizontalStep;
    int steps = 0;
    while (steps < allSteps && LetsPass(Probe(drone, step * steps, step, HorizontalStep), direction) &&
           CanFlyOver(ProbeDown(drone, step * (steps + 1)), drone)) {
        ++steps;
    }
    return {step * steps, steps};
}

void CheckDownBlock(const Node& drone) { LetsPass(ProbeDown(drone), Direction::Down); }

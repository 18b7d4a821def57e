#include "levels/world/MovePlanner.h"

#include "base/GameEntry.h"
#include "engine/frame/EventPool.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/wind/PushingBlock.h"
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
    if (!below) return 0;  // it stands in a stairway
    float room = below->distance - 0.05f;
    if (const auto* stairway = below->node->Get<LandStairwayBlock>()) {
        const QVector3D lowest = GrabbingFruitBasket ? ProbeOrigin(drone) : drone.Position();
        room = lowest.y() - stairway->LowestDrone();
    }
    return std::min(room, height);
}

PlannedMove KeepMoving(const Node& drone, Direction direction, int allSteps, bool updateLevelSteps) {
    if (direction == Direction::Up) return {{0, allSteps * VerticalStep, 0}};
    if (direction == Direction::Down) return {{0, -Descent(drone, allSteps * VerticalStep), 0}};

    const QVector3D step = GetDirection(drone, direction) * HorizontalStep;
    const Node* pushing = nullptr;  // the last one: some are longer than a cell
    int steps = 0;
    while (steps < allSteps && LetsPass(Probe(drone, step * steps, step, HorizontalStep), direction)) {
        const auto below = ProbeDown(drone, step * (steps + 1));
        if (updateLevelSteps && below && below->node != pushing && below->node->Get<PushingBlock>()) {
            pushing = below->node;
            GameEntry::Event().Fire(&drone,
                                    std::make_unique<UpdateLevelStepsEventArgs>(allSteps, allSteps - steps - 1));
        }
        if (!CanFlyOver(below, drone)) break;
        ++steps;
    }
    return {step * steps, steps};
}

void CheckDownBlock(const Node& drone) { LetsPass(ProbeDown(drone), Direction::Down); }

/*
 * Sorts the fruit trees of a map into single trees and orchards by how many others stand in the
 * next cell. A first pass gives each tree its type and radius and picks the centres; a second
 * hands the centre to the trees around it.
 */
#include "levels/farm/FruitTreeBlockGroup.h"

#include "levels/world/LevelGameUtility.h"

#include <algorithm>

using enum FruitTreeBlockGroupType;

void FruitTreeBlockGroup::OnEditorInitFruitTreeBlockGroup(int radius, FruitTreeBlockGroup* centerBlock,
                                                          ::FruitTreeBlockGroupType fruitTreeBlockGroupType) {
    m_Radius = radius;
    m_CenterBlock = centerBlock ? &centerBlock->GetNode() : nullptr;
    m_FruitTreeBlockGroupType = fruitTreeBlockGroupType;
}

static float Distance(const FruitTreeBlockGroup* a, const FruitTreeBlockGroup* b) {
    return a->Position().distanceToPoint(b->Position());
}

void GroupFruitTrees(const std::vector<FruitTreeBlockGroup*>& trees) {
    constexpr float NextCell = LevelGameUtility::HorizontalStep + 0.05f;
    constexpr float OrchardReach = 0.8f;  // from the middle to a corner
    std::vector<FruitTreeBlockGroup*> centres, others;
    for (FruitTreeBlockGroup* tree : trees) {
        const auto neighbours = std::ranges::count_if(
            trees, [&](const auto* other) { return other != tree && Distance(tree, other) < NextCell; });
        // In a full square of nine the middle has four neighbours, an edge three and a corner two,
        // as diagonals lie beyond NextCell. A tree without neighbours is its own centre.
        const bool isCentre = neighbours == 0 || neighbours == 4;
        if (neighbours == 0) {
            tree->OnEditorInitFruitTreeBlockGroup(1, tree, SingleFruitTree);
        } else {
            tree->OnEditorInitFruitTreeBlockGroup(2, isCentre ? tree : nullptr, MultiFruitTrees);
        }
        (isCentre ? centres : others).push_back(tree);
    }
    for (FruitTreeBlockGroup* tree : others) {
        for (FruitTreeBlockGroup* centre : centres) {
            // A tree with no centre in reach keeps the null from the first pass.
            if (Distance(tree, centre) <= OrchardReach) {
                tree->OnEditorInitFruitTreeBlockGroup(2, centre, MultiFruitTrees);
            }
        }
    }
}

#pragma once
#include "levels/world/BlockGroup.h"

enum class FruitTreeBlockGroupType { SingleFruitTree = 1, MultiFruitTrees };

// What a fruit tree knows of its neighbours: it stands alone, or in an orchard of three times three. A group is tended
// as one.
class FruitTreeBlockGroup : public Block {
public:
    Node* CenterBlock() const { return m_CenterBlock; }  // the tree in the middle; none in a group of another shape
    int Radius() const { return m_Radius; }              // of the circle around the group, in cells
    ::FruitTreeBlockGroupType FruitTreeBlockGroupType() const { return m_FruitTreeBlockGroupType; }
    ::InteractionType InteractionType() const {
        return m_CenterBlock == &GetNode() ? InteractionType::CenterPoint : InteractionType::None;
    }

    void OnEditorInitFruitTreeBlockGroup(int radius, FruitTreeBlockGroup* centerBlock,
                                         ::FruitTreeBlockGroupType fruitTreeBlockGroupType);

protected:
    Node* m_CenterBlock = nullptr;
    int m_Radius = 1;
    ::FruitTreeBlockGroupType m_FruitTreeBlockGroupType = FruitTreeBlockGroupType::SingleFruitTree;
};

// Finds the groups of a map.
void GroupFruitTrees(const std::vector<FruitTreeBlockGroup*>& trees);

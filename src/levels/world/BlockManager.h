#pragma once
#include "levels/world/BlockGroup.h"

#include <map>

class BornBlock;
class CenterBlock;

// The root of a level's map: it finds the tiles below itself and leads them through the level.
class BlockManager : public Component {
public:
    // Once, when the map has been built from its template: finds the start and the centre, and links groups.
    void OnEditorUpdateBlockManager();

    void Initialize(Node& drone);  // which then stands at the start
    void OnUpdate(float elapseSeconds, float realElapseSeconds);
    void ResetBlocksProperties();  // for another run
    void Shutdown();

    const std::vector<Block*>& Blocks() const { return m_Blocks; }  // without the ground
    int BlockCount() const { return m_BlockCount; }
    ::BornBlock* BornBlock() const { return m_BornBlock; }  // none on a damaged map
    ::CenterBlock* CenterBlock() const { return m_CenterBlock; }

    // The members of each group, at most one of each interaction type.
    const std::map<int, std::vector<BlockGroup*>>& BlockGroupDict() const { return m_BlockGroupDict; }

    struct GroupPoints {
        BlockGroup *startBlock, *centerBlock, *endBlock;  // null when there is none
    };
    // Nothing when the group is missing or has too few members for its type.
    std::optional<GroupPoints> OnEditorGetOtherBlockGroupPoint(int groupId, BlockGroupType blockGroupType) const;

private:
    void OnEditorUpdateBlocks();
    void UpdateBlockGroupDict();
    void LinkGroups();

    std::vector<Block*> m_Blocks;
    int m_BlockCount = 0;
    ::BornBlock* m_BornBlock = nullptr;
    ::CenterBlock* m_CenterBlock = nullptr;
    std::map<int, std::vector<BlockGroup*>> m_BlockGroupDict;
};

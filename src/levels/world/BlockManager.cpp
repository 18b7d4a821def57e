/*
 * Collects the tiles below the map's root, links those that share a group number, and passes
 * initialization, updates, resets and shutdown on to them. Loading the map runs
 * OnEditorUpdateBlockManager over all tiles, the ground included, so that names, start, centre and
 * links are settled first. Initialize then collects the tiles again without the ground, and the
 * later calls go through that shorter list.
 */
#include "levels/world/BlockManager.h"

#include "engine/data/TextFormat.h"
#include "levels/farm/FruitTreeBlockGroup.h"
#include "levels/world/LevelGameUtility.h"
#include "levels/world/MarkerBlocks.h"
#include "levels/world/SceneryBlocks.h"

#include <algorithm>

static bool IsGround(const Block* block) {
    return dynamic_cast<const LandBlock*>(block) || dynamic_cast<const RiverBlock*>(block) ||
           dynamic_cast<const GrassBlock*>(block);
}

void BlockManager::OnEditorUpdateBlockManager() {
    // The order matters: groups are built from the collected tiles, and links from the groups.
    OnEditorUpdateBlocks();
    UpdateBlockGroupDict();
    LinkGroups();
    GroupFruitTrees(GetNode().GetAllInChildren<FruitTreeBlockGroup>());
}

void BlockManager::OnEditorUpdateBlocks() {
    m_Blocks = GetNode().GetAllInChildren<Block>();
    // An unchanged count is taken to mean that the tiles have their names already.
    if (int(m_Blocks.size()) == m_BlockCount) return;
    m_BlockCount = int(m_Blocks.size());
    for (int i = 0; i < m_BlockCount; ++i) {
        // The first one found stays, even if the map holds more.
        if (!m_BornBlock) m_BornBlock = dynamic_cast<::BornBlock*>(m_Blocks[i]);
        if (!m_CenterBlock) m_CenterBlock = dynamic_cast<::CenterBlock*>(m_Blocks[i]);
        Node& node = m_Blocks[i]->GetNode();
        // An earlier suffix is cut off before the new one is added: "Fan@Block10003" in first
        // place becomes "Fan@Block10000".
        const QString name = node.Name().contains("@Block") ? node.Name().section('@', 0, 0) : node.Name();
        node.SetName(Format("{0}@Block{1}", name, i + 10000));
    }
}

void BlockManager::UpdateBlockGroupDict() {
    m_BlockGroupDict.clear();
    for (Block* block : m_Blocks) {
        auto* member = dynamic_cast<BlockGroup*>(block);
        if (!member || !member->GroupId()) continue;
        std::vector<BlockGroup*>& group = m_BlockGroupDict[member->GroupId()];
        // The first member of each type wins; a second start point with the same number is left
        // out of the group.
        if (!std::ranges::count(group, member->InteractionType(), &BlockGroup::InteractionType)) {
            group.push_back(member);
        }
    }
}

void BlockManager::LinkGroups() {
    for (const auto& [groupId, members] : m_BlockGroupDict) {
        // The first member's type decides how many the whole group needs. There is always a first
        // one, since a new entry gets its member at once.
        const auto points = OnEditorGetOtherBlockGroupPoint(groupId, members.front()->BlockGroupType());
        if (!points) continue;
        for (BlockGroup* member : members) member->OnEditorInitBlockGroup(points->centerBlock, points->endBlock);
    }
}

std::optional<BlockManager::GroupPoints> BlockManager::OnEditorGetOtherBlockGroupPoint(
    int groupId, BlockGroupType blockGroupType) const {
    const auto group = m_BlockGroupDict.find(groupId);
    // Only the number of members is checked here, not their roles, so a point can still be null in
    // the result.
    const size_t needed = blockGroupType == BlockGroupType::ThreeGroups ? 3 : 2;
    if (group == m_BlockGroupDict.end() || group->second.size() < needed) return {};
    const auto find = [&](InteractionType type) {
        const auto member = std::ranges::find(group->second, type, &BlockGroup::InteractionType);
        return member != group->second.end() ? *member : nullptr;
    };
    return GroupPoints{find(InteractionType::StartPoint), find(InteractionType::CenterPoint),
                       find(InteractionType::EndPoint)};
}

void BlockManager::Initialize(Node& drone) {
    // The drone is placed before the tiles are initialized, so they already find it at the start.
    // Without a start tile it stays where it is.
    if (m_BornBlock) drone.Place(m_BornBlock->GetNode().Position(), m_BornBlock->GetNode().Rotation());
    m_Blocks = GetNode().GetAllInChildren<Block>();
    // Ground tiles get no drone, updates or resets from here on.
    std::erase_if(m_Blocks, IsGround);
    m_BlockCount = int(m_Blocks.size());
    for (Block* block : m_Blocks) block->Initialize(drone);
    // The groups are built anew from the tiles that remain; the links made on loading are kept.
    UpdateBlockGroupDict();
    LevelGameUtility::GrabbingFruitBasket = false;
    LevelGameUtility::CurrentDropNumbers = LevelGameUtility::CurrentManureNumbers = 0;
}

void BlockManager::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    for (Block* block : m_Blocks) block->OnUpdate(elapseSeconds, realElapseSeconds);
}

void BlockManager::ResetBlocksProperties() {
    // The counters are shared by the whole level, so they are cleared here once and not by single
    // tiles.
    LevelGameUtility::CurrentDropNumbers = LevelGameUtility::CurrentManureNumbers = 0;
    for (Block* block : m_Blocks) block->ResetBlockProperties();
}

void BlockManager::Shutdown() {
    // The tiles shut down while the list still holds them; afterwards an update finds nothing to
    // call.
    for (Block* block : m_Blocks) block->Shutdown();
    m_BlockGroupDict.clear();
    m_Blocks.clear();
}

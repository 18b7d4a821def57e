#pragma once
#include "levels/world/Block.h"

enum class InteractionType { None, StartPoint, CenterPoint, EndPoint };
enum class BlockGroupType { TwoGroups = 1, ThreeGroups = 2 };

// Base of tiles that act together, such as a door and what opens it. A map gives them the same number.
class BlockGroup : public Block {
public:
    int GroupId() const { return m_GroupId; }  // 0: in none
    ::InteractionType InteractionType() const { return m_InteractionType; }
    virtual ::BlockGroupType BlockGroupType() const { return ::BlockGroupType::TwoGroups; }

    // When a map is loaded each member learns of the others; either may be missing.
    virtual void OnEditorInitBlockGroup(BlockGroup* centerBlock, BlockGroup* endBlock) {
        (void)centerBlock, (void)endBlock;
    }

protected:
    std::vector<TemplateValue> TemplateValues() override;

private:
    int m_GroupId = 0;
    ::InteractionType m_InteractionType{};
};

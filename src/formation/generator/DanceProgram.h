#pragma once
#include "formation/generator/DanceBlock.h"

// How many blocks the programs of one project may run through, repetitions included. It ends those that never would.
class BlockBudget {
public:
    void Take() {
        if (--m_Blocks < 0) throw DanceTooLong();
    }

private:
    int m_Blocks = 1'000'000;
};

// The program of one drone: the blocks below its hat.
class DanceProgram {
public:
    explicit DanceProgram(const OrderedJson& blocks) : m_Blocks(blocks) {}

    bool HasStart() const { return !m_Blocks.Start().empty(); }
    // In the order in which they are flown; repetitions are resolved.
    void ForEachBlock(BlockBudget& budget, const std::function<void(const DanceBlock&)>& visit);

private:
    DanceBlocks m_Blocks;
};

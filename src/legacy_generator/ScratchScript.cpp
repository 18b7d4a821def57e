/*
 * Holds the blocks of one script and visits them in the order they are flown. The constructor
 * indexes them by id and finds the hat; ForEachBlock then follows the ids from block to block,
 * with a stack of chains in place of recursion for repetitions.
 */
#include "legacy_generator/ScratchScript.h"

#include "engine/data/Log.h"
#include "legacy_generator/DanceGeneratedUtils.h"
#include "legacy_generator/ScratchBlock.h"

#include <algorithm>

using namespace Modules::Communication;

// Blocks that hang below each other, some of them still to come.
struct ScratchScript::Chain {
    const OrderedJson* first;
    // Runs still to come after the present one.
    int timesLeft;
    const OrderedJson* next = first;
};

ScratchScript::ScratchScript(OrderedJson blocks, LastBlock lastBlock)
    : m_Json(std::move(blocks)), m_LastBlock(lastBlock) {
    if (!m_Json.is_object() && !m_Json.is_null()) throw JsonError("no object").Inside("blocks");
    for (const auto& [id, block] : m_Json.items()) {
        // These pointers lead into m_Json, so its content must not change from here on. If there
        // are several hats, the last one counts.
        m_Blocks[id] = &block;
        if (ScratchBlock(block, *this).Opcode() == "event_whenflagclicked") m_Start = &block;
    }
}

const OrderedJson* ScratchScript::Find(const std::string& id) const {
    const auto block = m_Blocks.find(id);
    return block == m_Blocks.end() ? nullptr : block->second;
}

void ScratchScript::Report(const std::exception& error) const {
    // A bad block inside a repetition is met many times, and the script may be walked more than
    // once, yet the same message is logged only the first time.
    if (m_Reported.insert(error.what()).second) Log::Error(error.what());
}

void ScratchScript::ForEachBlock(const std::function<void(const ScratchBlock&)>& visit) const {
    constexpr int MaxBlocks = 1'000'000, MaxTimes = 100;
    // Not recursive: a repetition may hold itself, and the memory for calls is short.
    std::vector<Chain> chains = {{m_Start, 0}};
    for (int blocks = 0; !chains.empty();) {
        Chain& chain = chains.back();
        if (!chain.next) {
            chain.next = chain.first;
            // For three runs the chain is pushed with 2 left; the count goes 2, 1, 0 at the ends
            // of the runs, and the third end removes it.
            if (chain.timesLeft-- == 0) chains.pop_back();
            continue;
        }
        // This also ends scripts whose blocks lead back to themselves.
        if (++blocks > MaxBlocks) throw DanceTooLong();
        const ScratchBlock block(*chain.next, *this);
        const std::string next = block.Next();
        // The step onwards comes before the visit, so that a block that throws is not met again.
        // Besides, push_back below may move the chains and leave this reference dangling.
        chain.next = Find(next);
        // This holds in each chain, so a repetition in last place is skipped with all it contains.
        if (next.empty() && m_LastBlock == LastBlock::Skipped) continue;
        try {
            if (block.Opcode() != "control_repeat") {
                visit(block);
            } else if (const OrderedJson* first = Find(block.FirstInside())) {
                const int times = std::min(block.TypedInteger("TIMES"), MaxTimes);
                if (times > 0) chains.push_back({first, times - 1});
            }
        } catch (const NoNumber& error) {
            Report(error);
        }
    }
}

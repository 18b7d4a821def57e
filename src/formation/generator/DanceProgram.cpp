/*
 * Walks through the blocks in flying order with a stack of chains: the program itself at the
 * bottom, and the repetitions under way above it. An id without a block ends a run of a chain,
 * which then starts again or is dropped.
 */
#include "formation/generator/DanceProgram.h"

void DanceProgram::ForEachBlock(BlockBudget& budget, const std::function<void(const DanceBlock&)>& visit) {
    struct Chain {
        const std::string* first;
        int timesLeft;
        const std::string* next;
    };
    // Not recursive: a repetition may hold itself, and the memory for calls is short.
    std::vector<Chain> chains = {{&m_Blocks.Start(), 0, &m_Blocks.Start()}};
    while (!chains.empty()) {
        Chain& chain = chains.back();
        const DanceBlock* block = m_Blocks.Find(*chain.next);
        if (!block) {
            if (chain.timesLeft == 0) {
                chains.pop_back();
            } else {
                --chain.timesLeft;
                chain.next = chain.first;
            }
            continue;
        }
        budget.Take();
        // Has to come before `push_back`, which may move the chains and leave `chain` dangling.
        chain.next = &block->next;
        const auto* repeat = std::get_if<DanceAction::Repeat>(&block->action);
        if (!repeat) {
            visit(*block);
        } else if (repeat->times > 0) {
            chains.push_back({&repeat->firstBlock, repeat->times - 1, &repeat->firstBlock});
        }
    }
}

#pragma once
#include "engine/data/JsonValue.h"
#include "legacy_generator/RGBColor.h"

#include <functional>
#include <set>
#include <unordered_map>

namespace Modules::Communication {

class ScratchBlock;

// The script of one drone, or of a whole formation: the blocks below its hat.
class ScratchScript {
public:
    // The script of a formation ends before its last block, and so does each repetition in it: projects are stored with
    // one more.
    enum class LastBlock { Read, Skipped };

    ScratchScript(OrderedJson blocks, LastBlock lastBlock);
    ScratchScript(ScratchScript&&) = default;

    bool HasStart() const { return m_Start; }

    // In the order in which they are flown; repetitions are resolved. A block with a number that can't be read is
    // logged and left.
    void ForEachBlock(const std::function<void(const ScratchBlock&)>& visit) const;

private:
    friend class ScratchBlock;
    struct Chain;

    const OrderedJson* Find(const std::string& id) const;
    void Report(const std::exception& error) const;  // once

    OrderedJson m_Json;
    std::unordered_map<std::string, const OrderedJson*> m_Blocks;
    const OrderedJson* m_Start = nullptr;
    LastBlock m_LastBlock;
    mutable std::set<std::string> m_Reported;
};

}  // namespace Modules::Communication

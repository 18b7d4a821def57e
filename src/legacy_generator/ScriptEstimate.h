#pragma once
#include "legacy_generator/ResultCondition.h"
#include "legacy_generator/ScratchBlock.h"

#include <algorithm>
#include <vector>

namespace Modules::Communication {

// What a script does, without flying it: only the order of its steps, and about how many frames they take. Each kind of
// script derives its own estimate, with `Rules` that say what its blocks do, and a `Verdict` on their order.
template <class Estimate>
class ScriptEstimate {
public:
    // Goes through the script and returns a code for `ResultCondition`.
    int Check(const ScratchScript& script) {
        constexpr int NoStart = 2;
        script.ForEachBlock([this](const ScratchBlock& block) { Add(block); });
        return script.HasStart() ? static_cast<const Estimate*>(this)->Verdict() : NoStart;
    }
    qint64 Frames() const { return qint64(m_Frames); }

protected:
    enum Step { Nothing, Coordinate, TakeOff, Motion, Landing };
    struct Rule {
        Step step;
        double (Estimate::*frames)(const ScratchBlock&);
    };
    using RulesByOpcode = std::unordered_map<std::string, Rule>;

    bool Has(Step step) const { return std::ranges::count(m_Steps, step) > 0; }
    bool IsOnlyAt(size_t place, Step step) const {
        return m_Steps[place] == step && std::ranges::count(m_Steps, step) == 1;
    }
    bool IsOnlyAtEnd(Step step) const { return IsOnlyAt(m_Steps.size() - 1, step); }

private:
    void Add(const ScratchBlock& block) {
        const auto rule = Estimate::Rules.find(block.Opcode());
        if (rule == Estimate::Rules.end()) return;
        const auto& [step, frames] = rule->second;
        const bool isSetDownAgain = step == Coordinate && !m_Steps.empty() && m_Steps.back() == Coordinate;
        if (isSetDownAgain) return;
        if (step != Nothing) m_Steps.push_back(step);
        m_Frames += (static_cast<Estimate*>(this)->*frames)(block);
    }

    std::vector<Step> m_Steps;
    double m_Frames = 0;
};

}  // namespace Modules::Communication

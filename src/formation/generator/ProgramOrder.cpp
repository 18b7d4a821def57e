/*
 * Boils a program down to the steps that matter for its order, and judges them when the program
 * has been gone through. A correct list is one coordinate, one take-off, any actions, and one
 * landing.
 */
#include "formation/generator/ProgramOrder.h"

#include <algorithm>

using namespace DanceAction;

struct ProgramOrder::StepOf {
    std::optional<Step> operator()(const std::monostate&) { return {}; }
    std::optional<Step> operator()(const Wait&) { return {}; }
    std::optional<Step> operator()(const Repeat&) { return {}; }
    std::optional<Step> operator()(const Coordinate&) { return Step::Coordinate; }
    std::optional<Step> operator()(const TakeOff&) { return Step::TakeOff; }
    std::optional<Step> operator()(const Landing&) { return Step::Landing; }
    template <class Other>
    std::optional<Step> operator()(const Other&) {
        return Step::Action;
    }
};

void ProgramOrder::Add(const DanceBlock& block) {
    const auto step = std::visit(StepOf(), block.action);
    // Coordinates in a row count as one, even with a wait between them, since a wait is no step.
    const bool isSetDownAgain = step == Step::Coordinate && !m_Steps.empty() && m_Steps.back() == Step::Coordinate;
    if (step && !isSetDownAgain) m_Steps.push_back(*step);
}

ScratchResultStatus ProgramOrder::Verdict() const {
    const auto count = [&](Step step) { return std::ranges::count(m_Steps, step); };
    const auto isOnlyAt = [&](Step step, size_t place) { return m_Steps[place] == step && count(step) == 1; };
    // What is missing is reported first. After these three tests there are at least three steps,
    // so the places used below exist.
    if (!count(Step::Coordinate)) return ScratchResultStatus::NeedTakeOffCoordinate;
    if (!count(Step::TakeOff)) return ScratchResultStatus::NeedTakeOff;
    if (!count(Step::Landing)) return ScratchResultStatus::NeedLand;
    if (!isOnlyAt(Step::Landing, m_Steps.size() - 1)) return ScratchResultStatus::LandMustAtEnd;
    if (!isOnlyAt(Step::Coordinate, 0)) return ScratchResultStatus::TakeOffCoordinateMustBeforeTakeOff;
    if (!isOnlyAt(Step::TakeOff, 1)) return ScratchResultStatus::TakeOffMustAfterTakeOffCoordinate;
    return ScratchResultStatus::Normal;
}

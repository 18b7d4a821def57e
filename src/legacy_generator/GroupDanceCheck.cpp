#include "legacy_generator/GroupDanceCheck.h"

#include "legacy_generator/GroupDance.h"
#include "legacy_generator/ScratchBlock.h"

#include <algorithm>
#include <cmath>

using namespace Modules::Communication;

namespace {

constexpr double FramesPerSecond = DanceGeneratedUtils::frequent;

// What a script does, without flying it: only what matters for its order, and an estimate of its frames.
class Estimate {
public:
    void Add(const ScratchBlock& block);
    int Verdict() const;
    double Frames() const { return m_Frames; }

private:
    enum Step { Nothing, TakeOff, Motion, Landing };
    struct Rule {
        Step step;
        double (Estimate::*frames)(const ScratchBlock&);
    };
    static const std::unordered_map<std::string, Rule> Rules;

    // How many frames each block takes.
    double Rise(const ScratchBlock&);
    double Transform(const ScratchBlock& block);
    double Move(const ScratchBlock& block);
    double Hover(const ScratchBlock& block) { return Wait(block.Integer("DURATION")); }
    double Wait(const ScratchBlock& block) { return Wait(block.TypedInteger("DURATION")); }
    double Rotate(const ScratchBlock&) { return FormationFlights::Rotation(m_Shape, true).frames; }
    double Turn(const ScratchBlock&) { return 720; }
    double Wave(const ScratchBlock&) { return FormationFlights::Wave(m_Shape).frames; }
    double Land(const ScratchBlock&);
    static double Wait(int seconds) { return std::clamp(seconds, 0, GroupDance::LongestWait) * FramesPerSecond; }

    Formation m_Shape = ROW;
    double m_Height = 0;  // metres
    double m_Frames = 0;
    std::vector<Step> m_Steps;
};

const std::unordered_map<std::string, Estimate::Rule> Estimate::Rules = {
    {"droneDance_groupTakeOff", {TakeOff, &Estimate::Rise}},
    {"droneDance_groupTransform", {Motion, &Estimate::Transform}},
    {"droneDance_groupMove", {Motion, &Estimate::Move}},
    {"droneDance_groupHovering", {Motion, &Estimate::Hover}},
    {"control_wait", {Nothing, &Estimate::Wait}},
    {"droneDance_setFlyDrection", {Motion, &Estimate::Rotate}},
    {"droneDance_setDanceRotate", {Motion, &Estimate::Turn}},
    {"droneDance_wave", {Motion, &Estimate::Wave}},
    {"droneDance_groupLanding", {Landing, &Estimate::Land}}};

void Estimate::Add(const ScratchBlock& block) {
    const auto rule = Rules.find(block.Opcode());
    if (rule == Rules.end()) return;
    const auto& [step, frames] = rule->second;
    if (step != Nothing) m_Steps.push_back(step);
    m_Frames += (this->*frames)(block);
}

int Estimate::Verdict() const {
    const auto count = [&](Step step) { return std::ranges::count(m_Steps, step); };
    if (!count(TakeOff)) return 3;
    if (!count(Landing)) return 4;
    if (m_Steps.back() != Landing || count(Landing) > 1) return 6;
    if (m_Steps.front() != TakeOff || count(TakeOff) > 1) return 5;
    return ResultCondition::Valid;
}

double Estimate::Rise(const ScratchBlock&) {
    m_Height = 1;
    return FormationFlights::TakeOff.frames;
}

double Estimate::Transform(const ScratchBlock& block) {
    const Formation former = std::exchange(m_Shape, FormationOf(block.Choice("SHAPE")));
    return FormationFlights::Change(former, m_Shape).frames;
}

double Estimate::Move(const ScratchBlock& block) {
    const double distance = block.Integer("STEP") / 100.;
    const int direction = block.Choice("DIRECTION");
    if (direction == 0) m_Height += distance;
    if (direction == 1) m_Height -= distance;
    return std::trunc(distance * FramesPerSecond);
}

double Estimate::Land(const ScratchBlock&) {
    const Formation former = std::exchange(m_Shape, ROW);
    const double height = std::exchange(m_Height, 0);
    return FormationFlights::Change(former, ROW).frames +
           std::trunc((height - 1) * FramesPerSecond + FormationFlights::Landing.frames);
}

}  // namespace

ResultCondition Modules::Communication::checkGroupCreateConditions(const std::vector<ScratchTarget>& targets) {
    constexpr int NoStart = 2;
    ResultCondition result{.errorDroneResult = ResultCondition::Valid};
    for (const ScratchTarget& target : targets) {
        if (!target.isStage) continue;
        Estimate estimate;
        target.script.ForEachBlock([&](const ScratchBlock& block) { estimate.Add(block); });
        result.maxDroneFrame = qint64(estimate.Frames());
        result.errorDroneResult = target.script.HasStart() ? estimate.Verdict() : NoStart;
        if (result.errorDroneResult != ResultCondition::Valid) {
            result.errorDroneNum = target.name;
            break;
        }
    }
    return result;
}

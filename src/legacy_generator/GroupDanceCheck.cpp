/*
 * Judges a formation's script without flying it: whether its steps come in a valid order, and
 * about how many frames they take. ScriptEstimate walks the blocks, looks each opcode up in Rules,
 * notes its step and adds the frames that the rule's method returns. The methods also carry shape
 * and height from block to block, because the cost of a change of shape or of the landing depends
 * on what came before. So an estimate serves one script, and its frames are meaningful only after
 * Check.
 */
#include "legacy_generator/GroupDanceCheck.h"

#include "legacy_generator/GroupDance.h"
#include "legacy_generator/ScriptEstimate.h"

#include <algorithm>
#include <cmath>

using namespace Modules::Communication;

namespace {

constexpr double FramesPerSecond = DanceGeneratedUtils::frequent;

class GroupEstimate : public ScriptEstimate<GroupEstimate> {
public:
    static const RulesByOpcode Rules;
    int Verdict() const;

private:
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
    // Negative waits count as none and long ones as the longest: 700 seconds take as many frames
    // as 600.
    static double Wait(int seconds) { return std::clamp(seconds, 0, GroupDance::LongestWait) * FramesPerSecond; }

    Formation m_Shape = ROW;
    double m_Height = 0;  // metres
};

// A wait is no step, so it may stand before the take-off or after the landing and only adds
// frames. Hovering is a motion and may not. Opcodes that have no rule here change neither the
// order nor the length.
const GroupEstimate::RulesByOpcode GroupEstimate::Rules = {
    {"droneDance_groupTakeOff", {TakeOff, &GroupEstimate::Rise}},
    {"droneDance_groupTransform", {Motion, &GroupEstimate::Transform}},
    {"droneDance_groupMove", {Motion, &GroupEstimate::Move}},
    {"droneDance_groupHovering", {Motion, &GroupEstimate::Hover}},
    {"control_wait", {Nothing, &GroupEstimate::Wait}},
    {"droneDance_setFlyDrection", {Motion, &GroupEstimate::Rotate}},
    {"droneDance_setDanceRotate", {Motion, &GroupEstimate::Turn}},
    {"droneDance_wave", {Motion, &GroupEstimate::Wave}},
    {"droneDance_groupLanding", {Landing, &GroupEstimate::Land}}};

// The first test also makes sure that there is at least one step, which the look at the first and
// last place relies on. A motion after the landing gives 6; a motion before the take-off, or a
// second take-off, gives 5.
int GroupEstimate::Verdict() const {
    if (!Has(TakeOff)) return 3;
    if (!Has(Landing)) return 4;
    if (!IsOnlyAtEnd(Landing)) return 6;
    if (!IsOnlyAt(0, TakeOff)) return 5;
    return ResultCondition::Valid;
}

double GroupEstimate::Rise(const ScratchBlock&) {
    m_Height = 1;
    return FormationFlights::TakeOff.frames;
}

double GroupEstimate::Transform(const ScratchBlock& block) {
    const Formation former = std::exchange(m_Shape, FormationOf(block.Choice("SHAPE")));
    return FormationFlights::Change(former, m_Shape).frames;
}

// STEP is in centimetres, so 150 counts as 1.5 seconds of frames. Only directions 0 and 1, up and
// down, alter the height that Land needs later.
double GroupEstimate::Move(const ScratchBlock& block) {
    const double distance = block.Integer("STEP") / 100.;
    const int direction = block.Choice("DIRECTION");
    if (direction == 0) m_Height += distance;
    if (direction == 1) m_Height -= distance;
    return std::trunc(distance * FramesPerSecond);
}

// Counts the way back into the row and then the descent. The landing's own frames cover the last
// metre, so from 2.5 metres another 1.5 seconds are added.
double GroupEstimate::Land(const ScratchBlock&) {
    const Formation former = std::exchange(m_Shape, ROW);
    const double height = std::exchange(m_Height, 0);
    return FormationFlights::Change(former, ROW).frames +
           std::trunc((height - 1) * FramesPerSecond + FormationFlights::Landing.frames);
}

}  // namespace

ResultCondition Modules::Communication::checkGroupCreateConditions(const std::vector<ScratchTarget>& targets) {
    ResultCondition result{.errorDroneResult = ResultCondition::Valid};
    for (const ScratchTarget& target : targets) {
        if (!target.isStage) continue;
        GroupEstimate estimate;
        // Check has to run before Frames, which only returns the sum that it gathers. A valid
        // stage is overwritten by the next one, and the first that fails ends the search; without
        // a stage the result stays valid with no frames.
        result.errorDroneResult = estimate.Check(target.script);
        result.maxDroneFrame = estimate.Frames();
        if (result.errorDroneResult == ResultCondition::Valid) continue;
        result.errorDroneNum = target.name;
        break;
    }
    return result;
}

/*
 * Estimates from each drone's script how many frames it takes, and checks that the place, take-off
 * and landing blocks stand where they must. checkCreateConditions gives each drone a
 * SingleEstimate of its own, passes it the script through Check and then reads Frames. The table
 * Rules ties an opcode to a kind, which Verdict asks about, and to a method that returns the
 * frames of the block. These methods share position, height and speed, so what a block costs
 * depends on the blocks before it.
 */
#include "legacy_generator/SingleDanceCheck.h"

#include "legacy_generator/DanceGeneratedUtils.h"
#include "legacy_generator/ScriptEstimate.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace Modules::Communication;
using std::numbers::pi;

namespace {

constexpr double FramesPerSecond = DanceGeneratedUtils::frequent;

// Blocks give lengths in centimetres; the methods divide by 100 and reckon in metres and frames.
class SingleEstimate : public ScriptEstimate<SingleEstimate> {
public:
    static const RulesByOpcode Rules;
    int Verdict() const;

private:
    // How many frames each block takes.
    double SetPlace(const ScratchBlock& block);
    double Rise(const ScratchBlock&);
    // One second for each whole metre of height, and 15 frames on top: from 2.7 m it is two
    // seconds and 15 frames.
    double Land(const ScratchBlock&) { return std::trunc(m_Height) * FramesPerSecond + 15; }
    double SetSpeed(const ScratchBlock& block);
    double Move(const ScratchBlock& block);
    double Hover(const ScratchBlock& block) { return std::max(0, block.Integer("DURATION")) * FramesPerSecond; }
    double Wait(const ScratchBlock& block) { return std::max(0, block.TypedInteger("DURATION")) * FramesPerSecond; }
    // One frame a degree, so two turns take 720 frames; negative counts take none.
    double Rotate(const ScratchBlock& block) { return std::max(0, block.Integer("COIL")) * 360.; }
    double Yaw(const ScratchBlock& block) { return std::trunc(std::max(0., block.Number("DEGREE"))); }
    double Surround(const ScratchBlock& block);
    double Bounce(const ScratchBlock& block);
    double Roll(const ScratchBlock&) { return 90; }
    double GoTo(const ScratchBlock& block);
    double GoToX(const ScratchBlock& block);

    double m_X = 0, m_Y = 0, m_Height = 0;  // metres
    // Metres a second. Only GoTo and GoToX use it; Move reckons with a fixed metre a second.
    double m_Speed = 1;
};

// Blocks of the kind Nothing have a method too: a wait costs frames, and a speed block changes
// m_Speed for later ones.
const SingleEstimate::RulesByOpcode SingleEstimate::Rules = {
    {"droneNormal_coordinate", {Coordinate, &SingleEstimate::SetPlace}},
    {"droneNormal_takeOff", {TakeOff, &SingleEstimate::Rise}},
    {"droneNormal_landing", {Landing, &SingleEstimate::Land}},
    {"droneNormal_speed", {Nothing, &SingleEstimate::SetSpeed}},
    {"droneNormal_move", {Motion, &SingleEstimate::Move}},
    {"droneNormal_hovering", {Motion, &SingleEstimate::Hover}},
    {"control_wait", {Nothing, &SingleEstimate::Wait}},
    {"droneNormal_rotate", {Motion, &SingleEstimate::Rotate}},
    {"droneNormal_yaw", {Motion, &SingleEstimate::Yaw}},
    {"droneNormal_surround", {Motion, &SingleEstimate::Surround}},
    {"droneNormal_bounce", {Motion, &SingleEstimate::Bounce}},
    {"droneNormal_roll", {Motion, &SingleEstimate::Roll}},
    {"droneNormal_gotoCoord", {Motion, &SingleEstimate::GoTo}},
    {"droneNormal_gotoCoordX", {Motion, &SingleEstimate::GoToX}}};

// The first rule that fails decides the code, so a missing block is reported before a misplaced
// one. Positions count from 0: the place comes first, the take-off second.
int SingleEstimate::Verdict() const {
    if (!Has(Coordinate)) return 4;
    if (!Has(TakeOff)) return 5;
    if (!Has(Landing)) return 6;
    if (!IsOnlyAtEnd(Landing)) return 10;
    if (!IsOnlyAt(0, Coordinate)) return 8;
    if (!IsOnlyAt(1, TakeOff)) return 9;
    return ResultCondition::Valid;
}

double SingleEstimate::SetPlace(const ScratchBlock& block) {
    m_X = block.Integer("X") / 100.;
    m_Y = block.Integer("Y") / 100.;
    return 0;
}

double SingleEstimate::Rise(const ScratchBlock&) {
    m_Height = 1;
    return 45;
}

double SingleEstimate::SetSpeed(const ScratchBlock& block) {
    // The lower limit also keeps the divisions by m_Speed away from zero: a SPEED of 5 counts as
    // 0.1 m/s.
    m_Speed = std::clamp(block.Number("SPEED") / 100, 0.1, 1.);
    return 0;
}

double SingleEstimate::Move(const ScratchBlock& block) {
    const double distance = block.Number("STEP") / 100;
    if (distance <= 0) return 0;
    const double height = m_Height, highest = DanceGeneratedUtils::MaxHeight();
    switch (block.Choice("DIRECTION")) {
        case 0:
            m_Height = std::min(height + distance, highest);
            // Only the part below the ceiling counts: with a ceiling of 30 m, climbing 5 m from 28
            // m takes two seconds.
            if (height + distance > highest) return std::trunc((highest - height) * FramesPerSecond);
            break;
        case 1:
            m_Height = height - 1 < 1 ? 1 : height - distance;
            if (height - 1 < 1) return std::trunc((height - 1) * FramesPerSecond);
            break;
        case 2:
            m_Y -= distance;
            break;
        case 3:
            m_Y += distance;
            break;
        case 4:
            m_X -= distance;
            break;
        case 5:
            m_X += distance;
            break;
    }
    return std::trunc(distance * FramesPerSecond);
}

double SingleEstimate::Surround(const ScratchBlock& block) {
    const double radius = block.Number("RADIUS") / 100;
    // The radius cancels out, as the speed grows with it: every positive radius gives about six
    // seconds. The test for zero prevents a division of zero by zero.
    return radius <= 0 ? 0 : std::ceil(radius * 2 * pi / (radius * pi / 3) * FramesPerSecond);
}

double SingleEstimate::Bounce(const ScratchBlock& block) {
    constexpr double BOUNCESPEED = 0.01;  // metres a frame
    const double height = block.Integer("Height") / 100.;
    if (height < 0.2 || height > 2) return 0;
    // At least 0.25 m, but no more than the room left below the ceiling. A Height of 100 with
    // enough room gives 1 m, so 100 frames up and as many down.
    const double rise = std::min(std::max(height, 0.25), DanceGeneratedUtils::MaxHeight() - m_Height);
    m_Height += rise;
    return 2 * std::trunc(rise / BOUNCESPEED);
}

double SingleEstimate::GoTo(const ScratchBlock& block) {
    const double x = block.Integer("X") / 100., y = block.Integer("Y") / 100., z = block.Integer("Z") / 100.;
    // The way is a half circle over the straight line, hence half the distance as radius. For 4 m
    // that is a radius of 2 m and about 6.28 seconds at 1 m/s; distances above 5 m take as long as
    // 5 m.
    const double radius = std::min(std::hypot(x - m_X, y - m_Y) / 2, 2.5);
    m_X = x;
    m_Y = y;
    m_Height = z;
    return std::ceil(radius * pi / m_Speed * FramesPerSecond);
}

double SingleEstimate::GoToX(const ScratchBlock& block) {
    constexpr double Farthest = 5;
    // Each axis is limited by itself, and the limited point becomes the new position: from 0, an X
    // of 800 leads to 5 m.
    const double x = std::clamp(block.Integer("X") / 100., m_X - Farthest, m_X + Farthest);
    const double y = std::clamp(block.Integer("Y") / 100., m_Y - Farthest, m_Y + Farthest);
    const double z = block.Integer("Z") / 100.;
    const double distance = std::hypot(x - m_X, y - m_Y, z - m_Height);
    m_X = x;
    m_Y = y;
    m_Height = z;
    return std::trunc(distance / m_Speed * FramesPerSecond);
}

}  // namespace

ResultCondition Modules::Communication::checkCreateConditions(const std::vector<ScratchTarget>& targets) {
    ResultCondition result{.errorDroneResult = ResultCondition::Valid};
    for (const ScratchTarget& target : targets) {
        if (target.isStage) continue;
        SingleEstimate estimate;
        result.errorDroneResult = estimate.Check(target.script);
        // Comes before the verdict is looked at, so a drone that fails still counts for the
        // longest time. Of equally long scripts the first keeps its name.
        if (estimate.Frames() > result.maxDroneFrame) {
            result.maxDroneFrame = estimate.Frames();
            result.maxFrameNum = target.name;
        }
        if (result.errorDroneResult == ResultCondition::Valid) continue;
        result.errorDroneNum = target.name;
        // The result has room for one faulty drone, so the first one ends the search and later
        // drones are not measured.
        break;
    }
    return result;
}

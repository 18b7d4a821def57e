#include "legacy_generator/SingleDanceCheck.h"

#include "legacy_generator/DanceGeneratedUtils.h"
#include "legacy_generator/ScratchBlock.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace Modules::Communication;
using std::numbers::pi;

namespace {

constexpr double FramesPerSecond = DanceGeneratedUtils::frequent;

// What a script does, without flying it: only what matters for its order, and an estimate of its frames.
class Estimate {
public:
    void Add(const ScratchBlock& block);
    int Verdict() const;
    double Frames() const { return m_Frames; }

private:
    enum Step { Nothing, Coordinate, TakeOff, Motion, Landing };
    struct Rule {
        Step step;
        double (Estimate::*frames)(const ScratchBlock&);
    };
    static const std::unordered_map<std::string, Rule> Rules;

    // How many frames each block takes.
    double SetPlace(const ScratchBlock& block);
    double Rise(const ScratchBlock&);
    double Land(const ScratchBlock&) { return std::trunc(m_Height) * FramesPerSecond + 15; }
    double SetSpeed(const ScratchBlock& block);
    double Move(const ScratchBlock& block);
    double Hover(const ScratchBlock& block) { return std::max(0, block.Integer("DURATION")) * FramesPerSecond; }
    double Wait(const ScratchBlock& block) { return std::max(0, block.TypedInteger("DURATION")) * FramesPerSecond; }
    double Rotate(const ScratchBlock& block) { return std::max(0, block.Integer("COIL")) * 360.; }
    double Yaw(const ScratchBlock& block) { return std::trunc(std::max(0., block.Number("DEGREE"))); }
    double Surround(const ScratchBlock& block);
    double Bounce(const ScratchBlock& block);
    double Roll(const ScratchBlock&) { return 90; }
    double GoTo(const ScratchBlock& block);
    double GoToX(const ScratchBlock& block);

    double m_X = 0, m_Y = 0, m_Height = 0;  // metres
    double m_Speed = 1;
    double m_Frames = 0;
    std::vector<Step> m_Steps;
};

const std::unordered_map<std::string, Estimate::Rule> Estimate::Rules = {
    {"droneNormal_coordinate", {Coordinate, &Estimate::SetPlace}},
    {"droneNormal_takeOff", {TakeOff, &Estimate::Rise}},
    {"droneNormal_landing", {Landing, &Estimate::Land}},
    {"droneNormal_speed", {Nothing, &Estimate::SetSpeed}},
    {"droneNormal_move", {Motion, &Estimate::Move}},
    {"droneNormal_hovering", {Motion, &Estimate::Hover}},
    {"control_wait", {Nothing, &Estimate::Wait}},
    {"droneNormal_rotate", {Motion, &Estimate::Rotate}},
    {"droneNormal_yaw", {Motion, &Estimate::Yaw}},
    {"droneNormal_surround", {Motion, &Estimate::Surround}},
    {"droneNormal_bounce", {Motion, &Estimate::Bounce}},
    {"droneNormal_roll", {Motion, &Estimate::Roll}},
    {"droneNormal_gotoCoord", {Motion, &Estimate::GoTo}},
    {"droneNormal_gotoCoordX", {Motion, &Estimate::GoToX}}};

void Estimate::Add(const ScratchBlock& block) {
    const auto rule = Rules.find(block.Opcode());
    if (rule == Rules.end()) return;
    const auto& [step, frames] = rule->second;
    const bool isSetDownAgain = step == Coordinate && !m_Steps.empty() && m_Steps.back() == Coordinate;
    if (isSetDownAgain) return;
    if (step != Nothing) m_Steps.push_back(step);
    m_Frames += (this->*frames)(block);
}

int Estimate::Verdict() const {
    const auto count = [&](Step step) { return std::ranges::count(m_Steps, step); };
    const auto isOnlyAt = [&](Step step, size_t place) { return m_Steps[place] == step && count(step) == 1; };
    if (!count(Coordinate)) return 4;
    if (!count(TakeOff)) return 5;
    if (!count(Landing)) return 6;
    if (!isOnlyAt(Landing, m_Steps.size() - 1)) return 10;
    if (!isOnlyAt(Coordinate, 0)) return 8;
    if (!isOnlyAt(TakeOff, 1)) return 9;
    return ResultCondition::Valid;
}

double Estimate::SetPlace(const ScratchBlock& block) {
    m_X = block.Integer("X") / 100.;
    m_Y = block.Integer("Y") / 100.;
    return 0;
}

double Estimate::Rise(const ScratchBlock&) {
    m_Height = 1;
    return 45;
}

double Estimate::SetSpeed(const ScratchBlock& block) {
    m_Speed = std::clamp(block.Number("SPEED") / 100, 0.1, 1.);
    return 0;
}

double Estimate::Move(const ScratchBlock& block) {
    const double distance = block.Number("STEP") / 100;
    if (distance <= 0) return 0;
    const double height = m_Height, highest = DanceGeneratedUtils::MaxHeight();
    switch (block.Choice("DIRECTION")) {
        case 0:
            m_Height = std::min(height + distance, highest);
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

double Estimate::Surround(const ScratchBlock& block) {
    const double radius = block.Number("RADIUS") / 100;
    return radius <= 0 ? 0 : std::ceil(radius * 2 * pi / (radius * pi / 3) * FramesPerSecond);
}

double Estimate::Bounce(const ScratchBlock& block) {
    constexpr double BOUNCESPEED = 0.01;  // metres a frame
    const double height = block.Integer("Height") / 100.;
    if (height < 0.2 || height > 2) return 0;
    const double rise = std::min(std::max(height, 0.25), DanceGeneratedUtils::MaxHeight() - m_Height);
    m_Height += rise;
    return 2 * std::trunc(rise / BOUNCESPEED);
}

double Estimate::GoTo(const ScratchBlock& block) {
    const double x = block.Integer("X") / 100., y = block.Integer("Y") / 100., z = block.Integer("Z") / 100.;
    const double radius = std::min(std::hypot(x - m_X, y - m_Y) / 2, 2.5);
    m_X = x;
    m_Y = y;
    m_Height = z;
    return std::ceil(radius * pi / m_Speed * FramesPerSecond);
}

double Estimate::GoToX(const ScratchBlock& block) {
    constexpr double Farthest = 5;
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
    constexpr int NoStart = 2;
    ResultCondition result{.errorDroneResult = ResultCondition::Valid};
    for (const ScratchTarget& target : targets) {
        if (target.isStage) continue;
        Estimate estimate;
        target.script.ForEachBlock([&](const ScratchBlock& block) { estimate.Add(block); });
        if (qint64(estimate.Frames()) > result.maxDroneFrame) {
            result.maxDroneFrame = qint64(estimate.Frames());
            result.maxFrameNum = target.name;
        }
        result.errorDroneResult = target.script.HasStart() ? estimate.Verdict() : NoStart;
        if (result.errorDroneResult != ResultCondition::Valid) {
            result.errorDroneNum = target.name;
            break;
        }
    }
    return result;
}

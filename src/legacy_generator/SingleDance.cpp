/*
 * Turns the script of a single drone into its flight. Each block's opcode picks a handler that
 * reads the values and calls the drone, and the block's light follows. The handlers read all their
 * values before they call the drone, so a number that can't be read leaves it untouched, and
 * ForEachBlock goes on with the next block.
 */
#include "legacy_generator/SingleDance.h"

#include "legacy_generator/ScratchBlock.h"

#include <algorithm>

using namespace Modules::Communication;

static void Move(const ScratchBlock& block, DanceGeneratedUtils& drone) {
    // Centimetres become metres, and fractions are allowed: "12.5" gives 0.125.
    const double distance = block.Number("STEP") / 100;
    switch (block.Choice("DIRECTION")) {
        case 0:
            return drone.move_up(distance);
        case 1:
            return drone.move_down(distance);
        case 2:
            return drone.move_front(distance);
        case 3:
            return drone.move_back(distance);
        case 4:
            return drone.move_left(distance);
        case 5:
            return drone.move_right(distance);
    }
}

static void Yaw(const ScratchBlock& block, DanceGeneratedUtils& drone) {
    const double degrees = block.Number("DEGREE");
    // Any direction other than 0 turns right.
    block.Choice("DIRECTION") == 0 ? drone.turnLeft(degrees) : drone.turnRight(degrees);
}

static void Surround(const ScratchBlock& block, DanceGeneratedUtils& drone) {
    const double radius = block.Number("RADIUS") / 100;
    // A circle without a positive radius is left out, and its direction is not even read.
    if (radius > 0) drone.encircle(radius, block.Choice("DIRECTION"));
}

static void Roll(const ScratchBlock& block, DanceGeneratedUtils& drone) {
    // The place in this list is the number that the menu gives, so the order matters: 0 is the
    // front flip and 3 the right one.
    constexpr int flips[] = {Control::FrontFlip, Control::BackFlip, Control::LeftFlip, Control::RightFlip};
    const int direction = block.Choice("DIRECTION");
    if (direction >= 0 && direction < int(std::size(flips))) drone.tumble(flips[direction]);
}

using Handler = void (*)(const ScratchBlock&, DanceGeneratedUtils&);
static const std::unordered_map<std::string, Handler> Handlers = {
    {"droneNormal_coordinate",
     [](const ScratchBlock& block, DanceGeneratedUtils& drone) {
         // X and Y are handed on as they stand, unlike the coordinates of the two gotoCoord
         // blocks, which are divided by 100.
         drone.setInitPosition(block.Integer("X"), block.Integer("Y"), 0);
     }},
    {"droneNormal_takeOff", [](const ScratchBlock&, DanceGeneratedUtils& drone) { drone.take_off(); }},
    {"droneNormal_landing", [](const ScratchBlock&, DanceGeneratedUtils& drone) { drone.landing(); }},
    {"droneNormal_speed",
     [](const ScratchBlock& block, DanceGeneratedUtils& drone) {
         // SPEED is a percentage that is held between 0.1 and 1: 50 becomes 0.5, while 5 becomes
         // 0.1 and 250 becomes 1.
         drone.setSpeed(std::clamp(block.Number("SPEED") / 100, 0.1, 1.));
     }},
    {"droneNormal_move", Move},
    {"droneNormal_hovering",
     [](const ScratchBlock& block, DanceGeneratedUtils& drone) { drone.waitSec(block.Integer("DURATION")); }},
    {"control_wait",
     [](const ScratchBlock& block, DanceGeneratedUtils& drone) { drone.waitSec(block.TypedInteger("DURATION")); }},
    {"droneNormal_rotate",
     [](const ScratchBlock& block, DanceGeneratedUtils& drone) {
         drone.selfRotate(block.Integer("COIL"), block.Choice("DIRECTION"));
     }},
    {"droneNormal_yaw", Yaw},
    {"droneNormal_surround", Surround},
    {"droneNormal_bounce",
     [](const ScratchBlock& block, DanceGeneratedUtils& drone) { drone.jump(block.Integer("Height") / 100.); }},
    {"droneNormal_roll", Roll},
    {"droneNormal_gotoCoord",
     [](const ScratchBlock& block, DanceGeneratedUtils& drone) {
         drone.a2b(block.Integer("X") / 100., block.Integer("Y") / 100., block.Integer("Z") / 100.);
     }},
    {"droneNormal_gotoCoordX", [](const ScratchBlock& block, DanceGeneratedUtils& drone) {
         drone.flycurve(block.Integer("X") / 100., block.Integer("Y") / 100., block.Integer("Z") / 100.,
                        block.Choice("DIRECTION"));
     }}};

DanceGeneratedUtils Modules::Communication::generateDance(const ScratchTarget& target, bool isSkill) {
    DanceGeneratedUtils drone;
    target.script.ForEachBlock([&](const ScratchBlock& block) {
        const std::string opcode = block.Opcode();
        const auto handler = Handlers.find(opcode);
        // A skill is made without its take-off and landing. Leaving early skips their light as
        // well as their motion, just as for opcodes without a handler.
        const bool isLeftOut = isSkill && (opcode == "droneNormal_takeOff" || opcode == "droneNormal_landing");
        if (handler == Handlers.end() || isLeftOut) return;
        handler->second(block, drone);
        // This is reached only when the handler came through: a NoNumber thrown there leaves the
        // block without motion and without light.
        drone.Light(block.Light());
    });
    return drone;
}

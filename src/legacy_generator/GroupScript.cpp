/*
 * Turns the script of a formation into the flight of its drones. Each block's opcode picks a
 * handler, which reads the block's values and calls the dance, and the block's light is then laid
 * over the frames just flown. Group travels through all handlers, since changing, rotating and
 * waving need the shape that earlier blocks left behind.
 */
#include "legacy_generator/GroupScript.h"

#include "legacy_generator/ScratchBlock.h"

#include <utility>

using namespace Modules::Communication;

namespace {

struct Group {
    GroupDance dance;
    Formation shape = ROW;
};

// The exchange stores the new shape and yields the old one in one go, so Change gets both ends of
// the way.
void Transform(const ScratchBlock& block, Group& group) {
    const Formation former = std::exchange(group.shape, FormationOf(block.Choice("SHAPE")));
    group.dance.Change(former, group.shape);
}

// STEP is in centimetres: 150 becomes 1.5 metres. A direction outside 0 to 5 moves nothing.
void Move(const ScratchBlock& block, Group& group) {
    const double distance = block.Integer("STEP") / 100.;
    switch (block.Choice("DIRECTION")) {
        case 0:
            return group.dance.all_moveup(distance);
        case 1:
            return group.dance.all_movedown(distance);
        case 2:
            return group.dance.all_movefront(distance);
        case 3:
            return group.dance.all_moveback(distance);
        case 4:
            return group.dance.all_moveleft(distance);
        case 5:
            return group.dance.all_moveright(distance);
    }
}

void Turn(const ScratchBlock& block, Group& group) {
    block.Choice("MODEL") == 0 ? group.dance.all_turnleft() : group.dance.all_turnright();
}

// The way back into the row has a light of its own.
void Land(const ScratchBlock& block, Group& group) {
    // Lighting here, before the descent, closes the run of frames for the way back. The light that
    // genrateAllDance sets afterwards then covers the descent alone.
    group.dance.Change(std::exchange(group.shape, ROW), ROW);
    group.dance.Light(block.Light());
    group.dance.all_landing();
}

using Handler = void (*)(const ScratchBlock&, Group&);
// Hovering takes its duration from a block plugged into it, control_wait from the number typed
// into itself. MODEL 0 means clockwise for the rotation of the formation, but left for the turn of
// each drone.
const std::unordered_map<std::string, Handler> Handlers = {
    {"droneDance_groupTakeOff", [](const ScratchBlock&, Group& group) { group.dance.all_takeoff(); }},
    {"droneDance_groupTransform", Transform},
    {"droneDance_groupMove", Move},
    {"droneDance_groupHovering",
     [](const ScratchBlock& block, Group& group) { group.dance.all_waitsec(block.Integer("DURATION")); }},
    {"control_wait",
     [](const ScratchBlock& block, Group& group) { group.dance.all_waitsec(block.TypedInteger("DURATION")); }},
    {"droneDance_setFlyDrection",
     [](const ScratchBlock& block, Group& group) { group.dance.Rotate(group.shape, block.Choice("MODEL") == 0); }},
    {"droneDance_setDanceRotate", Turn},
    {"droneDance_wave", [](const ScratchBlock&, Group& group) { group.dance.Wave(group.shape); }},
    {"droneDance_groupLanding", Land}};

}  // namespace

GroupDance Modules::Communication::genrateAllDance(const ScratchTarget& target) {
    Group group;
    target.script.ForEachBlock([&](const ScratchBlock& block) {
        const auto handler = Handlers.find(block.Opcode());
        if (handler == Handlers.end()) return;
        handler->second(block, group);
        // This must follow the handler, because Light covers the frames added since its last call;
        // before it, the colour would fall on the wrong block's frames.
        group.dance.Light(block.Light());
    });
    return group.dance;
}

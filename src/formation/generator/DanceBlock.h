#pragma once
#include "engine/data/JsonValue.h"
#include "formation/generator/ScratchDanceInfo.h"

#include <optional>
#include <unordered_map>
#include <variant>

// What the blocks of a team program make a drone do, in metres, seconds and degrees.
namespace DanceAction {
using Turn = ScratchDanceInfo::Turn;

struct Coordinate {  // where the drone is set down; nowhere when the program doesn't say it in numbers
    bool isKnown = false;
    float x = 0, y = 0;
};
struct TakeOff {};
struct Landing {};
struct Move {
    ScratchDanceInfo::Direction direction{};
    float distance = 0;
    double speed = 1;
};
struct Yaw {
    float degrees = 0;
    Turn turn{};
};
struct Rotate {
    int circles = 0;
    Turn turn{};
};
struct Hovering {
    float seconds = 0;
};
struct Surround {
    float radius = 0;
    Turn turn{};
};
struct Bounce {
    int loops = 0;
    float height = 0;
};
struct GotoCoord {
    float x = 0, y = 0, z = 0;
    double speed = 1;
};
struct GotoCoordX : GotoCoord {  // on an arc
    Turn turn{};
};
struct Wait {  // also possible on the ground
    float seconds = 0;
};
struct Repeat {
    int times = 0;
    std::string firstBlock;
};
}  // namespace DanceAction

struct DanceBlock {
    std::variant<std::monostate, DanceAction::Coordinate, DanceAction::TakeOff, DanceAction::Landing, DanceAction::Move,
                 DanceAction::Yaw, DanceAction::Rotate, DanceAction::Hovering, DanceAction::Surround,
                 DanceAction::Bounce, DanceAction::GotoCoord, DanceAction::GotoCoordX, DanceAction::Wait,
                 DanceAction::Repeat>
        action;
    DanceLight light;
    std::string next;  // id of the block below; empty at the end
};

// Reads the blocks of one drone out of a project of the block editor. A number that can't be read is logged once.
class DanceBlocks {
public:
    explicit DanceBlocks(const OrderedJson& blocks);  // that live at least as long

    const std::string& Start() const { return m_Start; }  // id of the block that starts the program; empty without one
    const DanceBlock* Find(const std::string& id);  // none when there is no such block; throws for one that is broken

private:
    std::unordered_map<std::string, const OrderedJson*> m_Json;
    std::unordered_map<std::string, DanceBlock> m_Blocks;  // that have been read
    std::string m_Start;
};

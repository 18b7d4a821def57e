/*
 * Turns the JSON blocks of one drone into `DanceBlock`s. The constructor of `DanceBlocks` only
 * notes where each id stands; `Find` reads a block when it is first asked for and keeps the
 * result. `BlockReader` looks up the texts of a block, following ids to the blocks that hold its
 * values, and the `Read...` functions turn them into numbers, centimetres into metres and percent
 * into a factor. A number that can't be read is logged and replaced by a default, while a missing
 * input that has to name a block throws a `JsonError`.
 */
#include "formation/generator/DanceBlock.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <algorithm>
#include <cmath>
#include <QColor>
#include <QStringList>

using namespace DanceAction;

namespace {

// Stands for whatever is missing. `Child` finds nothing in it and returns it again, so lookups can
// be nested without a check at each level. It has to be an object that lasts, as `Child` returns
// references.
const OrderedJson Nothing;

const OrderedJson& Child(const OrderedJson& json, const char* name) {
    const auto child = json.find(name);
    return child == json.end() ? Nothing : *child;
}

const OrderedJson& Child(const OrderedJson& json, size_t index) {
    return json.is_array() && index < json.size() ? json[index] : Nothing;
}

// JSON null, a missing value and the word "null" all become an empty text, which as an id means
// that there is no block.
std::string Text(const OrderedJson& json) {
    const std::string text = json.is_null() ? "" : JsonValue::ToText(json).toStdString();
    return text == "null" ? "" : text;  // the editor writes both
}

// One block of the project. Its values stand in blocks of their own, in the block itself, or in a menu.
class BlockReader {
public:
    BlockReader(const OrderedJson& block, const std::unordered_map<std::string, const OrderedJson*>& blocks)
        : m_Block(block), m_Blocks(blocks) {}

    std::string Opcode() const { return Text(Child(m_Block, "opcode")); }
    std::string Next() const { return Text(Child(m_Block, "next")); }
    std::string FirstInside() const { return Text(Child(Input("SUBSTACK"), 1)); }

    QString Menu(const char* name) const {
        // A plain 0 could also be a null `const char*`, and the call of `Child` would be
        // ambiguous.
        return QString::fromStdString(Text(Child(Child(Child(m_Block, "fields"), name), size_t(0))));
    }
    // For a value typed into the block itself: `"TIMES": [1, [6, "10"]]` gives "10".
    QString Typed(const char* name) const { return QString::fromStdString(Text(Child(Child(Input(name), 1), 1))); }
    // For a value in a block of its own: `"SPEED": [1, "a"]` leads to block "a", and its field
    // `"NUM": ["50"]` gives "50". An input without an id throws; an id that leads nowhere gives an
    // empty text, which the number readers then log.
    QString Given(const char* name) const {
        const std::string id = Text(Child(Input(name), 1));
        if (id.empty()) throw JsonError(std::string("a block has no ") + name);
        const auto value = m_Blocks.find(id);
        return value == m_Blocks.end() ? QString() : BlockReader(*value->second, m_Blocks).Menu("NUM");
    }

    // Another word, or none, turns left.
    Turn TurnTo() const { return Menu("DIRECTION") == "clockwise" ? Turn::Right : Turn::Left; }

    DanceLight Light() const {
        const auto colour = m_Blocks.find(Text(Child(Input("LED"), 1)));
        return colour == m_Blocks.end() ? DanceLight() : BlockReader(*colour->second, m_Blocks).LightOfColourBlock();
    }

private:
    const OrderedJson& Input(const char* name) const { return Child(Child(m_Block, "inputs"), name); }

    DanceLight LightOfColourBlock() const {
        using Mode = DanceLight::Mode;
        static const std::unordered_map<std::string, Mode> modes = {
            {"LightOn", Mode::On}, {"Bln", Mode::Breathing}, {"Flicker", Mode::Flicker}, {"Colorful", Mode::Colorful}};
        const auto mode = modes.find(Menu("TYPE").toStdString());
        // A block of another kind or an unknown type gives the default light, which is `Off`.
        if (!Opcode().ends_with("_danceGetColor") || mode == modes.end()) return {};
        const QColor colour(Typed("COLOR"));  // black when it is none
        return {mode->second, quint8(colour.red()), quint8(colour.green()), quint8(colour.blue())};
    }

    const OrderedJson& m_Block;
    const std::unordered_map<std::string, const OrderedJson*>& m_Blocks;
};

void LogUnreadable(const QString& text) { Log::Error(Format("'{0}' in a team program is no number that fits", text)); }

// Takes whole numbers only: "12.5" is logged and gives nothing, as does "3000000000", which is too
// large for an int.
std::optional<int> ToInteger(const QString& text) {
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    if (isNumber) return number;
    LogUnreadable(text);
    return {};
}

float ToDecimal(const QString& text) {
    bool isNumber = false;
    const float number = text.toFloat(&isNumber);
    // `toFloat` also accepts "inf" and "nan", which would spoil the sums and limits that follow.
    if (isNumber && std::isfinite(number)) return number;
    LogUnreadable(text);
    return 0;
}

double SpeedOf(const BlockReader& block) {
    const int percent = ToInteger(block.Given("SPEED")).value_or(100);
    // "50" gives 0.5. Zero and negative percentages count as full speed, as does a text that is no
    // integer.
    return percent > 0 ? percent / 100. : 1;
}

// By its name or its number. Another name is up, another number no direction at all.
std::optional<ScratchDanceInfo::Direction> ToDirection(const QString& text) {
    static const QStringList directions = {"Up", "Down", "Left", "Right", "Forward", "Back"};
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    // An unknown name has the index -1, which `max` makes 0, the first of the list. The list has
    // to keep the order of the enum, because the index is cast to it.
    if (!isNumber) return ScratchDanceInfo::Direction(std::max(0, int(directions.indexOf(text))));
    if (number < 0 || number >= directions.size()) return {};
    return ScratchDanceInfo::Direction(number);
}

Move ReadMove(const BlockReader& block) {
    const auto direction = ToDirection(block.Menu("DIRECTION"));
    const float distance = ToDecimal(block.Given("STEP")) / 100;
    // A number that is no direction gives a move of 0 metres. It goes nowhere, but `ProgramOrder`
    // still counts it as an action.
    return {direction.value_or(ScratchDanceInfo::Direction::Up), direction ? distance : 0, SpeedOf(block)};
}

Coordinate ReadCoordinate(const BlockReader& block) {
    // Both are read before either is tested, so that each bad number gets into the log. The result
    // is a `Coordinate` even then, and satisfies the check for one.
    const auto x = ToInteger(block.Given("X")), y = ToInteger(block.Given("Y"));
    if (!x || !y) return {};
    return {true, float(*x) / 100, float(*y) / 100};
}

std::optional<GotoCoord> ReadGotoCoord(const BlockReader& block) {
    const auto x = ToInteger(block.Given("X")), y = ToInteger(block.Given("Y")), z = ToInteger(block.Given("Z"));
    if (!x || !y || !z) return {};
    return GotoCoord{float(*x) / 100, float(*y) / 100, float(*z) / 100, SpeedOf(block)};
}

Bounce ReadBounce(const BlockReader& block) {
    constexpr int MaxLoops = 100;
    // A height that can't be read becomes 0, which is below the least height that is flown.
    return {std::min(ToInteger(block.Given("LOOPS")).value_or(0), MaxLoops),
            float(ToInteger(block.Given("HEIGHT")).value_or(0)) / 100};
}

Repeat ReadRepeat(const BlockReader& block) {
    constexpr int MaxTimes = 100;
    const std::string firstBlock = block.FirstInside();
    // Without blocks inside, `times` stays 0 and the repetition is passed over.
    if (firstBlock.empty()) return {};
    return {std::min(ToInteger(block.Typed("TIMES")).value_or(0), MaxTimes), firstBlock};
}

decltype(DanceBlock::action) ReadAction(const BlockReader& block) {
    const std::string opcode = block.Opcode();
    if (opcode == "control_wait") return Wait{ToDecimal(block.Typed("DURATION"))};
    if (opcode == "control_repeat") return ReadRepeat(block);
    const std::string group = opcode.substr(0, opcode.find('_'));
    // An unknown block does nothing, yet its light and its `next` are still read, so the program
    // goes on below it.
    if (group != "droneNormal" && group != "flightOperation") return {};
    // "droneNormal_move" gives "move". For an opcode without an underscore `group` is the whole
    // text, and one more would be past its end, where `substr` throws; `min` makes the name empty
    // instead.
    const std::string name = opcode.substr(std::min(opcode.size(), group.size() + 1));
    if (name == "coordinate") return ReadCoordinate(block);
    if (name == "takeOff") return TakeOff();
    if (name == "landing") return Landing();
    if (name == "move") return ReadMove(block);
    if (name == "yaw") return Yaw{ToDecimal(block.Given("DEGREE")), block.TurnTo()};
    if (name == "rotate") return Rotate{ToInteger(block.Given("CIRCLE")).value_or(0), block.TurnTo()};
    if (name == "hovering") return Hovering{ToDecimal(block.Given("DURATION"))};
    if (name == "surround") return Surround{ToDecimal(block.Given("RADIUS")) / 100, block.TurnTo()};
    if (name == "bounce") return ReadBounce(block);
    if (name == "gotoCoord" || name == "gotoCoordX") {
        const auto target = ReadGotoCoord(block);
        if (!target) return Hovering();  // an action all the same
        if (name == "gotoCoord") return *target;
        return GotoCoordX{*target, block.TurnTo()};
    }
    return {};
}

}  // namespace

DanceBlocks::DanceBlocks(const OrderedJson& blocks) {
    // Without an object there is no start, and the program is refused for lack of one.
    if (!blocks.is_object()) return;
    for (const auto& [id, block] : blocks.items()) {
        m_Json[id] = &block;
        if (Text(Child(block, "opcode")) == "event_whenflagclicked") m_Start = id;  // of several the last one counts
    }
}

// The pointer stays valid while more blocks are read, since an `unordered_map` doesn't move its
// elements when it grows. `ForEachBlock` relies on that: it keeps pointers to ids inside the
// blocks.
const DanceBlock* DanceBlocks::Find(const std::string& id) {
    if (const auto known = m_Blocks.find(id); known != m_Blocks.end()) return &known->second;
    const auto json = m_Json.find(id);
    if (json == m_Json.end()) return nullptr;
    const BlockReader block(*json->second, m_Json);
    // The right side is evaluated first, so a block that throws leaves no entry behind and throws
    // again next time.
    return &(m_Blocks[id] = {ReadAction(block), block.Light(), block.Next()});
}

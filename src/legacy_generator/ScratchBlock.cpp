/*
 * Reads what a block says out of its JSON. Anything absent becomes a null that passes through each
 * further look-up and ends as empty text, whereas a value of the wrong kind throws at once. A
 * number is either typed into the block or stands in another block, which is found through the
 * script by its id. Empty or unreadable text only turns into an error when a number is asked for.
 */
#include "legacy_generator/ScratchBlock.h"

#include <cmath>
#include <QColor>

using namespace Modules::Communication;

// Child returns references, so what is absent needs an object that outlives the call.
static const OrderedJson Nothing;

static const OrderedJson& Child(const OrderedJson& json, const char* name) {
    if (json.is_null()) return Nothing;
    if (!json.is_object()) throw JsonError("no object").Inside(name);
    const auto child = json.find(name);
    return child == json.end() ? Nothing : *child;
}

static const OrderedJson& Child(const OrderedJson& json, size_t index) {
    if (json.is_null()) return Nothing;
    if (!json.is_array()) throw JsonError("no list");
    return index < json.size() ? json[index] : Nothing;
}

static QString Text(const OrderedJson& json) { return json.is_null() ? QString() : JsonValue::ToText(json); }

// The editor writes both null and its name.
static std::string Id(const OrderedJson& json) {
    const std::string id = Text(json).toStdString();
    return id == "null" ? "" : id;
}

// Spaces around the number are fine, but empty text, "1.5" and values too large for an int all
// throw.
static int ToInteger(const QString& text) {
    bool isNumber = false;
    const int number = text.trimmed().toInt(&isNumber);
    if (!isNumber) throw NoNumber(Format("'{0}' in a show project is no whole number", text).toStdString());
    return number;
}

std::string ScratchBlock::Opcode() const { return Id(Child(m_Json, "opcode")); }

std::string ScratchBlock::Next() const { return Id(Child(m_Json, "next")); }

std::string ScratchBlock::FirstInside() const { return Id(Child(Input("SUBSTACK"), 1)); }

const OrderedJson& ScratchBlock::Input(const char* name) const { return Child(Child(m_Json, "inputs"), name); }

QString ScratchBlock::Menu(const char* field) const {
    // A plain 0 could also be a null pointer and would make the call of Child ambiguous.
    return Text(Child(Child(Child(m_Json, "fields"), field), size_t(0)));
}

// An input is a list whose second entry is a list again, with the typed text in its second place.
QString ScratchBlock::Typed(const char* input) const { return Text(Child(Child(Input(input), 1), 1)); }

// Here the second entry is the id of another block, whose NUM field holds the number. If no such
// block exists the text is empty, and the callers that convert it throw NoNumber.
QString ScratchBlock::Given(const char* input) const {
    const OrderedJson* value = m_Script.Find(Id(Child(Input(input), 1)));
    return value ? ScratchBlock(*value, m_Script).Menu("NUM") : QString();
}

// ForEachBlock passes over a NoNumber and goes on, so a bad menu value is turned into a JsonError,
// which ends the walk.
int ScratchBlock::Choice(const char* field) const try { return ToInteger(Menu(field)); } catch (const NoNumber& error) {
    throw JsonError(error.what()).Inside(field);
}

int ScratchBlock::Integer(const char* input) const { return ToInteger(Given(input)); }

int ScratchBlock::TypedInteger(const char* input) const { return ToInteger(Typed(input)); }

double ScratchBlock::Number(const char* input) const {
    const QString text = Given(input);
    bool isNumber = false;
    const double number = text.trimmed().toDouble(&isNumber);
    if (!isNumber || !std::isfinite(number))
        throw NoNumber(Format("'{0}' in a show project is no number", text).toStdString());
    return number;
}

// An unreadable colour is reported here and counts as light off. If it left this method, the
// caller would not set a light for a block it has already flown.
RGBColor ScratchBlock::Light() const try {
    const OrderedJson* colour = m_Script.Find(Id(Child(Input("LED"), 1)));
    return colour ? ScratchBlock(*colour, m_Script).LightOfColourBlock() : RGBColor();
} catch (const NoNumber& error) {
    m_Script.Report(error);
    return {};
}

RGBColor ScratchBlock::LightOfColourBlock() const {
    const std::string opcode = Opcode();
    if (opcode == "droneNormal_setLedColor" || opcode == "droneDance_setLedColor") {
        const QColor colour(Typed("COLOR"));  // black when it is none
        return {colour.red(), colour.green(), colour.blue(), Menu("MODEL")};
    }
    // The casts keep only the lowest eight bits: 300 becomes 44.
    if (opcode == "droneNormal_setLedColorX" || opcode == "droneDance_setLedColorX")
        return {quint8(Integer("r")), quint8(Integer("g")), quint8(Integer("b")), Menu("MODEL")};
    return {};
}

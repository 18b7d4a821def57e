#pragma once
#include "legacy_generator/ScratchScript.h"

namespace Modules::Communication {

// A number of a block that can't be read: the block does nothing.
struct NoNumber : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One block of a script. What doesn't fit at all throws a JsonError and makes the whole project no show.
class ScratchBlock {
public:
    ScratchBlock(const OrderedJson& json, const ScratchScript& script) : m_Json(json), m_Script(script) {}

    std::string Opcode() const;
    std::string Next() const;         // id of the block below; empty at the end
    std::string FirstInside() const;  // of a repetition

    int Choice(const char* field) const;        // from a menu
    int Integer(const char* input) const;       // from a block of its own, like the next
    double Number(const char* input) const;     // these two and the next throw NoNumber
    int TypedInteger(const char* input) const;  // from the block itself
    RGBColor Light() const;                     // off without one

private:
    const OrderedJson& Input(const char* name) const;
    QString Menu(const char* field) const;
    QString Given(const char* input) const;
    QString Typed(const char* input) const;
    RGBColor LightOfColourBlock() const;

    const OrderedJson& m_Json;
    const ScratchScript& m_Script;
};

}  // namespace Modules::Communication

#pragma once
#include "engine/data/JsonValue.h"

#include <map>
#include <vector>

// One block of a team program.
struct ProgramBlock {
    std::string opcode;  // "move" stands for "droneNormal_move"
    std::map<std::string, std::string> numbers = {};
    std::map<std::string, std::string> menus = {};
    std::string light = {};  // "Bln #ff8000"; empty: none
    std::vector<ProgramBlock> inside = {};
};

// The project that the block editor makes of a team program.
class TeamProject {
public:
    explicit TeamProject(const std::string& pattern = "ADVENTURE") {
        m_Json["meta"]["pattern"] = pattern;
        m_Json["targets"] =
            OrderedJson::array({{{"name", "Stage"}, {"isStage", true}, {"blocks", OrderedJson::object()}}});
    }

    // The blocks stand under the hat that starts the program.
    TeamProject& Add(const std::string& name, const std::vector<ProgramBlock>& program) {
        OrderedJson blocks = OrderedJson::object();
        blocks["hat"] = {{"opcode", "event_whenflagclicked"}, {"next", AddChain(blocks, program)}};
        m_Json["targets"].push_back({{"name", name}, {"isStage", false}, {"blocks", blocks}});
        return *this;
    }

    OrderedJson& Json() { return m_Json; }
    QString Text() const { return QString::fromStdString(m_Json.dump()); }

private:
    static OrderedJson AddChain(OrderedJson& blocks, const std::vector<ProgramBlock>& program) {
        OrderedJson next;  // null ends it
        for (auto block = program.rbegin(); block != program.rend(); ++block) next = AddBlock(blocks, *block, next);
        return next;
    }

    static std::string AddBlock(OrderedJson& blocks, const ProgramBlock& block, const OrderedJson& next) {
        const auto newId = [&] { return "b" + std::to_string(blocks.size()); };
        const bool isControl = block.opcode.starts_with("control_");
        OrderedJson json = {{"opcode", (isControl ? "" : "droneNormal_") + block.opcode},
                            {"next", next},
                            {"inputs", OrderedJson::object()},
                            {"fields", OrderedJson::object()}};
        for (const auto& [name, text] : block.menus) json["fields"][name] = {text, nullptr};
        for (const auto& [name, text] : block.numbers) {
            if (isControl) {
                json["inputs"][name] = {1, {4, text}};
                continue;
            }
            const std::string id = newId();
            blocks[id] = {{"opcode", "math_number"}, {"fields", {{"NUM", {text, nullptr}}}}};
            json["inputs"][name] = {1, id};
        }
        if (!block.light.empty()) {
            const std::string id = newId(), mode = block.light.substr(0, block.light.find(' '));
            blocks[id] = {{"opcode", "droneNormal_danceGetColor"},
                          {"inputs", {{"COLOR", {1, {9, block.light.substr(mode.size() + 1)}}}}},
                          {"fields", {{"TYPE", {mode, nullptr}}}}};
            json["inputs"]["LED"] = {1, id};
        }
        if (!block.inside.empty()) json["inputs"]["SUBSTACK"] = {2, AddChain(blocks, block.inside)};
        const std::string id = newId();
        blocks[id] = json;
        return id;
    }

    OrderedJson m_Json;
};

/*
 * Reads templates from JSON, resolves what they build on, and makes nodes from the result.
 * Instantiate gets the expanded JSON from Load, which keeps it for later calls, and Build hands
 * each member to its handler in m_Members. Errors travel as exceptions up to Instantiate.
 */
#include "engine/scene/Templates.h"

#include "engine/data/Log.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Look.h"
#include "engine/scene/TemplateValues.h"
#include "engine/scene/Timeline.h"

#include <stdexcept>

Templates::Templates(ReadFile readFile) : m_ReadFile(std::move(readFile)) {
    m_Members = {
        {"name", [](Node& node, const OrderedJson& value) { node.SetName(ToText(value)); }},
        {"tag", [](Node& node, const OrderedJson& value) { node.SetTag(ToText(value)); }},
        {"layer", [](Node& node, const OrderedJson& value) { node.SetLayer(LayerId(ToText(value))); }},
        {"active", [](Node& node, const OrderedJson& value) { node.SetActive(value.get<bool>()); }},
        {"position", [](Node& node, const OrderedJson& value) { node.SetLocalPosition(ToVector(value)); }},
        {"rotation",
         [](Node& node, const OrderedJson& value) {
             // Degrees about x, y and z: [0, 90, 0] is a quarter turn about the vertical axis.
             node.SetLocalRotation(QQuaternion::fromEulerAngles(ToVector(value)));
         }},
        {"scale", [](Node& node, const OrderedJson& value) { node.SetLocalScale(ToVector(value)); }},
        {"children",
         [this](Node& node, const OrderedJson& children) {
             // A child starts without a name and gets one from its own "name" member, if it has
             // one.
             for (const OrderedJson& child : children) Build(child, node.AddChild({}));
         }},
    };
    Register<Animator>("Animator");
    Register<Camera>("Camera");
    Register<Collider>("Collider");
    Register<Look>("Look");
    Register<Timeline>("Timeline");
}

// Build works directly on a node that already hangs under `parent`, so a failure halfway must
// destroy it with all that was built below it.
Node* Templates::Instantiate(const QString& asset, Node& parent) {
    Node& node = parent.AddChild({});
    try {
        Build(Load(asset), node);
        return &node;
    } catch (const std::exception& error) {
        Log::Error("Template \"" + asset + "\": " + error.what());
        node.Destroy();
        return nullptr;
    }
}

// Null in m_Loaded marks a template that is being loaded or has failed. If A has a child that
// builds on A, the inner Load finds null and throws; the entry stays null, so later calls fail
// without reading the file again.
const OrderedJson& Templates::Load(const QString& asset) {
    const std::string name = "\"" + asset.toStdString() + "\"";
    const auto known = m_Loaded.find(asset);
    if (known != m_Loaded.end()) {
        if (known->second.is_null()) throw std::runtime_error(name + " is faulty or contains itself");
        return known->second;
    }
    // Expanding may load other templates into the same map; the reference survives that because a
    // std::map doesn't move its elements.
    OrderedJson& loaded = m_Loaded[asset];  // stays null until all is well
    const auto text = m_ReadFile(asset);
    if (!text) throw std::runtime_error(name + " is missing");
    loaded = Expanded(OrderedJson::parse(text->begin(), text->end()));
    return loaded;
}

OrderedJson Templates::Expanded(OrderedJson node) {
    if (const auto children = node.find("children"); children != node.end()) {
        for (OrderedJson& child : *children) child = Expanded(child);
    }
    const auto name = node.find("template");
    if (name == node.end()) return node;
    OrderedJson result = Load(ToText(*name));
    // Left in, it would be merged into the result, and Build would look for a handler of that
    // name.
    node.erase("template");
    // Objects merge member by member, but arrays are replaced whole: a node with its own
    // "children" loses those of the template it builds on.
    result.merge_patch(node);
    return result;
}

void Templates::Build(const OrderedJson& json, Node& node) const {
    if (!json.is_object()) throw std::invalid_argument("a node in {} expected, not " + json.dump());
    for (const auto& member : json.items()) {
        const auto build = m_Members.find(member.key());
        if (build == m_Members.end()) throw std::invalid_argument("\"" + member.key() + "\" is unknown");
        build->second(node, member.value());
    }
}

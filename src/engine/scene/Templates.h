#pragma once
#include "engine/data/AssetFiles.h"
#include "engine/scene/Node.h"

#include <functional>
#include <map>

// Builds nodes from templates, which are JSON files. Members with a small initial letter describe the node, those with
// a capital one are its components by class name:
//
//     {
//         "name": "StoneDoor", "layer": "Ground", "tag": "Door", "active": true,
//         "position": [0, 0.5, 2], "rotation": [0, 90, 0], "scale": [1, 2, 1],
//         "Look": "StoneDoor",
//         "Collider": { "box": [0.5, 1, 0.1] },
//         "children": [{ "name": "Light", "position": [0, 1, 0] }, { "template": "Worlds/Lamp.json", "name": "Lamp" }]
//     }
//
// A node may build on another template: its own members are added to that one's or replace them, and null removes one.
class Templates {
public:
    using ReadFile = std::function<std::optional<QByteArray>(const QString& asset)>;
    explicit Templates(ReadFile readFile = AssetFiles::Read);
    Templates(const Templates&) = delete;

    // Makes a component known to templates; they hand their values to its Read.
    template <class T>
    void Register(const std::string& name) {
        m_Members[name] = [](Node& node, const OrderedJson& values) { node.Add<T>().Read(values); };
    }

    // A new instance under `parent`; none, with a line in the log, when the template is missing or faulty.
    Node* Instantiate(const QString& asset, Node& parent);

private:
    const OrderedJson& Load(const QString& asset);
    OrderedJson Expanded(OrderedJson node);  // with all that it builds on
    void Build(const OrderedJson& json, Node& node) const;

    ReadFile m_ReadFile;
    std::map<std::string, std::function<void(Node&, const OrderedJson&)>> m_Members;
    std::map<QString, OrderedJson> m_Loaded;
};

/*
 * Turns JSON into Qt values and fills a component's variables from a JSON object. ReadValues finds
 * the entry for each member by name, and the type of the entry's target selects the Read overload.
 * What doesn't fit throws, but members read before it have already been written.
 */
#include "engine/scene/TemplateValues.h"

#include <algorithm>
#include <array>
#include <stdexcept>

// Asking for a reference makes anything but a string throw.
QString ToText(const OrderedJson& json) { return QString::fromStdString(json.get_ref<const std::string&>()); }

QVector3D ToVector(const OrderedJson& json) {
    const auto [x, y, z] = json.get<std::array<float, 3>>();
    return {x, y, z};
}

QColor ToColor(const OrderedJson& json) {
    if (json.is_array()) {
        const auto [r, g, b, a] = json.get<std::array<float, 4>>();
        return QColor::fromRgbF(r, g, b, a);
    }
    const QColor color(ToText(json));
    if (!color.isValid()) throw std::invalid_argument(json.dump() + " is no color");
    return color;
}

static void Read(const OrderedJson& json, QString* target) { *target = ToText(json); }
static void Read(const OrderedJson& json, QVector3D* target) { *target = ToVector(json); }
static void Read(const OrderedJson& json, QColor* target) { *target = ToColor(json); }
static void Read(const OrderedJson& json, const std::function<void(const OrderedJson&)>& read) { read(json); }
// Serves bool, int and float; for the Qt types the exact overloads above win over this template.
static void Read(const OrderedJson& json, auto* target) { json.get_to(*target); }

void ReadValues(const OrderedJson& json, const std::vector<TemplateValue>& values) {
    if (!json.is_object()) throw std::invalid_argument("values in {} expected, not " + json.dump());
    for (const auto& member : json.items()) {
        const auto value = std::ranges::find_if(values, [&](const auto& value) { return member.key() == value.name; });
        if (value == values.end()) throw std::invalid_argument("\"" + member.key() + "\" is unknown");
        std::visit([&](const auto& target) { Read(member.value(), target); }, value->target);
    }
}

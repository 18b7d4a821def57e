#pragma once
#include "engine/data/JsonRecord.h"

#include <functional>
#include <QColor>
#include <QVector3D>
#include <variant>

QString ToText(const OrderedJson& json);
QVector3D ToVector(const OrderedJson& json);  // [x, y, z]
QColor ToColor(const OrderedJson& json);      // "#rrggbb", or [r, g, b, a] with parts that may exceed 1

// A value that a component takes from its template, and where it goes.
struct TemplateValue {
    using Target =
        std::variant<bool*, int*, float*, QString*, QColor*, QVector3D*, std::function<void(const OrderedJson&)>>;
    const char* name;
    Target target;
};

// Throws for a member that doesn't fit or isn't in the list; values without a member stay as they are.
void ReadValues(const OrderedJson& json, const std::vector<TemplateValue>& values);

#include "shell/entity/BindingPoint.h"

#include "engine/scene/TemplateValues.h"

#include <algorithm>

void BindingPoint::Read(const OrderedJson& values) {
    for (const OrderedJson& path : values) m_BindingPoints.push_back(ToText(path));
}

QString BindingPoint::ParentTransformPath(const QString& name) const {
    const auto path = std::ranges::find(m_BindingPoints, name, [](const QString& path) { return path.section('/', -1); });
    return path == m_BindingPoints.end() ? QString() : *path;
}

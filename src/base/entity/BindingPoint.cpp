#include "base/entity/BindingPoint.h"

#include "engine/scene/Node.h"
#include "engine/scene/TemplateValues.h"

void BindingPoint::Read(const OrderedJson& values) {
    for (const OrderedJson& path : values) m_BindingPoints.push_back(ToText(path));
}

Node* BindingPoint::GetBindingPoint(const QString& name) const {
    for (const QString& path : m_BindingPoints) {
        if (path.section('/', -1) == name) return GetNode().Find(path);
    }
    return nullptr;
}

#pragma once
#include "engine/scene/Component.h"

#include <QStringList>

// The places on an entity where others can be attached, by the names of their nodes.
class BindingPoint : public Component {
public:
    void Read(const OrderedJson& values) override;     // a list of paths below this node
    Node* GetBindingPoint(const QString& name) const;  // none when there is no such place

private:
    QStringList m_BindingPoints;
};

#pragma once
#include "engine/data/JsonRecord.h"

#include <memory>

class Node;

// A part of a node: what it looks like, what it bumps into, what it does.
class Component {
public:
    Component() = default;
    virtual ~Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    Node& GetNode() const { return *m_Node; }
    std::weak_ptr<const void> Life() const;  // ends when the node is destroyed

    // Takes the values that a template gives this component; throws when they don't fit.
    virtual void Read(const OrderedJson& values);

protected:
    friend class Node;
    // The node was shown or hidden, by itself or with a parent.
    virtual void OnActiveChanged(bool active) { (void)active; }

private:
    Node* m_Node = nullptr;
};

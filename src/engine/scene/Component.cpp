/*
 * Ties a component's life to its node's and by default refuses any values.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Node.h"

#include <stdexcept>

std::weak_ptr<const void> Component::Life() const { return m_Node->Life(); }

void Component::Read(const OrderedJson& values) {
    if (!values.empty()) throw std::invalid_argument("this component takes no values");
}

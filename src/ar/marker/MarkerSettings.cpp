/*
 * Takes the first child of the node as the marker's object, but switches off all children.
 */
#include "ar/marker/MarkerSettings.h"

#include "engine/scene/Node.h"

Node* MarkerSettings::getARSceneObject() const {
    const std::vector<Node*> below = GetNode().Children();
    return below.empty() ? nullptr : below.front();
}

void MarkerSettings::setAllARSceneObjectsDisable() const {
    for (Node* object : GetNode().Children()) object->SetActive(false);
}

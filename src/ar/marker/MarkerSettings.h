#pragma once
#include "ar/marker/MarkerDesign.h"
#include "engine/scene/Behaviour.h"

// Binds what is below its node to a printed marker: it shows where the marker is seen.
class MarkerSettings : public Behaviour {
public:
    MarkerDesign markerDesign;

    int getMarkerId() const { return markerDesign.getMarkerId(); }
    Node* getARSceneObject() const;  // none: the marker is only looked for
    void setAllARSceneObjectsDisable() const;

    void OnStart() override { setAllARSceneObjectsDisable(); }
};

#pragma once
#include "base/entity/Entity.h"

class EmissionComponent;
class Look;

// A simulated drone, with a light in any colour and its number in a show above it.
class Drone : public TargetableObject {
public:
    void OnShow() override;
    void OnHide() override;

    const ::DroneData& DroneData() const { return DataAs<::DroneData>(); }  // while it is shown
    void ShowOrHideDanceID(bool active);
    ::EmissionComponent* EmissionComponent() const { return m_EmissionComponent; }

private:
    ::EmissionComponent* m_EmissionComponent = nullptr;
    Look* m_IDText = nullptr;
};

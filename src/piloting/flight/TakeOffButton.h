#pragma once
#include "piloting/flight/HoldButton.h"

class PilotForm;

// Held for a moment on the ground, the drone takes off. A tap in the air asks before it lands.
class TakeOffButton : public HoldButton {
public:
    explicit TakeOffButton(PilotForm& form);

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    bool CanBeHeld() const override;
    void OnHeld() override;
    void OnTap() override;

private:
    const PilotForm& m_Form;
};

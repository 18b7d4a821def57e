#pragma once
#include "engine/ui/FormLogic.h"

#include <optional>

class PilotForm;
class Slider;

// Held for a moment on the ground, the drone takes off; a ring shows how long. A tap in the air asks before it lands.
class TakeOffButton : public Panel {
public:
    explicit TakeOffButton(PilotForm& form);
    void OnTakeOffButtonPointerDeselect();  // nothing comes of this press

protected:
    void OnDisable() override { OnTakeOffButtonPointerDeselect(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnTakeOffButtonPointerDown();
    void OnTakeOffButtonPointerUp();
    void OnTakeOffButtonClickEvent();
    void UpdateProgress();
    void TakeOff();

    const PilotForm& m_Form;
    Widget* m_TakeOffProgressPanel;
    Slider* m_TakeOffProgressImage;
    // Moments in steady time.
    std::optional<double> m_ClickEventDateTime;  // until which a release is a tap
    std::optional<double> m_PressDateTime;       // from which the ring fills
    std::optional<double> m_ClickDateTime;       // of the latest release
};

#pragma once
#include "engine/ui/FormLogic.h"

#include <functional>
#include <optional>

class Slider;

// Held for a moment on the ground, the drone takes off; a ring shows how long. A tap in the air asks before it lands.
class TakeOffButton : public Panel {
public:
    // `isRefused` may have a reason why the drone can't take off now, which it tells the user.
    explicit TakeOffButton(FormLogic& form, std::function<bool()> isRefused = {});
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
    bool IsRefused() const { return m_IsRefused && m_IsRefused(); }

    const std::function<bool()> m_IsRefused;
    Widget* m_TakeOffProgressPanel;
    Slider* m_TakeOffProgressImage;
    // Moments in steady time.
    std::optional<double> m_ClickEventDateTime;  // until which a release is a tap
    std::optional<double> m_PressDateTime;       // from which the ring fills
    std::optional<double> m_ClickDateTime;       // of the latest release
};

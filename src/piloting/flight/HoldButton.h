#pragma once
#include "engine/ui/FormLogic.h"
#include "engine/ui/TimeToNotice.h"

#include <optional>

class Slider;

// A button that a finger has to hold for a moment; a ring shows how long. While it can't be held, every press is a tap.
class HoldButton : public Panel {
public:
    void OnTakeOffButtonPointerDeselect();  // nothing comes of this press

protected:
    explicit HoldButton(FormLogic& form, const char* button = "m_TakeOffButton");
    void OnDisable() override { OnTakeOffButtonPointerDeselect(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    virtual bool CanBeHeld() const { return true; }
    virtual bool CanEnd() const;                        // it ends a flight, and doesn't begin one
    virtual bool RefusesHold() const { return false; }  // with a word to the user
    virtual void OnHeld() = 0;
    virtual void OnTap() {}

private:
    void OnTakeOffButtonPointerDown();
    void OnTakeOffButtonPointerUp();
    void UpdateProgress();

    Widget* m_TakeOffProgressPanel;
    Slider* m_TakeOffProgressImage;
    TimeToNotice m_TimeToNoticeDrone;
    // Moments in steady time.
    std::optional<double> m_ClickEventDateTime;  // until which a release is a tap
    std::optional<double> m_PressDateTime;       // from which the ring fills
    std::optional<double> m_ClickDateTime;       // of the latest release
};

#pragma once
#include "engine/ui/FormLogic.h"

#include <memory>

class CustomSlider;

// Stops the motors at once, in the air, too: a button shows a slider, and only that one, drawn to its end, does it.
class EmergencyStop : public Panel {
public:
    explicit EmergencyStop(FormLogic& form);
    void Hide();  // a finger that is still on the slider stops nothing any more

    UIEvent<> onStop;  // right before, for whatever would start the motors again

protected:
    void OnDisable() override { Hide(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnLockButtonClickEvent();

    CustomSlider* m_LockSlider;
    double m_LastTouched = 0;
    std::shared_ptr<char> m_TipShows;
};

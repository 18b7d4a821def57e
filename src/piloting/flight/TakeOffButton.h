#pragma once
#include "piloting/flight/HoldButton.h"

#include <functional>

// Held for a moment on the ground, the drone takes off. Any press in the air asks whether to land.
class TakeOffButton : public HoldButton {
public:
    // `isRefused` may have a reason why the drone can't take off now, which it tells the user.
    explicit TakeOffButton(FormLogic& form, std::function<bool()> isRefused = {});

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    bool CanBeHeld() const override;
    bool RefusesHold() const override { return m_IsRefused && CanBeHeld() && m_IsRefused(); }
    void OnHeld() override;
    void OnTap() override;

private:
    const std::function<bool()> m_IsRefused;
};

#pragma once
#include "engine/ui/TimeToNotice.h"
#include "piloting/flight/HoldButton.h"

class Button;
class SingleGameProgrammingAdapter;

// Runs the program: a press in the scene, and on the linked drone when the take-off button is held. As long as it runs
// there, or the drone flies, that button ends the program and lands.
class RunControls : public HoldButton {
public:
    explicit RunControls(FormLogic& form);
    void Control(SingleGameProgrammingAdapter* runner) { m_Runner = runner; }  // none while the screen is closed

    UIEvent<> onReset;

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    bool CanBeHeld() const override { return Root().Interactable(); }
    bool CanEnd() const override;
    void OnHeld() override;

private:
    SingleGameProgrammingAdapter* m_Runner = nullptr;
    Button* m_RunningButton;
    Button* m_ResetButton;
    TimeToNotice m_TimeToNoticeTakeOff;
};

#pragma once
#include "engine/ui/FormLogic.h"

class Label;

// Says what the game is about, and counts down to it.
class BalloonStartPanel : public Panel {
public:
    explicit BalloonStartPanel(FormLogic& form);
    void Reset();
    void StartCountDown();
    bool IsCounting() const { return m_CountDown > 0; }
    bool CountDownTask(float elapseSeconds);  // true: the game begins

private:
    Label* m_CountDownText;
    float m_CountDown = 0;  // seconds
};

#pragma once
#include "engine/ui/FormLogic.h"

class Label;

// Says what a game is about, and counts down to it.
class GameStartPanel : public Panel {
public:
    GameStartPanel(FormLogic& form, const char* name);
    void Reset();
    void StartCountDown();
    bool CountDownTask(float elapseSeconds);  // true: the game begins

private:
    Label* m_CountDownText;
    float m_CountDown = 0;  // seconds
};

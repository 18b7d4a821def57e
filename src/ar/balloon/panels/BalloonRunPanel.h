#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"

class BalloonPoints;
class Label;

// What the player sees of time and points while balloons rise.
class BalloonRunPanel : public Panel {
public:
    explicit BalloonRunPanel(FormLogic& form);
    void Refresh(const BalloonPoints& points, int remainTime);
    void ShowTime(int remainTime);
    void ShowAddScore(int score);  // for a moment

protected:
    void OnDisable() override;

private:
    Label* m_TimeText;
    Label* m_TotalScoreText;
    Label* m_AddScoreText;
    Tween m_Hiding, m_Growing;
};

#pragma once
#include "ar/dodge/DodgeScore.h"
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"

class Button;
class Label;
class Picture;
struct DodgeLevel;

// What the player sees of time and score while a run is on.
class DodgeRunPanel : public Panel {
public:
    explicit DodgeRunPanel(FormLogic& form);
    void Refresh(const DodgeLevel& level, const DodgeScore& score, int remainTime);
    void ShowChange(DodgeScore::Change change);  // for a moment

protected:
    void OnDisable() override;

private:
    void ShowCombo(int combo);

    Label* m_TimeText;
    Label* m_TotalScoreText;
    Widget* m_AddScoreText;
    Widget* m_ReduceScoreText;
    Picture* m_DamageImage;
    Picture* m_RageImage;
    Button* m_BigBoomButton;
    Widget* m_Combo;
    Label* m_ComboText;
    int m_ShownStars = -1;
    int m_ShownCombo = -1;
    Tween m_ChangeTween, m_DamageTween, m_ComboTween;
};

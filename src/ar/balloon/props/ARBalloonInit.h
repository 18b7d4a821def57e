#pragma once
#include "engine/scene/Behaviour.h"

#include <QColor>

// Gives a balloon one of three colors and the points that stand on it.
class ARBalloonInit : public Behaviour {
public:
    void InitBalloonScore();                                 // draws both
    int hit_score() const { return m_HitScore; }             // 1 to 8
    int target_color_id() const { return m_TargetColorId; }  // 0 red, 1 yellow, 2 green
    QColor Color() const { return ColorOf(m_TargetColorId); }
    static QColor ColorOf(int colorId);

    // The middle ones are drawn most often; `percent` is 0 to 99.
    static int randomScoreGenerate(int percent);

private:
    int m_HitScore = 1;
    int m_TargetColorId = 0;
};

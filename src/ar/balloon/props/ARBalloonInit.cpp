#include "ar/balloon/props/ARBalloonInit.h"

#include "engine/scene/Look.h"
#include "engine/scene/Node.h"

#include <QRandomGenerator>

QColor ARBalloonInit::ColorOf(int colorId) {
    static constexpr QRgb Colors[] = {0xffff2400, 0xfffff000, 0xff55fa35};
    return QColor(Colors[colorId]);
}

int ARBalloonInit::randomScoreGenerate(int percent) {
    static constexpr int Ends[] = {6, 17, 32, 50, 68, 83, 94};  // of the draws for 1, 2, 3 …
    int score = 1;
    for (const int end : Ends) score += percent >= end;
    return score;
}

void ARBalloonInit::InitBalloonScore() {
    m_TargetColorId = QRandomGenerator::global()->bounded(3);
    m_HitScore = randomScoreGenerate(QRandomGenerator::global()->bounded(100));
    auto* look = GetNode().GetInChildren<Look>();
    look->GetMaterial().SetColor("_BaseColor", Color());
    look->SetValue("score", m_HitScore);
}

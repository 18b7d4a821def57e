#include "ar/balloon/panels/BalloonResultPanel.h"

#include "ar/balloon/BalloonPoints.h"
#include "ar/balloon/panels/BalloonTargets.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"

void BalloonResultPanel::Show(const BalloonPoints& points, int reward, bool isRecord) {
    ShowBalloonTargets(Root(), points);
    const QString color = points.IsComplete() ? "#35F652" : "#FF0B0B";
    Find<Label>("txt_final_score")->SetText(Format("<color={0}>{1}</color>", color, points.Total() + reward));
    auto* rewardText = Find<Label>("end_reward_score_txt");
    rewardText->SetText(Format("(<color=#35F652>+{0}</color>)", reward));
    rewardText->SetActive(reward > 0);
    Find<Widget>("History_txt")->SetActive(isRecord);
    Root().Set("isComplete", points.IsComplete());
}

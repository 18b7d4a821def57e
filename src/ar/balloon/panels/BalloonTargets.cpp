#include "ar/balloon/panels/BalloonTargets.h"

#include "ar/balloon/BalloonPoints.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"

void ShowBalloonTargets(const Widget& panel, const BalloonPoints& points) {
    for (int i = 0; i < BalloonPoints::Colors; ++i) {
        const bool isReached = points.IsReached(i);
        const QString color = isReached ? "#35F652" : "#FF0B0B";
        panel.Find<Label>(Format("txt_target_score{0}", i))->SetText(Format("x {0}", points.Targets()[i]));
        panel.Find<Label>(Format("txt_getted_score{0}", i))
            ->SetText(Format("(<color={0}>{1}</color>)", color, points.Getted()[i]));
        panel.Find<Widget>(Format("endRewardScore_txt{0}", i))->SetActive(isReached);
    }
}

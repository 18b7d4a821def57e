#include "ar/dodge/panels/DodgeTargets.h"

#include "ar/dodge/DodgeLevel.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"

void ShowDodgeTargets(const Widget& panel, const DodgeLevel& level, int collected) {
    for (int i = 0; i < int(level.targets.size()); ++i) {
        const bool isReached = collected >= level.targets[i];
        const QString color = isReached ? "#35F652" : "#FF0B0B";
        panel.Find<Label>(Format("txt_target_score{0}", i))->SetText(Format("x{0}", level.targets[i]));
        panel.Find<Label>(Format("txt_getted_score{0}", i))
            ->SetText(Format("(<color={0}>{1}</color>)", color, collected));
        panel.Find<Widget>(Format("image_pass{0}", i))->SetActive(isReached);
    }
}
